#pragma once

#include <cstdint>
#include <optional>

#include "engine/data/Value.h"
#include "src/data/Attribute.h"
#include "src/data/Price.h"

class DOEquipObject;

// The rules of the equipment window: what a piece's next level, evolution and awakening cost, and
// what they bring. The server decides; these only spare it requests that would fail.

// The gold for so many more levels, or for as many as the player's own level leaves.
std::int64_t getGold(const DOEquipObject& piece, int count);

// One step of evolution or awakening. What it uses up is counted only when asked for: the red dots
// ask for all worn pieces after every reply, and mostly end at the gold.
class EquipStep {
public:
    enum Kind { Evolution, Awakening };

    EquipStep(const DOEquipObject& piece, Kind kind, const Value& cost);

    Price gold;
    bool needsCopy;  // of the same piece, neither worn, evolved nor awakened

    Prices items() const;
    int copies() const;
    // What to look for first, as SearchItemNode takes it; absent when the player has all.
    Value lacking() const;
    // The same as a quick yes or no.
    bool isHeld() const;

private:
    std::int64_t equip_;
    Kind kind_;
    Value cost_;
};

// None at the highest step, and no awakening for exclusive pieces.
std::optional<EquipStep> nextEvolution(const DOEquipObject& piece);
std::optional<EquipStep> nextAwakening(const DOEquipObject& piece);

// Health and the two attacks, where they are above 0, now or so many steps later.
Attributes statsOf(const DOEquipObject& piece, int level = 0, int evolution = 0, int awakening = 0);

// The hidden bonuses, in percent, that an exclusive piece unlocks with every fifth evolution.
// Ordinary pieces have none.
struct Milestone {
    int evolution = 0;
    Attributes bonuses;
};
// Of a row of the table "equip".
Milestone milestoneAt(const Value& row, int evolution);
Milestone reachedMilestone(const DOEquipObject& piece);
Milestone comingMilestone(const DOEquipObject& piece);

// The unique id of the nearest piece before (-1) or after (1) a slot that a team position wears,
// of those that can be levelled; 0 for none.
std::int64_t wornBeside(int position, int slot, int way);
