#pragma once

#include "src/data/activity/ActivityInfo.h"
#include "src/data/activity/ActivityRanking.h"

// The spend ranking of a group of servers. The server says when its standings are worth asking
// for again.
struct ActiveCostRankModeData {
    ActivityInfo activeConfig;
    Array<RankAward> activeCostRankConfig;  // by id
    bool isOver = false;
    // The steady clock's seconds at which the standings are to be asked for again.
    std::optional<double> refreshTime;
    Array<ActivityRank> rankList;  // of the last reply that had any, for the ticker
    Array<ActivityRank> rankArr;   // of the last reply, for the full list
    double myCost = 0;

    void parstServer(const Value& reply);
    // Says that it is time to ask again; the next time a while later, should no reply come.
    bool takeRefresh();

    static void join();
};

extern ActiveCostRankModeData activeCostRankModeData;
