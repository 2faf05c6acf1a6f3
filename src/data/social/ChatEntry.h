#pragma once

#include <cstdint>
#include <optional>
#include <string>

// One message of the chat.
struct ChatEntry {
    struct Sender {
        std::string roleName;
        std::int64_t spirit = 0;  // avatar and photo frame; 0 gives the default
        std::int64_t medal = 0;

        bool operator==(const Sender&) const = default;
    };

    // The player as named and pictured at this moment.
    static Sender player();
    Sender sender() const { return SendUserInfo ? *SendUserInfo : player(); }
    bool isOwn() const { return sender().roleName == player().roleName; }

    std::string msg;
    double time = 0;  // serves for the order alone
    // None in the player's own messages to friends, which follow a change of name or head.
    std::optional<Sender> SendUserInfo;

    bool operator==(const ChatEntry&) const = default;
};
