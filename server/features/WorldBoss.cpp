/*
 * Runs two boss hunts with one set of functions, whose differences lie in a Hunt. The morning hook
 * picks the day's boss for each hunt, attack adds the damage dealt to the player's score of the
 * day, and the midnight hook ranks those scores and mails the rewards. Boss and scores are both
 * kept by mode, so the hunts do not mix. Rewards have to be mailed while the day's scores are
 * still the current ones.
 */
#include <cmath>

#include "server/Battle.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Mailbox.h"
#include "server/Modes.h"
#include "server/Profile.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

// What the two hunts differ in.
struct Hunt {
    int mode;
    const char* bosses;  // the table, and the feature that a level opens
    const char* rankRewards;
    int coin;
    // This field and the next hold rows of the system table, not the numbers themselves. The
    // damage row gives a percentage: 150 makes an attack one and a half times as strong.
    int inspirePrice;
    int inspiredDamage;
};

constexpr Hunt homeHunt{ClintEnum::worldBoss,
                        "worldBoss",
                        "worldRanking",
                        ClintEnum::worldBossCoin,
                        SystemRow::bossInspirePrice,
                        SystemRow::bossInspiredDamage};
constexpr Hunt crossHunt{ClintEnum::worldBossCross,
                         "worldBossCross",
                         "worldRankingCross",
                         ClintEnum::worldCrossBossCoin,
                         SystemRow::crossBossInspirePrice,
                         SystemRow::crossBossInspiredDamage};

// The bosses take turns, a day each. A day's boss stays until its rewards are sent.
struct Quarry {
    std::map<int, Value> ofMode;
};

Value bossOf(World& world, const Hunt& hunt) {
    // Asking for a mode that got no boss adds an empty value to the map and returns that.
    return world.today<Quarry>(allServers).ofMode[hunt.mode];
}

Record infoBlock(Player& player, const Hunt& hunt) {
    const ModeDay& day = modeToday(player, hunt.mode);
    return {{"fightCtMax", day.count},
            {"total_damage", std::to_string(day.score)},
            {"bossId", bossOf(player.world(), hunt)["id"].integer()},
            {"residual_times", triesLeft(player, hunt.mode)},
            {"buy_times", day.bought},
            {"times_award", day.claimed.text()}};
}

// The hunt is a template argument, so each instance is a plain function that fits the command and
// fight tables. This works because both hunts are constants with static storage.
template <const Hunt& hunt>
void getInfos(Call& call) {
    require(call.player.level >= call.world.tables.unlockLevel(hunt.bosses), "role_common_level");
    call.reply = infoBlock(call.player, hunt);
}

template <const Hunt& hunt>
void buyAttempt(Call& call) {
    buyTry(call.player, hunt.mode);
    call.reply.set("buy_times", modeToday(call.player, hunt.mode).bought)
        .set("residual_times", triesLeft(call.player, hunt.mode));
}

// No team brings a boss down: what counts is the damage of five rounds.
template <const Hunt& hunt>
Record attack(Call& call) {
    Player& player = call.player;
    const Value boss = bossOf(call.world, hunt);
    // A client that still shows another day's boss is turned away here, before a try is used.
    require(boss["id"].sameId(call.number("fbid")), badRequest);
    useTry(player, hunt.mode);

    Side mine = sideOf(player);
    // The power is taken before the inspiration raises any attack, so the paid bonus does not make
    // the boss stronger too.
    const double power = powerOf(mine);
    const bool inspired = call.fields.has("buff") && call.number("buff") == 1;
    if (inspired) {
        player.spend(ClintEnum::diamond, call.world.tables.systemNumber(hunt.inspirePrice));
        // The fighters are changed by reference in this local side, which then goes into the
        // battle.
        for (Fighter& fighter : mine)
            fighter.attack *= static_cast<double>(call.world.tables.systemNumber(hunt.inspiredDamage)) / 100;
    }
    // Both boss figures follow the player's own power: 3000 gives 60000 and 200. The last argument
    // limits the fight to five rounds.
    Outcome outcome = fightBattle(call.world, mine,
                                  bossSide(call.world, boss["bossId"].integer(), power * 20, power / 15), 5);

    ModeDay& day = modeToday(player, hunt.mode);
    ++day.count;
    day.score += outcome.damage;
    countDeed(player, Deed::worldBoss);
    // The square root flattens large damage: 1000000 gives 20 + 1000 / 10 = 120 coins, and no
    // damage still gives 20.
    std::int64_t coins = 20 + std::llround(std::sqrt(outcome.damage) / 10);
    // The bonus is a percentage in whole numbers, rounded down: 50 turns 120 coins into 180. Gold
    // is worked out from the raised number, so it grows as well.
    if (inspired) coins += coins * call.world.tables.systemNumber(SystemRow::bossInspiredBonus) / 100;
    const Value drops = Value::list({Value::list({ClintEnum::item, hunt.coin, coins}),
                                     Value::list({ClintEnum::item, ClintEnum::gold, coins * 100})});
    return outcome.report.set("respHit", outcome.damage).set("nAward", grant(player, drops));
}

void snapshot(Call& call) {
    call.reply.set("worldBoss", infoBlock(call.player, homeHunt))
        .set("worldCross", infoBlock(call.player, crossHunt));
}

void morning(World& world) {
    const auto day = static_cast<std::size_t>(daysBetween(world.opened(), world.now()));
    for (const Hunt& hunt : {homeHunt, crossHunt}) {
        const Table& bosses = world.tables[hunt.bosses];
        // An empty table would mean a division by zero in the remainder. With three bosses, day 4
        // gives 4 % 3 = 1, the second row, and the turn starts again after the third.
        if (!bosses.empty())
            world.today<Quarry>(allServers).ofMode[hunt.mode] = bosses.at(day % bosses.size());
    }
}

void spendDay(Player& resident) {
    for (const Hunt& hunt : {homeHunt, crossHunt}) {
        // Residents below the unlock level get no score. The others get 1.5 to 4 times their
        // power: 2000 with a roll of 250 becomes 5000. The score is set, not added to.
        if (resident.level >= resident.tables().unlockLevel(hunt.bosses))
            modeToday(resident, hunt.mode).score =
                resident.power() * resident.world().random.integer(150, 400) / 100;
    }
}

void mailRewards(World& world, const Hunt& hunt) {
    const auto damage = [&](Player& player) { return modeToday(player, hunt.mode).score; };
    std::map<std::int64_t, std::int64_t> lastRank;  // by game server
    for (const auto& [player, dealt] : ranked(world.players(allServers), damage)) {
        // A new counter starts at 0, so the first rank is 1. Players of servers 1, 2 and 1, in
        // this order, get ranks 1, 1 and 2 at home, but 1, 2 and 3 across servers, where all share
        // one counter. This relies on the order that ranked gives.
        const std::int64_t rank = ++lastRank[hunt.mode == crossHunt.mode ? allServers : player->server];
        mailRankReward(*player, world.tables[hunt.rankRewards], rank, dealt,
                       {.title = "50005", .text = "50006", .arguments = {dealt}});
    }
}

void midnight(World& world, std::int64_t) {
    mailRewards(world, homeHunt);
    mailRewards(world, crossHunt);
}

// Fights are not among these commands: they go through the table below, by mode.
constexpr Command commands[] = {{"getWorldInfos", getInfos<homeHunt>},
                                {"getWorldCrossInfos", getInfos<crossHunt>},
                                {"buyWorldFightTimes", buyAttempt<homeHunt>},
                                {"buyWorldCrossFightTimes", buyAttempt<crossHunt>}};
constexpr FightType fights[] = {{homeHunt.mode, attack<homeHunt>}, {crossHunt.mode, attack<crossHunt>}};

}  // namespace

extern const Feature worldBossFeature{.commands = commands,
                                      .snapshot = snapshot,
                                      .fights = fights,
                                      .spendDay = spendDay,
                                      .morning = morning,
                                      .midnight = midnight};

}  // namespace server
