/*
 * Runs a contest of three camps in which players fight rivals from the other camps for points.
 * Season works out the phase from the world's clock, and no job starts a new season: contender
 * sees that the number has changed and replaces the old record, so a player's record must be
 * reached through it. getMatchInfos draws opponents and rebuilds the ladder, and fightOpponent
 * accepts only an unbeaten one from that draw. Buying tries, refreshing and fighting first pass
 * inMatch, which asks for the fight phase and a chosen camp.
 */
#include <algorithm>

#include "server/Calendar.h"
#include "server/Command.h"
#include "server/Duels.h"
#include "server/Goods.h"
#include "server/Modes.h"
#include "server/Profile.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

// The camp match of all game servers. A season takes four weeks: two days to choose a camp, the
// fights, and two days of rest. The world opens in the second week of the fourth season.
namespace server {

namespace {

constexpr int mode = ClintEnum::matchBattle;
constexpr std::int64_t firstCamp = 10001;
constexpr std::int64_t campCount = 3;
constexpr std::size_t opponentCount = 3;

constexpr std::int64_t seasonDays = 28;
// Days count from 0, so camps are chosen on days 0 and 1, fights run from day 2 to day 25, and
// days 26 and 27 are for rest.
constexpr std::int64_t firstFightDay = 2;
constexpr std::int64_t firstRestDay = 26;
// This is 93, so on the opening day the number is 1 + 93 / 28 = 4 and the day is 93 % 28 = 9,
// which is among the fight days.
constexpr std::int64_t daysBeforeOpening = 3 * seasonDays + 9;

struct Season {
    explicit Season(const World& world) : now(world.now()) {
        const std::int64_t days = daysBetween(world.opened(), now) + daysBeforeOpening;
        number = 1 + days / seasonDays;
        day = days % seasonDays;
    }

    int state() const { return day < firstFightDay ? 1 : day < firstRestDay ? 2 : 3; }
    // Counts from today, so the day asked for may lie in the past or beyond the season. On day 26,
    // day 30 is four days ahead and is day 2 of the next season.
    std::int64_t startOf(std::int64_t seasonDay) const { return dayStart(now, seasonDay - day); }

    std::int64_t now;
    std::int64_t number;
    std::int64_t day;  // from 0
};

struct Opponent {
    std::string key;
    bool beaten = false;
};

// A player's part in one season.
struct Contender {
    // Zero matches no season, so the first look at a player starts a fresh record.
    std::int64_t season = 0;
    std::int64_t camp = 0;
    std::int64_t points = 0;
    std::int64_t streak = 0;
    std::int64_t bestStreak = 0;
    std::vector<Opponent> opponents;
};

struct Refreshes {
    std::int64_t free = 0;
    std::int64_t paid = 0;
};

// Residents join every season, and play as well as their level lets them.
Contender& contender(Player& player) {
    Contender& own = player.state<Contender>();
    if (const std::int64_t season = Season(player.world()).number; own.season != season) {
        // Camp, points, streaks and opponents of the old season all go at once. For a resident
        // with roleId 7 and level 60 the next line gives camp 10002 and 540 points.
        own = {.season = season};
        if (player.resident) own = {season, firstCamp + player.roleId % campCount, player.level * 9};
    }
    return own;
}

Contender& inMatch(Player& player) {
    require(Season(player.world()).state() == 2 && contender(player).camp != 0, "common_func_disable");
    return contender(player);
}

// The mode's ladder, which its ranking shows, follows the points.
std::int64_t updateRank(Player& player) {
    Ladder& ladder = Ladder::of(player, mode);
    // Built anew from everyone's points on each call, so points won in a fight move the ladder
    // only when getMatchInfos is next asked.
    ladder.rungs.clear();
    const auto points = [](Player& other) { return contender(other).points; };
    for (const Ranked& place : ranked(player.world().players(allServers), points))
        ladder.rungs.push_back({place.player->key()});
    return ladder.rankOf(player);
}

void drawOpponents(Player& player) {
    Contender& own = contender(player);
    std::vector<Player*> rivals = player.world().players(allServers);
    // Players without a camp cannot be met. The player himself drops out because his camp equals
    // his own.
    std::erase_if(rivals, [&](Player* other) {
        const std::int64_t camp = contender(*other).camp;
        return camp == 0 || camp == own.camp;
    });
    own.opponents.clear();
    // Stops early when the rivals run out, so the list can be shorter than three or even empty.
    while (own.opponents.size() < opponentCount && !rivals.empty())
        own.opponents.push_back({player.world().takeAny(rivals)->key()});
}

Record countersOf(Player& player) {
    const Contender& own = contender(player);
    const ModeDay& day = modeToday(player, mode);
    std::vector<Value> rows;
    for (const Opponent& opponent : own.opponents) {
        Player& other = player.world().player(opponent.key);
        rows.push_back(asStored(
            summaryOf(other).set("point", contender(other).points).set("state", opponent.beaten ? 1 : 0)));
    }
    return {{"camp", own.camp},
            {"residual_times", triesLeft(player, mode)},
            {"buy_times", day.bought},
            {"refresh_times", player.today<Refreshes>().free},
            {"buy_refresh", player.today<Refreshes>().paid},
            {"points", own.points},
            {"fight_times", day.count},
            {"wins_max", own.bestStreak},
            {"match_list", Value::list(rows)}};
}

void getMatchInfos(Call& call) {
    const Season season(call.world);
    call.reply.set("dateState", season.state());
    if (season.state() == 1) call.reply.set("start_time", season.startOf(firstFightDay));
    if (season.state() == 2) call.reply.set("end_time", season.startOf(firstRestDay));
    if (season.state() == 3) call.reply.set("next_start_time", season.startOf(seasonDays + firstFightDay));

    const Contender& own = contender(call.player);
    // Without a camp the client gets only the season's dates, and outside the fight phase only the
    // camp as well.
    if (own.camp == 0) return;
    call.reply.set("camp", std::to_string(own.camp));
    if (season.state() != 2) return;
    // This also holds for an empty list, so the first visit of a season draws opponents just as a
    // fully beaten list does.
    if (std::ranges::all_of(own.opponents, &Opponent::beaten)) drawOpponents(call.player);
    call.reply.set("matchInfos", countersOf(call.player));
    // Rank 0 stands for no place on the ladder and is not sent.
    if (const std::int64_t rank = updateRank(call.player)) call.reply.set("myRanking", rank);
}

void chooseCamp(Call& call) {
    Contender& own = contender(call.player);
    // A camp can still be chosen while the fights run, but only once a season, as it is no longer
    // 0 afterwards.
    require(own.camp == 0 && Season(call.world).state() != 3, badRequest);
    own.camp = call.row("matchcamp", call.number("campId"))["id"].integer();
    call.reply.set("camp", own.camp);
}

void buyFightTimesMatch(Call& call) {
    inMatch(call.player);
    buyTry(call.player, mode);
    call.reply = countersOf(call.player);
}

void refreshMatchList(Call& call) {
    inMatch(call.player);
    Refreshes& used = call.player.today<Refreshes>();
    if (used.free < call.world.tables.systemNumber(SystemRow::campFreeRefreshes)) {
        ++used.free;
    } else {
        // Paid refreshes begin once the free ones are used up. The raised count is checked against
        // the limit and also picks the price, so the second paid refresh costs the second price.
        require(++used.paid <= call.world.tables.systemNumber(SystemRow::campRefreshLimit),
                "kWorld_buyOverstep");
        const Value prices = call.world.tables.systemList(SystemRow::campRefreshPrices);
        call.player.spend(ClintEnum::diamond, nthPrice(prices, used.paid));
    }
    drawOpponents(call.player);
    call.reply = countersOf(call.player);
}

Record fightOpponent(Call& call) {
    Contender& own = inMatch(call.player);
    Player& other = requestedOpponent(call);
    const auto opponent = std::ranges::find(own.opponents, other.key(), &Opponent::key);
    require(opponent != own.opponents.end() && !opponent->beaten, badRequest);
    // Comes after the checks, so that a refused opponent costs no try.
    useTry(call.player, mode);
    ++modeToday(call.player, mode).count;

    Outcome outcome = fightDuel(call.player, other, mode);
    // The iterator points into own.opponents, so the list must not be drawn anew between the
    // search and this line.
    opponent->beaten = outcome.won;
    own.streak = outcome.won ? own.streak + 1 : 0;
    own.bestStreak = std::max(own.bestStreak, own.streak);
    // Beating a rival with 540 points gives 20 + 540 / 20 = 47, while a defeat still gives 5.
    own.points += outcome.won ? 20 + contender(other).points / 20 : 5;
    call.player.gain(ClintEnum::item, ClintEnum::matchCoin, outcome.won ? 20 : 10);
    return outcome.report.set("star", outcome.stars());
}

// The strongest residents have taken turns at winning.
void getMatchPreviousChampions(Call& call) {
    const std::vector<Player*> residents = call.world.residents();
    Record seasons;
    for (std::int64_t season = 1; season < Season(call.world).number && !residents.empty(); ++season) {
        Record champions;
        for (std::int64_t camp = 0; camp < campCount; ++camp) {
            // For season 3 the camps get turns 6, 0 and 1, so with seven or more residents the
            // three champions differ. The remainder below keeps the index valid with fewer
            // residents, and the loop does not run with none.
            const auto turn = static_cast<std::size_t>((season * 2 + camp) % 7);
            const Player& champion = *residents[turn % residents.size()];
            champions.set(std::to_string(firstCamp + camp),
                          asStored(summaryOf(champion).set("points", champion.level * 24 + season * 35)));
        }
        seasons.set(std::to_string(season), champions);
    }
    call.reply.set("matchChampionsArr", mapBlock(seasons));
}

constexpr Command commands[] = {{"getMatchInfos", getMatchInfos},
                                {"chooseCamp", chooseCamp},
                                {"buyFightTimesMatch", buyFightTimesMatch},
                                {"refreshMatchList", refreshMatchList},
                                {"getMatchPreviousChampions", getMatchPreviousChampions}};
constexpr FightType fights[] = {{mode, fightOpponent}};

}  // namespace

extern const Feature matchBattleFeature{.commands = commands, .fights = fights};

}  // namespace server
