#include "src/data/social/FriendModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/data/ModelRegistry.h"

FriendModeData friendModeData;

namespace {

Array<std::string> roleKeys(const Value& list) {
    Array<std::string> keys;
    for (const Value& key : list) keys.push(key.text());
    return keys;
}

}  // namespace

void FriendModeData::join() {
    models.add("FriendModeData", friendModeData).snapshot("friend", &FriendModeData::initFriend);
}

void FriendModeData::parstServer(const Value& reply) {
    std::string_view act = reply["mod"].view();
    Value data = reply["data"];
    if (act == "queryFriend") {
        initFriend(reply);
        dataEvent.dispatchEventSync({queryAskEvent, true});
    } else if (act == "sendMP" && data["friendID"].present()) {
        friendData.mpSend.push(data["friendID"].text());
    } else if (act == "recvMp") {
        takeWaitingGifts(data["mpRecv"]);
        dataEvent.dispatchEventSync({queryAskEvent, true});
    } else if (act == "queryAskDB") {
        countApplications(data["hots"]);
    }
}

void FriendModeData::initFriend(const Value& block) {
    Value data = block["data"];
    friendData.hots = FriendRecord::listOf(data["hots"]);
    friendNum = friendData.hots.length();
    friendData.mpSend = roleKeys(data["mpDB"]["mpSend"]);
    takeWaitingGifts(data["mpDB"]["mpRecv"]);
    countApplications(data["chaxun"]);
}

void FriendModeData::takeWaitingGifts(const Value& senders) {
    friendData.mpRecv = roleKeys(senders);
    mpNum = friendData.mpRecv.length();
    canGetEnergy = mpNum > 0;
}

void FriendModeData::countApplications(const Value& applications) {
    queryNum = static_cast<int>(applications.size());
    canGetApplic = queryNum > 0;
}

void FriendModeData::forgetFriend(std::string_view roleKey) {
    std::erase_if(friendData.hots,
                  [roleKey](const FriendRecord& record) { return record.friendId == roleKey; });
    friendNum = friendData.hots.length();
}

const FriendRecord* FriendModeData::isMyFriend(std::string_view roleKey) const {
    auto record = std::ranges::find(friendData.hots, roleKey, &FriendRecord::friendId);
    return record == friendData.hots.end() ? nullptr : &*record;
}

bool FriendModeData::getFriendIsSendMp() const {
    return friendData.hots.empty() || std::ranges::any_of(friendData.mpSend, [this](const std::string& key) {
               return isMyFriend(key) != nullptr;
           });
}
