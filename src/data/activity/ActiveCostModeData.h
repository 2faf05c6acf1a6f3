#pragma once

#include "src/data/activity/ActivityInfo.h"
#include "src/data/activity/LadderTier.h"

// The spend rewards: one ladder by the total spent while the activity runs.
struct ActiveCostModeData {
    // canGetCostRewards may have changed.
    static constexpr char activeCostRedEvent[] = "activeCostRedEvent";

    ActivityInfo activeConfig;
    std::int64_t curActiveCostId = 100201;  // the "activeId" of a claim
    Array<LadderTier> activeCostConfig;     // the tiers of the type "addCost", by id; no others are shown
    // The login and the open page may light the badge; only a claim puts it out.
    bool canGetCostRewards = false;

    void parstServer(const Value& reply);
    // Takes the block of the login, which only says whether something waits.
    void getActiveCostRed(const Value& block);

    // The tiers for the page, whose only tab is 0. Lights the badge if one can be claimed.
    Array<LadderTier> getNodeData(int tab);
    // The reply to a claim does not name its tier, so whoever sent the claim tells it here.
    void markClaimed(std::int64_t tierId);

    static void join();

private:
    bool getIsRed() const;
};

extern ActiveCostModeData activeCostModeData;
