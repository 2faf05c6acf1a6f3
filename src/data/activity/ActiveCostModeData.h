#pragma once

#include "src/data/activity/ActivityInfo.h"
#include "src/data/activity/LadderTier.h"

// The spend rewards: one ladder by the total spent while the activity runs.
struct ActiveCostModeData {
    ActivityInfo activeConfig;
    std::int64_t curActiveCostId = 100201;  // the "activeId" of a claim
    Array<LadderTier> activeCostConfig;     // the tiers of the type "addCost", by id; no others are shown
    // For the badge. The login and the tiers may light it; only a claim puts it out.
    bool canGetCostRewards = false;

    void parstServer(const Value& reply);
    // Takes the block of the login, which only says whether something waits.
    void getActiveCostRed(const Value& block);

    // The tiers for the page, whose only tab is 0.
    Array<LadderTier> getNodeData(int tab) const;
    // The reply to a claim does not name its tier, so whoever sent the claim tells it here.
    void markClaimed(std::int64_t tierId);

    static void join();

private:
    bool getIsRed() const;
};

extern ActiveCostModeData activeCostModeData;
