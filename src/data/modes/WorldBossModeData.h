#pragma once

#include <cstdint>
#include <string_view>

#include "engine/data/Value.h"
#include "src/data/modes/ClaimedTiers.h"

// The boss that all players of a server attack a few times a day. WorldBossCorssModeData is the
// same under other names. The two share their events, so a listener asks its own model again.
struct WorldBossModeData {
    // Nothing here listens to these.
    static constexpr char eventAward[] = "WorldBossAward";
    static constexpr char eventOneKeyAward[] = "WorldBossOneKeyAward";

    // What the two bosses differ in.
    struct Names {
        std::string_view infoAct, buyAct, claimAct, oneKeyAct;
        const char* tierTable;
        const char* unlockKey;
    };

    WorldBossModeData();

    Names names;
    int fightCt = 0;                  // today's fights, which is what the rewards count
    std::int64_t fightHitNumber = 0;  // today's damage
    std::int64_t bossId = 0;          // row of the boss table
    int residualCt = 0;               // attempts left
    int buy_times = 0;                // attempts bought
    ClaimedTiers times_award;
    int chooseFight = 0;  // the attack chosen on the screen: 0 normal, 1 inspired

    static void join();
    void initData(const Value& info);
    void reset() { *this = WorldBossModeData(names); }

    TierRewards rewards() const { return {names.tierTable, fightCt, times_award, "times"}; }
    // Nothing here uses it.
    bool isLingquRew(std::int64_t tier) const { return !times_award.has(tier); }
    bool isRedForAward() const { return rewards().anyClaimable(); }
    // The badge of the mode's rewards, which waits for its unlock level.
    bool showsBadge() const;

protected:
    explicit WorldBossModeData(const Names& own) : names(own) {}
    static void joinBoss(const char* name, WorldBossModeData& boss, const char* block);
};

extern WorldBossModeData worldBossModeData;
