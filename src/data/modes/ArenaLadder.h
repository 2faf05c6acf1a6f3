#pragma once

#include <cstdint>

#include "engine/data/Value.h"
#include "src/data/modes/ClaimedTiers.h"

// What the arena and the cross-server arena have in common: the player's place on a ladder, and
// the rules of whom the player may fight or worship from there. Their replies differ in many
// small ways, so each reads its own.
struct ArenaLadder {
    int myRanking = 0;
    int fightCt = 0;     // fights left; the screens lower it after each fight
    int fightMaxCt = 0;  // fights made, which is what the rewards count
    ClaimedTiers times_award;
    ClaimedTiers mobai_award;  // the ranks worshipped

    // The best ten can be fought from the best 25 places only. Everybody else worships them, each
    // once.
    bool isMobai(int rank) const;
    bool isFightByRank(int rank) const;
    // Nothing here uses it.
    bool isLingquRew(std::int64_t tier) const { return !times_award.has(tier); }

protected:
    // A day begins with all fights, and its snapshot may leave out what has not happened yet.
    void startDay(int fights);
    // What a reply lacks stays as it is.
    void takeFightCounts(const Value& reply);
};
