#pragma once

#include <cstdint>
#include <optional>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/Attribute.h"

class BloodObject;

// What the seal screens list and read. Seals go by their unique ids.

// The rarities of seals, their column `aptitude`.
constexpr int commonestSeal = 15;
constexpr int rarestSeal = 20;
// What a row of the table "blood" adds to the seal strength of its team position: 1 to 6, by rarity.
int sealStrength(const Value& row);

// Whether the hero at a team position is high enough for one of its seal slots.
bool isSealSlotOpen(int position, int slot);
// The seal there, or 0.
std::int64_t sealInSlot(int position, int slot);

// For a slot: the seal in it, then all that nobody wears, the rarest first.
Array<std::int64_t> sealsToWear(int position, int slot);
// All that nobody wears, the commonest first.
Array<std::int64_t> sealsToSell();

// The up to three attributes of a row of the table "blood", and what a level adds to them.
Attributes sealAttributes(const Value& row);
Attributes sealBonuses(const Value& row, int level);

// The seal coins for the next level; none at the highest.
std::optional<std::int64_t> nextSealLevelCost(const BloodObject& seal);
