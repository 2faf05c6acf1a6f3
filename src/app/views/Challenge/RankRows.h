#pragma once

#include "engine/data/Value.h"
#include "src/data/modes/Rankings.h"

class Node;

// The rows of the modes' rankings, each for a cell of a ScrollCellTable and from an entry as
// Rankings.h gives it.
namespace RankRows {

void ladder(Node* cell, const Rankings::Rung& rung);
void bossDamage(Node* cell, const Value& entry);
void guildDamage(Node* cell, const Value& entry);
void tower(Node* cell, const Value& entry);
void warfare(Node* cell, const Value& entry);
void guild(Node* cell, const Value& entry);

// What a range of ranks is paid, from a row of the mode's table.
void ladderReward(Node* cell, const Value& tier);
void bossReward(Node* cell, const Value& tier);

}  // namespace RankRows
