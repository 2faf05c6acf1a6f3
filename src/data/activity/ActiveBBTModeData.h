#pragma once

#include "src/data/activity/ActivityInfo.h"
#include "src/data/activity/ActivityRanking.h"

// The eating ranking: who in a group of servers has eaten the most ice cream.
struct ActiveBBTModeData {
    ActivityInfo bbtActiveCsv;
    std::optional<int> myRanking = 0;  // nothing when the player has no rank
    int myCount = 0;
    Array<ActivityRank> rankList;  // the highest score first
    Array<RankAward> awardList;

    void parstServer(const Value& reply);

    static void join();
};

extern ActiveBBTModeData activeBBTModeData;
