#pragma once

#include <array>
#include <cstdint>
#include <optional>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/modes/ClaimedTiers.h"
#include "src/data/modes/ListedPlayer.h"

// A player who can be hired to fight the staged boss alongside.
struct KorvanHelper : ListedPlayer {
    explicit KorvanHelper(const Value& row) : ListedPlayer(row), invited_num(toInt(row["invited_num"])) {}
    // The rows of a `waiyuanList`, the least hired first.
    static Array<KorvanHelper> listOf(const Value& rows);

    int invited_num;  // how often hired, which sets the price
};

// The staged boss challenge: the enemies of a stage (the table "strongestKorvanStage") keep their
// wounds from fight to fight. Its entry is closed, but the snapshot fills it all the same.
struct StrongestKorvanModeData {
    static constexpr char chooseHelperEvent[] = "chooseHelperEvent";
    // Nothing here listens to these.
    static constexpr char eventAward[] = "korvaAward";
    static constexpr char eventOneKeyAward[] = "korvaOneKeyAward";  // the mode has no such claim

    int leftFightCount = 0;  // with the player's own team
    int curFightCount = 0;
    int buyCount = 0;
    int helperCount = 0;  // fights made with a helper
    std::int64_t curStageId = 0;
    std::int64_t curTotalDamage = 0;  // nothing here uses it
    ClaimedTiers times_award;
    std::optional<KorvanHelper> curHelperData;  // for the next fight
    // The share of hit points left at each of the five enemy slots; none before the first fight.
    std::optional<std::array<double, 5>> current_lineup;

    static void join();
    void chooseHelper(std::optional<KorvanHelper> helper);

    // The mean share of hit points that the stage's enemies have left, from 0 to 1.
    double getStageCurrentHp(std::int64_t stage) const;
    // In diamonds.
    static std::int64_t getHelperCost(int timesHired);
    int leftHelperCount() const;
    // The fields of the request "fight".
    Record getFightParam() const;

    TierRewards rewards() const { return {"strongestKorvanScore", curFightCount + helperCount, times_award}; }
    // Nothing here uses it.
    bool isLingquRew(std::int64_t tier) const { return !times_award.has(tier); }
    bool isRedForAward() const { return rewards().anyClaimable(); }
    // The mode's own badge, which waits for its unlock level.
    bool showsBadge() const;

private:
    void takeInfos(const Value& reply);
    void takeClaimed(const Value& reply);
    void initData(const Value& info);
};

extern StrongestKorvanModeData strongestKorvanModeData;
