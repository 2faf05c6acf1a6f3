#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "engine/data/Value.h"

namespace server {

class Player;

// A player as rows of rankings, friends and guild members show him: role_id, role_name, level,
// honor, vip, spirit, medal and channel. A row adds what is its own:
//
//     for (const auto& [player, damage] : ranked(call.world.players(call.server), damageToday))
//         rows.push_back(summaryOf(*player).set("total_damage", damage));
Record summaryOf(const Player& player);

// All that another player may see of him: team, equipment, seals and fates.
Record profileOf(const Player& player);

// How many rows a ranking has at most.
constexpr std::int64_t mostListed = 50;

struct Ranked {
    Player* player;
    std::int64_t score;
};

// Those of the players whose score is above 0, the highest first.
std::vector<Ranked> ranked(const std::vector<Player*>& players,
                           const std::function<std::int64_t(Player&)>& score);

// From 1; 0 for somebody who is not among them.
std::int64_t placeOf(const Player& player, const std::vector<Ranked>& list);

}  // namespace server
