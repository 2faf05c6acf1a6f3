/*
 * Shows three contests, in spending, arena rank and ice cream, and mails the rewards for their
 * ranks. The two deed contests share standings, which scores the players of all servers by what
 * they did since the round began; the arena contest reads the ladder instead. spendDay adds deeds
 * for a resident, and midnight walks through the finished rounds and hands each to payRanks.
 */
#include "server/Activity.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Modes.h"
#include "server/Profile.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

// Everybody who has done the deed in this round, the most eager first.
std::vector<Ranked> standings(World& world, const Activity& activity, std::string_view deed) {
    return ranked(world.players(allServers),
                  [&](Player& player) { return deedsSince(player, deed, activity.start); });
}

// Everybody in the standings has a place, but only the first mostListed become rows, so a player
// can be ranked without being in the list.
Value rowsOf(const std::vector<Ranked>& standings, std::string_view scoreColumn) {
    std::vector<Value> rows;
    for (const auto& [player, score] : standings) {
        if (std::ssize(rows) < mostListed)
            rows.push_back(summaryOf(*player).set(scoreColumn, std::to_string(score)));
    }
    return Value::list(rows);
}

void getSpendRanking(Call& call) {
    // The wait runs from renewal down to 1 and is never 0: ten seconds past a mark leave renewal -
    // 10, and a time right on the mark gives the full five minutes.
    constexpr std::int64_t renewal = 5 * minute;
    const Activity race(call.world, "activeCostRank");
    call.reply =
        race.shown()
            .set("activeCostRankInfo", rowsOf(standings(call.world, race, Deed::spending), "add_cost"))
            .set("myAddCost", deedsSince(call.player, Deed::spending, race.start))
            .set("endTime", false)
            .set("delayTime", renewal - call.world.now() % renewal);
}

void getArenaRanking(Call& call) {
    const Ladder& ladder = Ladder::of(call.player, ClintEnum::jingjichang);
    Record ranks;
    for (std::int64_t rank = 1; rank <= std::min<std::int64_t>(mostListed, std::ssize(ladder.rungs));
         ++rank) {
        const Ladder::Rung& rung = ladder.at(rank);
        if (rung.robot.present()) {
            ranks.set(std::to_string(rank),
                      Record{{"robot_id", rung.robot["id"]}, {"level", rung.robot["level"]}});
        } else {
            const Player& player = call.world.player(rung.roleKey);
            ranks.set(std::to_string(rank), summaryOf(player).set("robot_id", 0).set("name", player.name));
        }
    }
    // A rank of 0 means that the player is not on the ladder, and myRankings is then left out.
    if (const std::int64_t own = ladder.rankOf(call.player)) ranks.set("myRankings", own);
    call.reply.set("activeRankings", mapBlock(ranks))
        .set("endTime", Activity(call.world, "activeArenaRanking").row["endTime"]);
}

void getEatingRanking(Call& call) {
    const Activity contest(call.world, "activeBBT");
    const std::vector<Ranked> eaters = standings(call.world, contest, Deed::iceCream);
    const std::int64_t own = placeOf(call.player, eaters);
    call.reply.set("bbtActiveCsv", contest.row)
        .set("awardList", contest.list())
        .set("rankList", rowsOf(eaters, "score"))
        .set("personRank", own == 0 ? Value("") : Value(own))
        .set("personEate", deedsSince(call.player, Deed::iceCream, contest.start));
}

void spendDay(Player& resident) {
    // Whole division comes first, so the result is a multiple of 10: a totalPay of 199 gives 9 *
    // 10 = 90. The ice cream is the remainder of the product: level 3 and roleId 20 give 60 % 47 =
    // 13.
    countDeed(resident, Deed::spending, resident.totalPay / 20 * 10);
    countDeed(resident, Deed::iceCream, resident.level * resident.roleId % 47);
}

// What pays its ranks when a round of it is over.
struct Contest {
    const char* activity;
    const char* title;
    std::string_view deed;    // that is counted; none where the arena's ranks count
    bool guaranteed = false;  // what a tier asks for earns it, whatever the rank
};

constexpr Contest contests[] = {{"activeArenaRanking", "50003", {}},
                                {"activeCostRank", "50015", Deed::spending, true},
                                {"activeBBT", "40556", Deed::iceCream}};

void payRanks(World& world, const Contest& contest, const Activity& round) {
    Mail mail{.title = contest.title, .text = "50016"};
    if (contest.deed.empty()) return mailLadderRewards(world, ClintEnum::jingjichang, round.rows, mail);
    std::int64_t rank = 0;
    for (const auto& [player, score] : standings(world, round, contest.deed)) {
        mail.arguments = {++rank};
        // With guaranteed, each player is judged as if he were first, while the mail still names
        // his true rank.
        mailRankReward(*player, round.rows, contest.guaranteed ? 1 : rank, score, mail);
    }
}

void midnight(World& world, std::int64_t day) {
    for (const Contest& contest : contests) {
        try {
            // Nobody may have come for several rounds.
            for (std::int64_t time = day;;) {
                // Each pass looks up the round that holds time, and one second past its end leads
                // to the next. The first round that is not over ends the loop. A refusal ends only
                // this contest, since the try stands inside the outer loop.
                const Activity round(world, contest.activity, time);
                if (round.end >= world.now()) break;
                payRanks(world, contest, round);
                time = round.end + 1;
            }
        } catch (const Refusal&) {
            // It is not held here.
        }
    }
}

constexpr Command commands[] = {{"getActiveCostRankInfos", getSpendRanking},
                                {"getActiveArenaRanking", getArenaRanking},
                                {"getBBTInfo", getEatingRanking}};

}  // namespace

extern const Feature activityRankingsFeature{
    .commands = commands, .spendDay = spendDay, .midnight = midnight};

}  // namespace server
