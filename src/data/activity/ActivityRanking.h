#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// A place in one of the three activities that rank players.
struct ActivityRank {
    int rank = 0;
    std::string name;  // with the server in front, where several take part
    int level = 0;
    double score = 0;  // what is ranked: the amount spent, the power, the items eaten
    std::int64_t spirit = 0;
    std::int64_t medal = 0;
    std::int64_t robot = 0;  // its row of "arenaRobot", whose head stands in place of spirit and medal
    std::string role_id;     // holds the player's account: never print it

    // The rows of a ranking that spans servers, numbered in their order.
    static Array<ActivityRank> readAcrossServers(const Value& rows, std::string_view scoreColumn);
};

// What a range of ranks wins.
struct RankAward {
    std::int64_t id = 0;
    int rankMin = 0;
    int rankMax = 0;
    std::optional<int> costMin;  // what must be spent for it at least
    Value row;                   // its reward columns

    explicit RankAward(const Value& tier);
};
