#pragma once

#include "src/data/activity/ActivityInfo.h"
#include "src/data/activity/ActivityRanking.h"

// The spend ranking of a group of servers. The server says when its standings are worth asking
// for again.
struct ActiveCostRankModeData {
    ActivityInfo activeConfig;
    Array<RankAward> activeCostRankConfig;  // by id
    bool isOver = false;
    std::optional<double> refreshTime;  // seconds until the standings are renewed
    Array<ActivityRank> rankList;       // of the last reply that had any, for the ticker
    Array<ActivityRank> rankArr;        // of the last reply, for the full list
    double myCost = 0;

    void parstServer(const Value& reply);
    // Counts one second off, and says at the one right moment that it is time to ask again.
    bool countDown();

    static void join();
};

extern ActiveCostRankModeData activeCostRankModeData;
