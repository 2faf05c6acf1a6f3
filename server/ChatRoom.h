#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace server {

class World;

// The chat service behind the sockets. It learns who a guest is from the heartbeat or the
// first message, and passes messages on: to all guests on the same game server, or to one
// friend and back to the writer. So that nobody is alone there, the residents of a player's
// guild talk when he first comes in a day, and all residents answer what is written to them.
class ChatRoom {
public:
    using Send = std::function<void(const std::string& frame)>;

    explicit ChatRoom(World& world) : world_(world) {}

    int enter(Send send);
    void leave(int guest) { guests_.erase(guest); }
    void receive(int guest, std::string_view frame);

private:
    struct Guest {
        Send send;
        std::string roleKey;  // "" until it is known
        std::int64_t server = 0;
    };

    void whisper(const Guest& sender, const std::string& friendKey, const std::string& frame);

    World& world_;
    std::map<int, Guest> guests_;
    int lastGuest_ = 0;
};

}  // namespace server
