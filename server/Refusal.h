#pragma once

#include <string>

namespace server {

// What a command throws to be refused. The code goes back to the client, which knows most
// of them by name, and whatever the command had already done is undone.
struct Refusal {
    std::string code;
};

// For a request that a sound client never sends.
constexpr char badRequest[] = "common_game_praram";

inline void require(bool condition, const char* code) {
    if (!condition) throw Refusal{code};
}

}  // namespace server
