/*
 * Takes the frames that guests send, finds the player behind each and passes on what he wrote. A
 * guest gets his number and his send from enter, which has to come before receive. Each frame from
 * a known player first renews the guest's role and server, which later decide whose messages reach
 * him. World messages go out from receive itself, friend messages through whisper.
 */
#include "server/ChatRoom.h"

#include <utility>

#include "engine/data/Value.h"
#include "server/Gateway.h"
#include "server/World.h"

namespace server {

namespace {

enum MessageType { WorldChat = 1, FriendChat = 2 };

constexpr const char* smallTalk[] = {"Our guild has room for more. We hunt every evening!",
                                     "Which seals suit Kestrin best?", "今天的灯塔真难爬啊",
                                     "Crit, and then more crit."};
constexpr char residentsAnswer[] = "Good to hear from you! I am off to the tower.";

// Of a player's day.
struct Greeted {
    bool done = false;
};

Record dataOf(MessageType type, const Player& writer, const Value& message) {
    return {{"msgType", static_cast<int>(type)}, {"message", message}, {"time", writer.world().now()}};
}

std::string worldFrame(const Player& writer, const Value& message) {
    const Record sender{{"spirit", writer.avatar}, {"medal", writer.frame}, {"roleName", writer.name}};
    return asciiJson(
        Record{{"code", "success"}, {"data", dataOf(WorldChat, writer, message)}, {"SendUserInfo", sender}});
}

// recvOnline can be 1 at all times, because whisper sends this frame only when the friend counts
// as online.
std::string friendFrame(const Player& writer, const Value& message) {
    const Record data =
        dataOf(FriendChat, writer, message).set("senderID", writer.key()).set("recvOnline", 1);
    return asciiJson(Record{{"code", "success"}, {"data", data}});
}

void makeSmallTalk(Player& listener, const ChatRoom::Send& send) {
    const Guild* guild = guildOf(listener);
    // The guild is checked first, so a player without one does not use up his greeting and can
    // still get it after joining later that day.
    if (!guild || std::exchange(listener.today<Greeted>().done, true)) return;
    std::size_t line = 0;
    for (const Guild::Member& member : guild->members) {
        const Player& talker = listener.world().player(member.roleKey);
        // Each resident says one line, and those beyond the last line stay silent.
        if (talker.resident && line < std::size(smallTalk)) send(worldFrame(talker, smallTalk[line++]));
    }
}

}  // namespace

int ChatRoom::enter(Send send) {
    // Numbers start at 1 and are not given out again after a guest leaves.
    guests_[++lastGuest_].send = std::move(send);
    return lastGuest_;
}

void ChatRoom::receive(int guest, std::string_view text) {
    const Value frame = Value::parse(text);
    // Players are looked up by a key of both parts, as in "42&7" for sender 42 on channel 7.
    Player* writer = world_.find(frame["senderID"].text() + "&" + std::to_string(frame["channel"].integer()));
    if (!writer) return;
    Guest& sender = guests_[guest];
    sender.roleKey = writer->key();
    sender.server = writer->server;
    // Stands before the heartbeat check, so a player is greeted even if he writes nothing.
    makeSmallTalk(*writer, sender.send);
    if (frame["heart"].boolean()) return;

    if (frame["msgType"].integer() == WorldChat) {
        const std::string sent = worldFrame(*writer, frame["message"]);
        // The writer gets his own message back too, since his server was set above.
        for (auto& [number, other] : guests_) {
            if (other.server == sender.server) other.send(sent);
        }
    } else if (frame["msgType"].integer() == FriendChat) {
        whisper(sender, frame["recvID"].text(), friendFrame(*writer, frame["message"]));
    }
}

void ChatRoom::whisper(const Guest& sender, const std::string& friendKey, const std::string& frame) {
    const Player* addressee = world_.find(friendKey);
    const bool resident = addressee && addressee->resident;
    // A resident needs no connection to count as online.
    bool online = resident;
    for (auto& [number, other] : guests_) {
        // Goes through all guests, as a friend may be connected more than once. Someone writing to
        // himself is skipped here, or he would get the frame twice.
        if (other.roleKey != friendKey || friendKey == sender.roleKey) continue;
        other.send(frame);
        online = true;
    }
    sender.send(online ? frame : asciiJson(Record{{"code", "chat_recv_not_online"}}));
    // Comes after the echo, so that the answer follows the message it belongs to.
    if (resident) sender.send(friendFrame(*addressee, residentsAnswer));
}

}  // namespace server
