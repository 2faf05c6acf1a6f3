#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/modes/ClaimedTiers.h"
#include "src/data/modes/ListedPlayer.h"

// An opponent that the server has drawn for the camp match.
struct MatchOpponent : ListedPlayer {
    explicit MatchOpponent(const Value& row)
        : ListedPlayer(row), point(row["point"].integer()), state(toInt(row["state"])) {}

    std::int64_t point;
    int state;  // 1 once beaten
};

// The camp match, a season among several servers in which the player fights for one of three camps
// (the table "matchcamp"). Its entry is closed. Claimed tiers are only ever added.
struct MatchBattleModeData {
    // Nothing here listens to these.
    static constexpr char buyFightTimesEvent[] = "matchBuyFightTimes";
    static constexpr char freshListEvent[] = "matchFreshList";
    static constexpr char buyRefreshTimesEvent[] = "matchBuyRefreshTimes";
    static constexpr char eventTimesAward[] = "matchTimesAward";
    static constexpr char eventTimesOneKeyAward[] = "matchTimesOneKeyAward";
    static constexpr char eventWinsAward[] = "matchWinsAward";
    static constexpr char eventWinsOneKeyAward[] = "matchWinsOneKeyAward";

    static constexpr std::array<std::int64_t, 3> camps{10001, 10002, 10003};
    static constexpr int beforeSeason = 1;
    static constexpr int inSeason = 2;
    static constexpr int afterSeason = 3;

    struct Season {
        std::int64_t number = 0;
        std::array<Value, 3> champions;  // by camp; absent where it had none
    };
    struct Counters {
        std::int64_t camp = 0;
        int residual_times = 0;  // fights left
        int buy_times = 0;
        int refresh_times = 0;  // of the list of opponents
        int buy_refresh = 0;
        std::int64_t points = 0;
        int fight_times = 0;
        int wins_max = 0;  // the best streak
    };
    struct TimeList {
        std::int64_t d, h, m, s;
    };
    struct TimeTexts {
        std::string d, h, m;
    };

    int curState = 0;  // of the season
    // None when the server names no camp. The start value counts as a choice.
    std::optional<std::int64_t> curCamp = 0;
    // Each is told in its own state only.
    std::int64_t start_time = 0;
    std::int64_t end_time = 0;
    std::int64_t next_start_time = 0;  // nothing here uses it
    Counters matchInfos;
    Array<MatchOpponent> curMatchList;
    std::string myRanking;  // as shown: "--" for none
    ClaimedTiers times_award;
    ClaimedTiers wins_award;

    static void join();

    // The season runs, and the player has a camp in it.
    bool isInMatch() const { return curState == inSeason && curCamp; }
    bool mayBuyFight() const;
    bool mayRefresh() const;
    int freeRefreshes() const;

    // From the reply of "getMatchPreviousChampions": those that had champions, the oldest first.
    static Array<Season> pastSeasons(const Value& reply);
    // A power of 13 characters or more loses its last ones for a unit.
    static std::string shortPower(const Value& power);

    static TimeList getTimeList(std::int64_t seconds);
    // From now until then, each part with its unit. Days and hours are empty at 0, and all three under
    // a minute.
    static TimeTexts getLeftTimeStr(std::int64_t time);
    // The diamonds for one more fight, and for one more refresh, after so many were bought.
    static std::int64_t buyTimeCost(int bought);
    static std::int64_t buyRefreshCost(int bought);

    TierRewards rewards() const { return {"matchcampScore", matchInfos.fight_times, times_award}; }
    TierRewards winsRewards() const {
        return {"matchcampWinningStreakScore", matchInfos.wins_max, wins_award};
    }
    // Nothing here uses these four.
    bool isTimesLingquRew(std::int64_t tier) const { return !times_award.has(tier); }
    bool isWinsLingquRew(std::int64_t tier) const { return !wins_award.has(tier); }
    bool isRedForAward() const { return rewards().anyClaimable(); }
    bool isRedForWins() const { return winsRewards().anyClaimable(); }

private:
    void takeBoughtFights(const Value& reply);
    void takeNewOpponents(const Value& reply);
    void takeSeason(const Value& reply);
    void takeCamp(const Value& camp);
    void takeCounters(const Value& block);
    void takeOpponents(const Value& rows);
};

extern MatchBattleModeData matchBattleModeData;
