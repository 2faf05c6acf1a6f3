#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Value.h"

class DOCardObject;

// The rules by which the player fills the team and dresses it: who is offered in which order, who
// may join, what a place invites to, and what the commands for all that carry. Positions and slots
// count from 1.
namespace LineUp {

using Heroes = std::vector<std::int64_t>;  // by their unique ids

// For a team position: its hero, if it has one, and then those who stand nowhere, the best first.
Heroes candidates(std::int64_t current);
// For an assist slot: the same, but its own hero is ranked among the others.
Heroes assistCandidates(int slot);
// All heroes: the team, the assists, then the others in the order of the bag.
Heroes placedFirst();

// No card stands twice in team and assists. Gives the tip that says so, or nothing for a hero who
// may take the place of the other, or with 0 an empty one.
std::optional<std::string> clash(const DOCardObject& candidate, std::int64_t replaced);

// The `pList` of "exchangeCardListAll" with a hero, or 0, in the place of the current one or at an
// index from 0. Those who stay go as text and the others as numbers, as the server knows them.
Value teamWith(std::int64_t hero, std::int64_t current, int index = -1);

// A level unlocks a number of heroes, not certain places, so all empty positions are alike.
enum class Vacancy { Taken, Open, NobodyFree, Locked };
Vacancy vacancy(int position);
// The hero at the position, or a piece that it wears, can grow.
bool canGrow(int position);

// Whether a piece that nobody wears would fit the hero of the position in that slot.
bool hasPieceFor(int position, int slot);
// The `equips` of "oneKeyEquip": the best free piece for each empty slot, and null for the others.
Value bestPieces(int position);
// The `equips` of "equipAllLvUp"; empty when none of them can rise any more.
std::vector<Value> piecesToLevel(int position);

}  // namespace LineUp
