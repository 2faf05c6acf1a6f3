#pragma once

#include "engine/render/Geometry.h"
#include "src/data/battle/BattleAction.h"

class Node;

// The numbers that rise over the field and go by themselves.
namespace BattleNumbers {

// Damage or, above 0, a heal, under the word for its kind of hit. A number that is wider than the
// room is shown smaller, since the neighbour may be hit as well. Of a blow in several hits only the
// first needs the word; the colour marks them all.
void addHit(Node& view, Vec2 place, float room, double value, HitKind kind, bool isWorded);
// An action's whole damage at the left edge, once the skill's hits are over.
void addTotal(Node& view, double damage, const BattleSkill& skill);

// The picture with the word for a kind of hit; empty for the kinds that have none.
std::string wordFor(HitKind kind);

}  // namespace BattleNumbers
