#pragma once

#include "src/data/modes/ArenaLadder.h"

// The arena, the ladder of the player's own server.
struct ArenaModeData : ArenaLadder {
    // Nothing here listens to these.
    static constexpr char eventAward[] = "ArenaAward";  // after every reply
    static constexpr char eventOneKeyAward[] = "ArenaOneKeyAward";
    // The rank of a player whom the server gives none. The start value is another.
    static constexpr int noRanking = 2000000;

    ArenaModeData() {
        myRanking = 200000;
        fightCt = 5;
    }

    // The rank that the tutorial fights: the last opponent of the list that the screen built last.
    int guideArenaFightId = 0;

    static void join();
    void initData(const Value& info);

    TierRewards rewards() const { return {"arenaScore", fightMaxCt, times_award}; }
    bool isRedForAward() const { return rewards().anyClaimable(); }
    // The mode's own badge, which waits for its unlock level.
    bool showsBadge() const;

private:
    void takeStanding(const Value& reply);
};

extern ArenaModeData arenaModeData;
