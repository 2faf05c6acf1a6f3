/*
 * Keeps the ladder of spend rewards and the flag for its badge. The login block gives a first
 * answer for the badge without any tiers; the full reply then brings the tiers, from which the
 * flag can be worked out here. After a claim the caller reports the tier, and the flag follows
 * from what remains.
 */
#include "src/data/activity/ActiveCostModeData.h"

#include <algorithm>

#include "src/data/ModelRegistry.h"

ActiveCostModeData activeCostModeData;

void ActiveCostModeData::join() {
    models.add("ActiveCostModeData", activeCostModeData)
        .reply("getActiveCostInfos", &ActiveCostModeData::parstServer)
        .reply("getCsvActiveCost activeCostAward")
        .snapshot("activeCost", &ActiveCostModeData::getActiveCostRed);
}

void ActiveCostModeData::parstServer(const Value& reply) {
    activeConfig = ActivityInfo(reply["clintShowCsv"]);
    curActiveCostId = activeConfig.id;
    activeCostConfig = LadderTier::read(reply["clintShowList"], "addCost", "costNum");
    // There is one total for the whole ladder, so each tier gets the same progress.
    for (LadderTier& tier : activeCostConfig) tier.progress = reply["activeCostInfo"]["addCost"].number();
    std::ranges::sort(activeCostConfig, {}, &LadderTier::id);
    // Only lights the flag; tiers with nothing to claim do not put out what the login has lit.
    if (getIsRed()) canGetCostRewards = true;
}

void ActiveCostModeData::getActiveCostRed(const Value& block) {
    // The login block decides afresh: the flag stays off unless the code is "success" and some row
    // has isGet 1.
    canGetCostRewards = false;
    if (block["code"].view() != "success") return;
    for (const Value& row : block["clintShowList"]) {
        if (row["isGet"].integer() == 1) canGetCostRewards = true;
    }
}

Array<LadderTier> ActiveCostModeData::getNodeData(int tab) const {
    return tab == 0 ? activeCostConfig : Array<LadderTier>();
}

void ActiveCostModeData::markClaimed(std::int64_t tierId) {
    auto tier = std::ranges::find(activeCostConfig, tierId, &LadderTier::id);
    if (tier != activeCostConfig.end()) tier->isOpen = false;
    // Worked out again and not just cleared: with two claimable tiers, claiming one leaves the
    // badge lit for the other. An unknown id changes no tier.
    canGetCostRewards = getIsRed();
}

bool ActiveCostModeData::getIsRed() const {
    return std::ranges::count(activeCostConfig, RewardState::Claimable, &LadderTier::state) > 0;
}
