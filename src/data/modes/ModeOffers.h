#pragma once

#include <cstdint>
#include <vector>

#include "src/data/modes/ClaimedTiers.h"

// What a fight mode pays for reaching a count, and how that is claimed.
struct ModeRewards {
    TierRewards (*tiers)() = nullptr;  // null for a mode without such rewards
    int countText = 0;                 // 0 for a mode that does not tell its count
    const char* claim = nullptr;
    const char* modReward = nullptr;  // claims all at once; null for a mode that cannot
};

// What a mode sells for its own money.
struct ModeShop {
    enum Order { ById, ByIdDownwards, BySequence };

    // The goods in their order; in a shop with tabs those of one tab, counted from 0.
    Array<Value> goods(int tab = 0) const;
    // The fields of the command, for one piece.
    Record fieldsFor(const Value& row) const;

    std::vector<std::int64_t> needItem = {};  // its currencies
    const char* command = nullptr;            // null for a mode without a shop
    const char* table = nullptr;              // null for the wheel, whose goods come from the server
    const char* jsonName = nullptr;           // what the server calls the table, where it wants to be told
    Order order = ById;
    bool hasTabs = false;
};

// The rewards and the shop of a mode, for the pop-ups that all modes share. A mode is named by its
// feature key or, where it has none, by its kind of fight.
//
//     const ModeShop& shop = ModeOffers::of(ClintEnum::moudleArena).shop;
struct ModeOffers {
    // Neither rewards nor a shop for a mode that there is not.
    static const ModeOffers& of(const Value& mode);

    Value mode = {};
    ModeRewards rewards = {};
    ModeShop shop = {};
};
