#pragma once

#include "src/data/activity/ActivityRanking.h"

// The arena ranking of a server's first days, in which robots stand beside players.
struct ActiveArenaModeData {
    Array<ActivityRank> rankList;  // by rank; a rank may be missing
    std::string endTime;           // shown as it came
    int myRanking = 200000;

    void parstServer(const Value& reply);

    // The name at one of the first places, for the ticker; "" when nobody holds it.
    std::string nameAt(int rank) const;
    // The rows of the table "activeArenaRanking", by id.
    static Array<RankAward> getNodeConfig();

    static void join();
};

extern ActiveArenaModeData activeArenaModeData;
