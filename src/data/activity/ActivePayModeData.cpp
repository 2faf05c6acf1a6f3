/*
 * Takes the recharge rewards from the server's reply into ladders, one for each tab, and tells
 * which tabs deserve a badge.
 */
#include "src/data/activity/ActivePayModeData.h"

#include <algorithm>

#include "src/data/ModelRegistry.h"

ActivePayModeData activePayModeData;

void ActivePayModeData::join() {
    models.add("ActivePayModeData", activePayModeData)
        .reply("getActivePayInfos", &ActivePayModeData::parstServer)
        .reply("getCsvActivePay activePayAward");
}

void ActivePayModeData::parstServer(const Value& reply) {
    // A reply without an id keeps the earlier one, so a claim still has an "activeId" to send.
    curActivePayId = reply["activePayId"].integer(curActivePayId);
    activeConfig = ActivityInfo(reply["clintShowCsv"]);
    takeTiers(reply["clintShowList"], reply["activePayInfo"]);
    // Has to follow takeTiers, which reads the tiers in the order of the reply.
    for (Array<LadderTier>& ladder : activePayConfig) std::ranges::sort(ladder, {}, &LadderTier::id);
}

bool ActivePayModeData::getActivePayTabRed(Tab tab) const {
    return std::ranges::any_of(activePayConfig[tab], [tab](const LadderTier& tier) {
        // The daily ladder goes by the state worked out for a tier, the other two by isOpen alone.
        return tab == Day ? tier.state() == RewardState::Claimable : tier.isOpen;
    });
}

bool ActivePayModeData::isAnyTabRed() const {
    return getActivePayTabRed(Add) || getActivePayTabRed(Once) || getActivePayTabRed(Day);
}
