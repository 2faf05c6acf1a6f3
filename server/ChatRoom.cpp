#include "server/ChatRoom.h"

#include "engine/data/Value.h"
#include "server/Gateway.h"
#include "server/World.h"

namespace server {

namespace {
enum MessageType { WorldChat = 1, FriendChat = 2 };
}

int ChatRoom::enter(Send send) {
    guests_[++lastGuest_].send = std::move(send);
    return lastGuest_;
}

void ChatRoom::receive(int guest, std::string_view text) {
    const Value frame = Value::parse(text);
    const std::int64_t server = frame["channel"].integer();
    const std::string roleKey = frame["senderID"].text() + "&" + std::to_string(server);
    const Player* writer = world_.find(roleKey);
    if (!writer) return;
    Guest& sender = guests_[guest];
    sender.roleKey = roleKey;
    sender.server = server;
    if (frame["heart"].boolean()) return;

    Record data{{"msgType", frame["msgType"]}, {"message", frame["message"]}, {"time", world_.now()}};
    if (frame["msgType"].integer() == WorldChat) {
        const Player& player = *writer;
        const std::string sent = asciiJson(
            Record{{"code", "success"},
                   {"data", data},
                   {"SendUserInfo",
                    Record{{"spirit", player.avatar}, {"medal", player.frame}, {"roleName", player.name}}}});
        for (auto& [number, other] : guests_) {
            if (other.server == server) other.send(sent);
        }
    } else if (frame["msgType"].integer() == FriendChat) {
        const std::string friendKey = frame["recvID"].text();
        data.set("senderID", roleKey).set("recvOnline", 1);
        const std::string sent = asciiJson(Record{{"code", "success"}, {"data", data}});
        bool online = false;
        for (auto& [number, other] : guests_) {
            if (other.roleKey != friendKey || friendKey == roleKey) continue;
            other.send(sent);
            online = true;
        }
        sender.send(online ? sent : asciiJson(Record{{"code", "chat_recv_not_online"}}));
    }
}

}  // namespace server
