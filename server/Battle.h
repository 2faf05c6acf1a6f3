#pragma once

#include <array>
#include <cstdint>

#include "engine/data/Value.h"

namespace server {

class World;

// Somebody who fights. A card id of 0 leaves the position empty.
struct Fighter {
    std::int64_t card = 0;
    std::int64_t skin = 0;
    std::int64_t evolution = 0;
    double hp = 0;
    double attack = 0;
};

// Positions 1 to 3 stand in front, 4 to 6 behind them.
using Side = std::array<Fighter, 6>;

// Fights a battle and writes the report that the client plays back, up to isWin. Fighters
// take turns by position, gather 50 mp per attack, and spend 100 on their ultimate skill.
// Nobody heals.
Record fightBattle(World& world, const Side& mine, const Side& enemies);

}  // namespace server
