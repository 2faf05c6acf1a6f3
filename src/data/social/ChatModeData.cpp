/*
 * Sends world and friend messages through sendFrame and files what the service returns into one
 * world list and a list per friend. An echo of the player's own friend message is not filed by an
 * addressee in the frame, so sendMsgByFriend queues each text and takeAddressee matches the echo
 * against that queue. parstServer is the entry for incoming frames and passes over other codes and
 * message types. isSend holds back further messages until a delay after each send.
 */
#include "src/data/social/ChatModeData.h"

#include <algorithm>

#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/Formats.h"
#include "src/common/TimeLiteA3.h"
#include "src/data/GameModeData.h"
#include "src/data/LoginModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/social/FriendModeData.h"
#include "src/enum/ClintEnum.h"

ChatModeData chatModeData;
// Returns whether the connection was already open, and tells its handler whether the frame went
// out.
std::function<bool(const std::string&, Handler<bool>)> ChatModeData::sendFrame;

namespace {

constexpr char tooFastTip[] = "发送过于频繁，请稍后再试";
constexpr char notOnlineTip[] = "好友不在线";

// Messages of the same moment stay in the order in which they came.
void store(Array<ChatEntry>& list, const Value& data, std::optional<ChatEntry::Sender> sender) {
    // The service may stamp with a number or with a date text.
    bool isDate = data["time"].view().find(':') != std::string_view::npos;
    // A stamp that gives no time falls back on that of the last entry, which puts the message at
    // the end.
    std::optional<std::int64_t> date = isDate ? LuaUtil::string2time(data["time"]) : std::nullopt;
    double time =
        date ? static_cast<double>(*date) : data["time"].number(list.empty() ? 0 : list.back().time);
    // A late message goes to its place in time: a 20 arriving after 10, 20 and 30 lands just
    // before the 30.
    auto place = std::ranges::upper_bound(list, time, {}, &ChatEntry::time);
    ChatEntry entry{data["message"].text(), time, std::move(sender)};
    // Asked before the entry is moved into the list, which leaves its texts unspecified.
    bool own = entry.isOwn();
    list.insert(place, std::move(entry));
    // One entry comes in per call, so dropping one keeps the limit. A message older than a full
    // list is itself the one dropped, though its event still goes out.
    if (list.size() > ChatModeData::limitChatLength) list.erase(list.begin());
    dataEvent.dispatchEventSync({ChatModeData::chatListEvent, own});
}

}  // namespace

void ChatModeData::join() {
    models.add("ChatModeData", chatModeData);
}

void ChatModeData::parstServer(const Value& frame) {
    Value data = frame["data"];
    if (frame["code"].view() == "chat_recv_not_online") {
        // The result is not needed, but the refused text must leave the queue, or a later echo
        // could be matched to it.
        takeAddressee(data["message"].text());
        return hooks.showTip(notOnlineTip);
    }
    if (frame["code"].view() != "success") return;
    if (data["msgType"].integer() == FRIEND_CHAT) {
        takeFriendMessage(data);
    } else if (data["msgType"].integer() == WORLD_CHAT) {
        Value sender = frame["SendUserInfo"];
        store(chatWorldList, data,
              ChatEntry::Sender{sender["roleName"].text(), sender["spirit"].integer(),
                                sender["medal"].integer()});
    }
}

void ChatModeData::takeFriendMessage(const Value& data) {
    std::string senderKey = data["senderID"].text();
    // Done before the online check, so that a message turned away below still uses up its place in
    // the queue.
    std::string addressee =
        senderKey == gameModeData.playerKey() ? takeAddressee(data["message"].text()) : "";
    if (data["recvOnline"].integer() != 1) return hooks.showTip(notOnlineTip);
    // A friend's message is filed under the friend's key, the player's own under its addressee.
    // One with neither a known friend nor an addressee is dropped.
    if (const FriendRecord* sender = friendModeData.isMyFriend(senderKey))
        store(chatFriendList[senderKey], data,
              ChatEntry::Sender{sender->roleName, sender->spirit, sender->medal});
    else if (!addressee.empty())
        store(chatFriendList[addressee], data, std::nullopt);
}

std::string ChatModeData::takeAddressee(const std::string& text) {
    // With nothing waiting, the chat that is open now is the best guess; without one the empty key
    // makes the caller drop the message.
    if (unanswered_.empty()) return curChatFriend ? curChatFriend->friendLongId : "";
    // The service answers in order, so what was sent before this text will get no answer any more.
    // A text that it has changed answers the oldest.
    auto sent = std::ranges::find(unanswered_, text, &Sent::text);
    if (sent == unanswered_.end()) sent = unanswered_.begin();
    // Copied out first, because the erase below invalidates the iterator. With A, B and C waiting,
    // an echo of B removes A and B and leaves C.
    std::string addressee = sent->addressee;
    unanswered_.erase(unanswered_.begin(), sent + 1);
    return addressee;
}

void ChatModeData::sendMsgByWorld(const std::string& text) {
    if (!maySend()) return;
    ChatEntry::Sender me = ChatEntry::player();
    Record sender{{"spirit", me.spirit}, {"medal", me.medal}, {"roleName", me.roleName}};
    send({{"msgType", WORLD_CHAT}, {"message", text}, {"SendUserInfo", sender}});
}

void ChatModeData::sendMsgByFriend(const std::string& roleKey, const std::string& text) {
    if (!maySend() || !friendModeData.isMyFriend(roleKey)) return;
    // Queued once the frame has gone out, so a failed send leaves nothing waiting for an echo.
    send({{"msgType", FRIEND_CHAT}, {"message", text}, {"recvID", roleKey}}, [=, this] {
        unanswered_.push({roleKey, text});
    });
}

bool ChatModeData::maySend() const {
    if (!isSend) hooks.showTip(tooFastTip);
    return isSend;
}

void ChatModeData::send(Record frame, Handler<> sent) {
    // Closed before the frame is handed over. It opens again delayTime after the handler runs,
    // whether or not the frame went out, so sendFrame has to call its handler even on failure.
    isSend = false;
    // Going out, the sender is the bare account; it comes back as a role key.
    frame.set("senderID", loginModeData.uuid).set("channel", gameModeData.chooseChannel);
    bool wasOpen = sendFrame(Value(frame).toJson(), [=, this](bool wentOut) {
        TimeLiteA3::delayCall(delayTime, [this] { isSend = true; });
        if (wentOut) sent();
    });
    // The echoes that were under way went with the connection.
    if (!wasOpen) unanswered_.clear();
}

// The span looks into the stored list without copying, so a message stored later may invalidate
// it. Looking up a friend without messages gives an empty span and creates no list.
std::span<const ChatEntry> ChatModeData::shownMessages(const ChatTarget& target) const {
    if (target.type != ClintEnum::chatFriend) return chatWorldList;
    auto list = chatFriendList.find(target.friendLongId);
    return list == chatFriendList.end() ? std::span<const ChatEntry>() : list->second;
}
