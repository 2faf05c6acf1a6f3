#pragma once

#include "engine/render/Geometry.h"
#include "src/data/battle/BattleAction.h"

class Node;

// The numbers that rise over the field and go by themselves.
namespace BattleNumbers {

// Damage or, above 0, a heal, with the word for its kind of hit beside it.
void addHit(Node& view, Vec2 place, double value, HitKind kind);
// An action's whole damage at the left edge, once the skill's hits are over.
void addTotal(Node& view, double damage, const BattleSkill& skill);

// The picture with the word for a kind of hit; empty for the kinds that have none.
std::string wordFor(HitKind kind);

}  // namespace BattleNumbers
