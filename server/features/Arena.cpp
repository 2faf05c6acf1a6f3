/*
 * Lets players fight for places on a ladder, where the mode chooses the ladder, the coin and the
 * day's counts. fightList joins the player to the ladder and shows whom he can fight; fightForRank
 * uses up a try, fights the holder of a rank and climbs on a win; worship pays for honouring the
 * champions, and midnight mails the rewards for ranks. A rung holds either a robot or a role key,
 * so code that reads one has to tell the two apart first.
 */
#include <algorithm>
#include <map>
#include <set>

#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Duels.h"
#include "server/Modes.h"
#include "server/Profile.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"

// The arena of each game server, and the one that all of them share.
namespace server {

namespace {

using ClintEnum::arenaCross;
using ClintEnum::jingjichang;

constexpr std::int64_t champions = 10;  // who may be worshipped

struct Worship {
    std::map<int, Tiers> ranksOfMode;
};

Tiers& worshipped(Player& player, int mode) {
    return player.today<Worship>().ranksOfMode[mode];
}

std::int64_t coinOf(int mode) {
    return mode == arenaCross ? ItemId::crossArenaCoin : ClintEnum::arenaCoin;
}

// Reads the rank without joining the ladder; 0 means no place yet and goes out as an empty value.
Record infoBlock(Player& player, int mode) {
    const ModeDay& day = modeToday(player, mode);
    const std::int64_t rank = Ladder::of(player, mode).rankOf(player);
    return {{"ranking", rank > 0 ? Value(rank) : Value()},
            {"residual_times", triesLeft(player, mode)},
            {"fightCtMax", day.count},
            {"times_award", day.claimed.text()},
            {"mobai_award", worshipped(player, mode).text()}};
}

// The client asks for this block by itself when the player reaches the arena's level.
void getArenaInfos(Call& call) {
    call.reply = infoBlock(call.player, jingjichang);
}

Record opponentRow(World& world, const Ladder::Rung& rung, int mode) {
    if (!rung.robot.isAbsent())
        return {
            {"robot_id", rung.robot["id"]}, {"level", rung.robot["level"]}, {"power", rung.robot["power"]}};
    Record row = summaryOf(world.player(rung.roleKey));
    // name takes its value from role_name, so it must be set before role_name is emptied.
    if (mode == jingjichang) row.set("robot_id", 0).set("name", row["role_name"]).set("role_name", {});
    return row;
}

// As strong as the list shows it.
Side robotSide(World& world, const Value& robot) {
    const Side army = armyOf(world, robot);
    // A robot listed at 3000 whose army measures 1500 is scaled by 2. The floor of 1.0 keeps an
    // army without power from causing a division by zero.
    return scaled(army, robot["power"].number() / std::max(powerOf(army), 1.0));
}

// The champions, the next rank up and four steps from there, and two easy opponents below. Whoever
// joins at the bottom finds the weakest of all before him.
template <int mode>
void fightList(Call& call) {
    Ladder& ladder = Ladder::of(call.player, mode);
    const std::int64_t own = ladder.join(call.player);
    // A set, since the champions and the neighbours overlap near the top; it also keeps the ranks
    // in order.
    std::set<std::int64_t> ranks{own, own + 1, own + 3};
    for (std::int64_t rank = 1; rank <= champions; ++rank) ranks.insert(rank);
    // The stride grows with the rank: from 50 it is 1 + 50 / 30 = 2, which gives 49, 47, 45, 43
    // and 41. Near the top some results are 0 or less, and the check in the next loop drops them.
    for (std::int64_t step = 0; step < 5; ++step) ranks.insert(own - 1 - step * (1 + own / 30));

    Record rows;
    for (const std::int64_t rank : ranks) {
        if (rank >= 1 && rank <= std::ssize(ladder.rungs))
            rows.set(std::to_string(rank), asStored(opponentRow(call.world, ladder.at(rank), mode)));
    }
    call.reply = infoBlock(call.player, mode);
    call.reply.set("FightList", rows.set("myRankings", own));
}

template <int mode>
void buyFight(Call& call) {
    buyTry(call.player, mode);
    call.reply.set("residual_times", triesLeft(call.player, mode));
}

template <int mode>
void worship(Call& call) {
    const std::int64_t rank = call.number("mobaiID");
    Tiers& done = worshipped(call.player, mode);
    // The mark bars a second reward for the same rank that day, so one mode pays at most 10 * 2000
    // gold and 10 * 5 coins a day.
    require(rank >= 1 && rank <= champions && !done.has(rank), badRequest);
    done.mark(rank);
    call.player.gain(ClintEnum::item, ClintEnum::gold, 2000);
    call.player.gain(ClintEnum::item, coinOf(mode), 5);
    call.reply.set("mobai_award", done.text());
}

// Against whoever holds a rank. Every fight pays the arena's coins, and every step up diamonds.
Record fightForRank(Call& call) {
    Player& player = call.player;
    const int mode = static_cast<int>(call.id("fightType"));
    Ladder& ladder = Ladder::of(player, mode);
    const std::int64_t own = ladder.join(player);
    const std::int64_t rank = call.number("rank");
    const Ladder::Rung holder = ladder.at(rank);
    require(rank != own, badRequest);
    // The try is used before the fight, so a loss costs one too.
    useTry(player, mode);
    ++modeToday(player, mode).count;
    countDeed(player, Deed::arena);

    Outcome outcome = holder.robot.isAbsent()
                          ? fightDuel(player, call.world.player(holder.roleKey), mode)
                          : fightBattle(call.world, sideOf(player), robotSide(call.world, holder.robot));
    if (outcome.won) ladder.climb(player, rank);
    // The rank is read back from the ladder, not assumed. Going from 50 to 41 pays 5 * 9 = 45
    // diamonds, and a fight that leaves the rank as it was pays 0.
    const std::int64_t reached = ladder.rankOf(player);
    const std::int64_t coins = outcome.won ? 20 : 10;
    const std::int64_t diamonds = 5 * (own - reached);
    player.gain(ClintEnum::item, coinOf(mode), coins);
    player.gain(ClintEnum::item, ClintEnum::diamond, diamonds);
    return outcome.report.set("oldRank", own)
        .set("newRank", reached)
        .set("aBadge", coins)
        .set("gainDia", diamonds);
}

void snapshot(Call& call) {
    call.reply.set("arena", infoBlock(call.player, jingjichang))
        .set("arenaCross", infoBlock(call.player, arenaCross));
}

// Each day's ranks are paid on the next one at nine.
void midnight(World& world, std::int64_t day) {
    // Catches up on each day that has passed. A mail goes out once its day has begun, stamped with
    // nine o'clock even if that is still to come: with day on Monday and the clock at 00:10 on
    // Wednesday, Tuesday's and Wednesday's are sent.
    for (std::int64_t nine = timeOfDay(day, 9, 0, 1); dayStart(nine) <= world.now();
         nine = timeOfDay(nine, 9, 0, 1)) {
        mailLadderRewards(world, jingjichang, world.tables["arenaRanking"],
                          {.title = "50003", .text = "50004", .time = nine});
        mailLadderRewards(world, arenaCross, world.tables["arenaRankingCross"],
                          {.title = "40475", .text = "50004", .time = nine});
    }
}

constexpr Command commands[] = {
    {"getArenaInfos", getArenaInfos},
    {"getFightList", fightList<jingjichang>},
    {"getFightListCross", fightList<arenaCross>},
    {"buyFightTimes", buyFight<jingjichang>},
    {"buyFightTimesCross", buyFight<arenaCross>},
    {"getMoBaiAward", worship<jingjichang>},
    {"getMoBaiAwardCross", worship<arenaCross>},
};
constexpr FightType fights[] = {{jingjichang, fightForRank}, {arenaCross, fightForRank}};

}  // namespace

extern const Feature arenaFeature{
    .commands = commands, .snapshot = snapshot, .fights = fights, .midnight = midnight};

}  // namespace server
