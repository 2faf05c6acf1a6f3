/*
 * Feeds the friends model from the server's replies and answers the screens' questions about it. A
 * whole block, from the snapshot or from "queryFriend", goes through initFriend and replaces all
 * four values, while "recvMp", "sendMP" and "queryAskDB" each touch a single one. takeFriend and
 * forgetFriend change the same lists locally and raise no event.
 */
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

int countOf(const Value& applications) {
    return static_cast<int>(applications.size());
}

}  // namespace

void FriendModeData::join() {
    using Friends = FriendModeData;
    auto tell = [] { dataEvent.dispatchEventSync({queryAskEvent, true}); };
    models.add("FriendModeData", friendModeData)
        .reply("queryFriend",
               [tell](Friends& friends, const Value& reply) {
                   friends.initFriend(reply);
                   tell();
               })
        .reply("recvMp",
               [tell](Friends& friends, const Value& reply) {
                   friends.friendData.mpRecv = roleKeys(reply["data"]["mpRecv"]);
                   tell();
               })
        .reply("sendMP",
               [](Friends& friends, const Value& reply) {
                   // A reply that names no receiver leaves mpSend as it was.
                   const Value receiver = reply["data"]["friendID"];
                   if (receiver.present()) friends.friendData.mpSend.push(receiver.text());
               })
        .reply("queryAskDB", [](Friends& friends,
                                const Value& reply) { friends.queryNum = countOf(reply["data"]["hots"]); })
        .reply("onekeysendMP delFriend")
        .snapshot("friend", &Friends::initFriend);
}

void FriendModeData::initFriend(const Value& block) {
    Value data = block["data"];
    friendData.hots = FriendRecord::listOf(data["hots"]);
    friendData.mpSend = roleKeys(data["mpDB"]["mpSend"]);
    friendData.mpRecv = roleKeys(data["mpDB"]["mpRecv"]);
    // In this block the applications lie under "chaxun", in the "queryAskDB" reply under "hots".
    // Either way only their number is kept.
    queryNum = countOf(data["chaxun"]);
}

void FriendModeData::takeFriend(const FriendRecord& applicant) {
    friendData.hots.push(applicant);
    // The floor keeps the count from going negative: accepting at a count of 0 gives max(-1, 0) =
    // 0.
    queryNum = std::max(queryNum - 1, 0);
}

void FriendModeData::forgetFriend(std::string_view roleKey) {
    std::erase_if(friendData.hots,
                  [roleKey](const FriendRecord& record) { return record.friendId == roleKey; });
    // Otherwise mpNum would go on counting the gift of somebody who is no longer in the list.
    std::erase(friendData.mpRecv, roleKey);
}

const FriendRecord* FriendModeData::isMyFriend(std::string_view roleKey) const {
    // The result points into hots itself, so a change by takeFriend or forgetFriend can spoil it
    // just as a reply can.
    auto record = std::ranges::find(friendData.hots, roleKey, &FriendRecord::friendId);
    return record == friendData.hots.end() ? nullptr : &*record;
}

bool FriendModeData::getFriendIsSendMp() const {
    // Without friends this is true as well, because all_of holds for an empty list.
    return std::ranges::all_of(friendData.hots,
                               [this](const FriendRecord& record) { return getFriendIsMp(record.friendId); });
}
