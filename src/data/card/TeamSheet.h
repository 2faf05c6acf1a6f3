#pragma once

#include <map>
#include <vector>

#include "src/data/Attribute.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/card/EnhanceModeData.h"
#include "src/enum/Team.h"

struct RoleProfileData;

// A team as it stands at one moment, the player's own or another's. The screens that show either
// kind (the hero on show, the mastery, the assists) read it and need not know whose it is.
struct TeamSheet {
    static TeamSheet own();
    // Heroes that the profile names and does not carry are left out.
    static TeamSheet of(const RoleProfileData& profile);
    // The player level that opens an assist slot.
    static int assistOpensAt(int slot);

    // Null for an empty position or slot. Both count from 1.
    const DOCardObject* hero(int position) const;
    const DOCardObject* assist(int slot) const;
    // The nearest position with a hero before (-1) or after (1) this one, round the end; this one
    // itself when there is no other.
    int neighbour(int position, int way) const;
    // The first slot with a hero, or else slot 1.
    int firstAssist() const { return assists.empty() ? 1 : assists.begin()->first; }

    bool isFateById(std::int64_t fate) const;
    // How many of a card's fates are active.
    int getFateNum(std::int64_t card) const;
    // The rows of a card's fates, the active ones first.
    Array<Value> fatesOf(std::int64_t card) const;
    // The rows of the team's active fates whose partner, the second card, is this one.
    std::vector<Value> fatesCompletedBy(std::int64_t card) const;

    int level = 0;  // the player's
    std::map<int, DOCardObject> heroes;
    std::map<int, DOCardObject> assists;
    std::vector<std::int64_t> fates;
    EnhanceModeData mastery;
};

// What a row of "fate" or "assistBattleLvAddition" gives. Any of its four places may be empty.
Attributes bonusesOf(const Value& row);
