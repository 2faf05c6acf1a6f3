#pragma once

#include <chrono>
#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Random.h"

namespace server {

class World;

// Takes the instructions by which a test, a script file or a developer steers the server,
// one per line. GameServer.h lists them.
class Director {
public:
    // What goes wrong with one reply.
    struct Fault {
        enum Kind { Refuse, Status, Cut, Nonsense, Drop };
        Kind kind;
        std::string command;   // the act that it waits for; "" for any
        std::string argument;  // the error code or the status
    };

    explicit Director(World& world) : world_(world) {}

    // Follows one instruction; what is wrong with it, or an empty text.
    std::string tell(std::string_view line);

    std::chrono::milliseconds delay(std::string_view act) const;
    // The oldest fault that waits for this act. Each serves once.
    std::optional<Fault> takeFault(std::string_view act);

    // A reply of the gateway as it goes out: bent, while that is asked for.
    std::string deliver(std::string reply);

    std::function<void()> closeChat;

private:
    World& world_;
    std::map<std::string, std::chrono::milliseconds, std::less<>> delays_;  // by act; "" for all
    std::deque<Fault> faults_;
    Random bending_;
    std::int64_t bendRarity_ = 0;  // 0 leaves replies as they are
};

}  // namespace server
