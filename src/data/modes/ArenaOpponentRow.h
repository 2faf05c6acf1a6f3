#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// One place on the ladder of the arena or the cross-server arena, held by a player or a robot.
struct ArenaOpponentRow {
    // The rows of a `FightList`, the best rank first. The player's own is among them.
    static Array<ArenaOpponentRow> listOf(const Value& fightList);

    // Names are unique among the players of a server, though a robot may bear the same.
    bool isMe() const;

    int rank = 0;
    std::int64_t robot_id = 0;  // row of the table "arenaRobot"; 0 for a player
    std::string name;           // a robot's in the player's language
    std::optional<int> level;   // a row without one is broken
    std::int64_t power = 0;     // shown where there is no honor

    // Of players only.
    std::optional<std::int64_t> honor;
    std::optional<std::int64_t> spirit;
    std::int64_t medal = 0;
    std::string role_id;
};
