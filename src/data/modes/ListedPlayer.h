#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Value.h"

// Another player as the server's lists describe one. The records of helpers, opponents, occupiers
// and guild members start from this and add what is their own.
struct ListedPlayer {
    ListedPlayer() = default;
    explicit ListedPlayer(const Value& row);

    // Whether this is the player who is signed in.
    bool isMe() const;
    // The fields of a fight against this player, who may be on another server.
    Record fightFields(int fightType) const;

    std::string role_id;  // "ACCOUNT&SERVER"; it must reach no log
    std::string role_name;
    int channel = 0;  // the server's number
    int level = 0;
    std::int64_t spirit = 0;  // avatar and photo frame
    std::int64_t medal = 0;
    std::int64_t honor = 0;  // power
};
