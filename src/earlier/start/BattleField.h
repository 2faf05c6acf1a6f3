#pragma once

#include <functional>
#include <string_view>
#include <utility>

#include "engine/data/Value.h"
#include "engine/render/Geometry.h"

// What battles of the older game are made of: places, chance and the skills of the units.
namespace earlier {

// Where a unit stands. Side 1 is on the left with the positions 1 to 5, side -1 on the right,
// where 6 to 10 name the same places.
Vec2 getDestPos(int position, int side);

// True with that chance in percent, of which only the whole part counts.
bool isChanceHitRand(double percent);

// Finds a row of the older game's configuration, by table and id. Its database, ClientDB, sets it.
extern std::function<Value(std::string_view table, const Value& id)> getBaseVoById;

// A unit has no passive skills by type.
template <class Unit>
Value findPassiveSkillByType(const Unit&, int) {
    return {};
}

// The row of a passive skill; it is the same for all units.
template <class Unit>
Value findPassiveSkillById(const Unit&, const Value& id) {
    return getBaseVoById ? getBaseVoById("passiveSkill", id) : Value();
}

// The side that a unit's ultimate skill aims at, and the kind of that skill.
template <class Unit>
std::pair<int, int> getBigSkillType(const Unit& unit) {
    const Value skill = unit.getPetData().getBigSkill()._base;
    const std::int64_t aim = skill["type"].integer();
    const int side = aim == 2 ? unit.getEnemySide() : aim == 3 ? unit.getSide() : 1;
    return {side, static_cast<int>(skill["type1"].integer())};
}

}  // namespace earlier
