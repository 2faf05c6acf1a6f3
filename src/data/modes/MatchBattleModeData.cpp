/*
 * Keeps the player's standing in the camp match in step with the server. `join` ties each
 * command's reply to a handler: the season reply fills state, camp, counters, opponents and
 * claimed tiers together, while the later ones change only their own part of the same fields. The
 * purchase, refresh and award handlers send an event after storing, so listeners read the new
 * values. The remaining methods check that state against the limits in the system table, or turn a
 * reply, a power or a time into what a screen shows.
 */
#include "src/data/modes/MatchBattleModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/Price.h"

MatchBattleModeData matchBattleModeData;

namespace {

// Takes the tiers that a reply lists as claimed.
auto claim(ClaimedTiers MatchBattleModeData::*tiers, const char* key, const char* event) {
    // The handler outlives this call, so it copies the member pointer and the two names. A reply
    // without the key changes nothing and sends no event.
    return [=](MatchBattleModeData& match, const Value& reply) {
        if (!reply[key].present()) return;
        (match.*tiers).add(reply[key]);
        dataEvent.dispatchEventSync({event, true});
    };
}

std::string withUnit(std::int64_t number, std::int64_t unitText) {
    return std::to_string(number) + " " + text(unitText);
}

}  // namespace

void MatchBattleModeData::join() {
    using Match = MatchBattleModeData;
    models.add("MatchBattleModeData", matchBattleModeData)
        .reply("getMatchInfos", &Match::takeSeason)
        .reply("chooseCamp", [](Match& match, const Value& reply) { match.takeCamp(reply["camp"]); })
        .reply("buyFightTimesMatch", &Match::takeBoughtFights)
        .reply("refreshMatchList", &Match::takeNewOpponents)
        .reply("buyRefreshTimesMatch",
               [](Match& match, const Value& reply) {
                   match.takeCounters(reply["matchInfos"]);
                   dataEvent.dispatchEventSync({buyRefreshTimesEvent, true});
               })
        .reply("getTimesAwardMatch", claim(&Match::times_award, "times_award", eventTimesAward))
        .reply("onekeyTimesAwardMatch", claim(&Match::times_award, "times_award", eventTimesOneKeyAward))
        .reply("getWinsAwardMatch", claim(&Match::wins_award, "wins_award", eventWinsAward))
        .reply("onekeyWinsAwardMatch", claim(&Match::wins_award, "wins_award", eventWinsOneKeyAward));
}

void MatchBattleModeData::takeBoughtFights(const Value& reply) {
    // The present count is the fallback, so a reply that leaves a field out does not reset it.
    matchInfos.residual_times = toInt(reply["residual_times"], matchInfos.residual_times);
    matchInfos.buy_times = toInt(reply["buy_times"], matchInfos.buy_times);
    dataEvent.dispatchEventSync({buyFightTimesEvent, true});
}

void MatchBattleModeData::takeNewOpponents(const Value& reply) {
    // A reply without a list keeps the opponents already shown, though the event below is still
    // sent.
    takeOpponents(reply["match_list"]);
    matchInfos.refresh_times = toInt(reply["refresh_times"], matchInfos.refresh_times);
    matchInfos.buy_refresh = toInt(reply["buy_refresh"], matchInfos.buy_refresh);
    dataEvent.dispatchEventSync({freshListEvent, true});
}

void MatchBattleModeData::takeSeason(const Value& reply) {
    curState = toInt(reply["dateState"]);
    takeCamp(reply["camp"]);
    // Only the time that belongs to the current state is read; the other two keep what an earlier
    // reply gave them, so check `curState` before using one.
    if (curState == beforeSeason) start_time = reply["start_time"].integer();
    if (curState == inSeason) end_time = reply["end_time"].integer();
    if (curState == afterSeason) next_start_time = reply["next_start_time"].integer();
    Value block = reply["matchInfos"];
    takeCounters(block);
    takeOpponents(block["match_list"]);
    times_award.add(block["times_award"]);
    wins_award.add(block["wins_award"]);
    myRanking = reply["myRanking"].present() ? reply["myRanking"].text() : "--";
}

void MatchBattleModeData::takeCamp(const Value& camp) {
    // Cleared first, so that an absent or empty camp ends as none and `isInMatch` is false even
    // while the season runs.
    curCamp.reset();
    if (camp.present() && !camp.empty()) curCamp = camp.integer();
}

void MatchBattleModeData::takeCounters(const Value& block) {
    // Without a block the old counters stay. With one the whole struct is replaced, and no earlier
    // value is carried over for a field that the block lacks.
    if (!block.present()) return;
    matchInfos = {.camp = block["camp"].integer(),
                  .residual_times = toInt(block["residual_times"]),
                  .buy_times = toInt(block["buy_times"]),
                  .refresh_times = toInt(block["refresh_times"]),
                  .buy_refresh = toInt(block["buy_refresh"]),
                  .points = block["points"].integer(),
                  .fight_times = toInt(block["fight_times"]),
                  .wins_max = toInt(block["wins_max"])};
}

void MatchBattleModeData::takeOpponents(const Value& rows) {
    if (rows.present()) curMatchList = {rows.begin(), rows.end()};
}

bool MatchBattleModeData::mayBuyFight() const {
    return matchInfos.buy_times < systemNumber(SystemRow::campPurchaseLimit);
}

bool MatchBattleModeData::mayRefresh() const {
    return matchInfos.buy_refresh < systemNumber(SystemRow::campRefreshLimit);
}

int MatchBattleModeData::freeRefreshes() const {
    // With 5 free refreshes and 7 made, the difference of -2 becomes 0.
    return std::max(systemNumber(SystemRow::campFreeRefreshes) - matchInfos.refresh_times, 0);
}

Array<MatchBattleModeData::Season> MatchBattleModeData::pastSeasons(const Value& reply) {
    Array<Season> seasons;
    for (const auto& [number, byCamp] : reply["matchChampionsArr"].members()) {
        Season season{Value(number).integer(), {}};
        for (std::size_t camp = 0; camp < camps.size(); ++camp)
            season.champions[camp] = byCamp.entry(camps[camp]);
        // A season counts as soon as one camp has a champion row; the places of the other camps
        // stay absent, so check each before reading it.
        if (std::ranges::any_of(season.champions, &Value::isMap)) seasons.push(season);
    }
    // Sorted by the number, not by the text of the key, so season 10 comes after season 9.
    seasons.sortByKey([](const Season& season) { return season.number; });
    return seasons;
}

std::string MatchBattleModeData::shortPower(const Value& power) {
    std::string digits = power.text();
    if (digits.size() < 13) return digits;
    // Cuts digits without rounding. "1234567890123" keeps "1234" in English and "12345" in other
    // languages, before the unit; 12 characters or fewer come back whole.
    return digits.substr(0, digits.size() - (LuaUtil::language == "en" ? 9 : 8)) +
           text(Text::hundredMillionUnit);
}

MatchBattleModeData::TimeList MatchBattleModeData::getTimeList(std::int64_t seconds) {
    seconds = std::max<std::int64_t>(seconds, 0);
    // For example, 93784 seconds give 1 day, 2 hours, 3 minutes and 4 seconds. A negative span
    // counts as 0.
    return {seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60};
}

MatchBattleModeData::TimeTexts MatchBattleModeData::getLeftTimeStr(std::int64_t time) {
    TimeList left = getTimeList(gameModeData.secondsUntil(time));
    // Seconds are dropped, so 59 seconds leave all three texts empty. Minutes are shown even at 0
    // once a larger part is there: 3600 seconds give an hour text of 1 and a minute text of 0.
    if (left.d == 0 && left.h == 0 && left.m == 0) return {};
    return {left.d == 0 ? "" : withUnit(left.d, Text::daysUnit),
            left.h == 0 ? "" : withUnit(left.h, Text::hoursUnit), withUnit(left.m, Text::minutesUnit)};
}

std::int64_t MatchBattleModeData::buyTimeCost(int bought) {
    return priceAfter(systemList(SystemRow::campFightPrices), bought);
}

std::int64_t MatchBattleModeData::buyRefreshCost(int bought) {
    return priceAfter(systemList(SystemRow::campRefreshPrices), bought);
}
