#pragma once

#include <cstdint>

#include "engine/data/Value.h"
#include "src/data/modes/ClaimedTiers.h"

// The guild's boss stages (the table "familyStage"), which its members wear down together: where
// the guild stands, the player's attempts, and the rewards for fights and for cleared stages.
struct FamilyStageModeData {
    // After a purchase or any claim. Nothing here listens to it.
    static constexpr char eventAward[] = "familyStageAward";
    static constexpr std::int64_t firstStageId = 10000001;

    // What the page of a stage offers.
    enum class Offer { Nothing, Fight, Reward, RewardClaimed };

    int leftCount = 0;  // attempts
    int fightCount = 0;
    int buyCount = 0;
    std::int64_t curStageId = 0;   // 0 until the server has told of the hunt
    double curTotalDamagePec = 0;  // of the current boss's health, 99 at most
    bool isPassed = false;         // the current boss is down
    ClaimedTiers times_award;
    ClaimedTiers finish_award;  // by stage

    static void join();
    // Takes a `FamilyCopyInfo`, which says nothing of the boss's health.
    void setFamilyStage(const Value& info);

    // The fields of the request "fight".
    Record getFightParam() const;
    double getCurrentHpPec() const { return 100 - curTotalDamagePec; }
    // The current stage, or the table's last when the guild is beyond it.
    std::int64_t getMaxStageId() const;
    Offer getViewInfo(std::int64_t stage) const;
    // The diamonds for more attempts after so many purchases.
    static std::int64_t getAddCostByCount(int bought);

    TierRewards rewards() const { return {"familyScore", fightCount, times_award}; }
    // Nothing here uses it.
    bool canGetAwardById(std::int64_t tier) const { return !times_award.has(tier); }

    bool canGetStageAwardById(std::int64_t stage) const { return !finish_award.has(stage); }
    bool isRedForAward() const { return rewards().anyClaimable(); }
    // The current stage never counts, even when its boss is down.
    bool isRedForStageAward() const;
    // An attempt or a reward of either kind is waiting for a member of a guild.
    bool showsBadge() const;

private:
    void takeInfos(const Value& reply);
    void takeAttempts(const Value& record);
};

extern FamilyStageModeData familyStageModeData;
