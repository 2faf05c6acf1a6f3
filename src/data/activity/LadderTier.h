#pragma once

#include <cstdint>
#include <string_view>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/RewardState.h"

// One step of the activities that reward an amount recharged or spent.
struct LadderTier {
    std::int64_t id = 0;
    double target = 0;
    double progress = 0;  // what the player has reached of it
    int payDate = 0;      // of a tier for one day: that day of the activity, from 1
    bool isOpen = false;  // the server says that it can be claimed
    Value row;            // its text, reward columns and "Discount"

    // Below its target a tier is locked, whatever the server says.
    RewardState state() const { return rewardState(progress >= target, !isOpen); }

    // The rows of one "type" in a reply's list, in their order, without progress.
    static Array<LadderTier> read(const Value& rows, std::string_view type, std::string_view targetColumn);
};
