#pragma once

#include <array>

#include "src/data/activity/ActivityInfo.h"
#include "src/data/activity/LadderTier.h"

// What the two activities that reward recharges have in common: three ladders, each on a tab.
struct PayLadders {
    // By the total, by one payment of exactly the target, and by the total of one day.
    enum Tab { Add, Once, Day };
    static constexpr const char* typeOfTab[] = {"add", "once", "day"};

    ActivityInfo activeConfig;
    std::array<Array<LadderTier>, 3> activePayConfig;

    // The tiers of a tab with their progress; none for a tab that does not exist.
    Array<LadderTier> getNodeData(int tab) const;
    // The reply to a claim does not name its tier, so whoever sent the claim tells it here.
    void markClaimed(Tab tab, std::int64_t tierId);

protected:
    // Takes the rows and the block of the player's recharges. Days count from the start in
    // activeConfig, so that comes first.
    void takeTiers(const Value& rows, const Value& activePayData);
};
