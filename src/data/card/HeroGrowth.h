#pragma once

#include <optional>
#include <vector>

#include "src/data/Attribute.h"
#include "src/data/Price.h"

class DOCardObject;

// What a hero's next step of each kind is, and what it costs. The server decides whether a step
// succeeds; these tell the player beforehand.
namespace HeroGrowth {

// Health, attack and magic in whole points, as the player reads them. The shift -1 gives those
// before the last evolution.
Attributes points(const DOCardObject& hero, int evolutionShift = 0);

// A spare hero that an evolution consumes.
struct Copy {
    std::int64_t card = 0;
    int evolution = 0;
    bool held = false;
};

// An item that the player should go and get, and how many of it are needed.
struct Lack {
    std::int64_t item = 0;
    std::int64_t needed = 0;
    bool forCopy = false;
};

struct Evolution {
    bool isHeld() const;
    // The last of the needs that is not met and can be looked up.
    std::optional<Lack> lastLack() const;

    Prices items;
    std::vector<Copy> copies;
};

// Nothing at the highest evolution. The hero is no copy of itself, and no copy meets two needs.
// Heroes of the team are never spare; those that assist only for the red dot, which hints that one
// could be freed.
std::optional<Evolution> nextEvolution(const DOCardObject& hero, bool assistsAreSpare = false);

// The evolution from which a hero has the skill of slot 1, 2 or 3.
int skillOpensAt(int slot);

// The next level of a skill.
struct Training {
    int level = 0;  // as stored, from 0
    Value row;      // of the table of levels, for the present one
    bool isMax = false;
    bool isOpen = true;  // the hero has evolved far enough
    Prices costs;        // none at the highest level or while it is closed

    bool isHeld() const { return isOpen && !isMax && !firstLacking(costs); }
};

// Of the skill in slot 1, 2 or 3.
Training skillTraining(const DOCardObject& hero, int slot);
// A unique skill's level belongs to the skill, whoever wears it.
int uniqueSkillLevel(std::int64_t skill);
Training uniqueSkillTraining(std::int64_t skill);
// The player's unique skills that heroes of this card can wear.
std::vector<std::int64_t> uniqueSkillsFor(std::int64_t card);
// One of them is worn by nobody.
bool hasFreeUniqueSkill(std::int64_t card);

// The row of "transfiguration" that the hero has reached, absent before the first, and the one that
// it works toward, which at the end of the chain is the same.
Value reachedStep(const DOCardObject& hero);
Value goalStep(const DOCardObject& hero);

}  // namespace HeroGrowth
