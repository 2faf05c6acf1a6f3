#pragma once

#include "src/data/modes/ArenaLadder.h"
#include "src/data/modes/DefenceReportRow.h"

// The ladder that a group of servers shares. Unlike in the arena, a claim adds to the claimed
// tiers, a reply without a rank keeps the old one, and each reply has an event of its own.
struct ArenaCrossModeData : ArenaLadder {
    // Nothing here listens to these.
    static constexpr char eventAward[] = "ArenaCrossAward";
    static constexpr char eventOneKeyAward[] = "ArenaCrossOneKeyAward";
    static constexpr char reportEvent[] = "arenaCrossReportEvent";
    static constexpr char buyFightTimesEvent[] = "buyFightTimesCrossEvent";
    static constexpr char ArenaModeDataEvent[] = "ArenaCrossModeDataEvent";  // a purchase in its shop

    ArenaCrossModeData() { myRanking = 10000; }

    Array<DefenceReportRow> reportList;

    static void join();

    TierRewards rewards() const { return {"arenaScoreCross", fightMaxCt, times_award}; }
    bool isRedForAward() const { return rewards().anyClaimable(); }
    // The mode's own badge, which waits for its unlock level.
    bool showsBadge() const;

private:
    void takeStanding(const Value& reply);
};

extern ArenaCrossModeData arenaCrossModeData;
