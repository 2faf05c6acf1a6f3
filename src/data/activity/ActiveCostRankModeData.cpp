#include "src/data/activity/ActiveCostRankModeData.h"

#include <algorithm>

#include "engine/data/Clock.h"
#include "src/data/ModelRegistry.h"

ActiveCostRankModeData activeCostRankModeData;

void ActiveCostRankModeData::join() {
    models.add("ActiveCostRankModeData", activeCostRankModeData)
        .reply("getActiveCostRankInfos", &ActiveCostRankModeData::parstServer)
        .reply("getCsvActiveCostRank");
}

void ActiveCostRankModeData::parstServer(const Value& reply) {
    activeConfig = ActivityInfo(reply["clintShowCsv"]);
    activeCostRankConfig.clear();
    for (const Value& tier : reply["clintShowList"]) activeCostRankConfig.emplace_back(tier);
    std::ranges::sort(activeCostRankConfig, {}, &RankAward::id);
    // Beside the activity's row, "endTime" is no time but a flag.
    isOver = reply["endTime"] == Value(true);
    // Two seconds late, so that the server has surely renewed them. What is long past, as after the
    // ranking's end, is not waited for.
    const double delay = reply["delayTime"].number(-2);
    refreshTime = delay >= -1 ? std::optional(steadySeconds() + delay + 2) : std::nullopt;

    rankArr = ActivityRank::readAcrossServers(reply["activeCostRankInfo"], "add_cost");
    if (!reply["activeCostRankInfo"].present()) return;
    rankList = rankArr;
    myCost = reply["myAddCost"].number(myCost);
}

bool ActiveCostRankModeData::takeRefresh() {
    // The player waits for each, and a server in trouble is spared.
    constexpr double untilNextTry = 300;
    if (!refreshTime || steadySeconds() < *refreshTime) return false;
    refreshTime = steadySeconds() + untilNextTry;
    return true;
}
