#pragma once

#include <array>
#include <cstdint>

#include "engine/data/Value.h"

namespace server {

class Player;
class World;

// Somebody who fights. A card id of 0 leaves the position empty.
struct Fighter {
    double hpLeft() const { return hp - wounds; }
    bool alive() const { return card > 0 && hpLeft() > 0; }

    std::int64_t card = 0;
    std::int64_t skin = 0;
    std::int64_t evolution = 0;
    double hp = 0;  // at full health
    double attack = 0;
    double wounds = 0;  // the HP that it has lost
    std::int64_t uniqueSkill = 0;
    std::int64_t transfiguration = 0;
    std::array<std::int64_t, 2> shown{};  // the equipment of the places 7 and 8
};

// Positions 1 to 3 stand in front, 4 to 6 behind them.
using Side = std::array<Fighter, 6>;

// The player's team as it stands.
Side sideOf(const Player& player);

// The heroes that a row lists in "armys_1" to "armys_6": a robot, a stage of the staged boss.
Side armyOf(World& world, const Value& row);

// The enemies of a stage row that lists none: the one whose look is its "avatarSkin", with a few
// followers. Together they have the power given; without one, the row's "power", else what suits
// the row's "exp".
Side stageSide(World& world, const Value& row, double power = 0);

// One enemy, alone in the middle of the front row.
Side bossSide(World& world, std::int64_t card, double hp, double attack);

// The same side with more or less HP and attack.
Side scaled(Side side, double factor);

double powerOf(const Side& side);

}  // namespace server
