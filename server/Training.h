#pragma once

#include "server/Player.h"

namespace server {

// What raises a hero's level, from the smallest, as in ItemId::experienceItems.
constexpr std::int64_t experienceOfItem[] = {50, 200, 1000, 5000, 20000};

// The fewest items that hold the experience. Takes it out of `experience`, but for less than one item's.
Items itemsOfExperience(std::int64_t& experience);

// All that went into a hero but for its evolutions.
Items trainingOf(GameTables& tables, const Hero& hero);

// The gold that a piece took to its level.
std::int64_t goldOfLevels(GameTables& tables, const Equip& piece);

}  // namespace server
