/*
 * Lets a player fight the rows of the warfareStage table one after another and sweep those already
 * beaten. Each attempt is paid by payTries, and each win or single sweep is settled by settleWin,
 * so a fight and a sweep share their costs and gains. The state is the player's day record and
 * best record, both kept under one mode: the first holds tries and counts, the second the highest
 * stage won. A request is checked first, then paid, then carried out.
 */
#include "server/Battle.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Modes.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"
#include "src/enum/SystemRow.h"
#include "src/enum/Unlock.h"

namespace server {

namespace {

constexpr int mode = ClintEnum::zhanyi;

Record infoBlock(Player& player) {
    const ModeDay& day = modeToday(player, mode);
    const std::int64_t best = modeBest(player, mode).stage;
    // Without a win the field carries an empty value instead of a stage id of 0.
    return {{"maxWarfareId", best > 0 ? Value(best) : Value()},
            {"residual_times", triesLeft(player, mode)},
            {"passRanking", 0},
            {"times_award", day.claimed.list()},
            {"fight_times", day.count}};
}

void getWarfareInfos(Call& call) {
    require(call.player.level >= call.world.tables.unlockLevel(Unlock::warfare), "role_common_level");
    call.reply = infoBlock(call.player);
}

// With free tries when they last for all, else with tickets, else with diamonds.
void payTries(Call& call, std::int64_t times) {
    Player& player = call.player;
    ModeDay& day = modeToday(player, mode);
    // The price covers the whole request: at 50 diamonds a try, ten tries cost 500.
    const std::int64_t price = times * call.world.tables.systemNumber(SystemRow::warfareFightPrice);
    // One kind of payment must cover the whole request. With 3 free tries left and 10 wanted, the
    // 3 stay unused and ten tickets are spent, or diamonds if there are fewer than ten tickets.
    if (triesLeft(player, mode) >= times) {
        day.used += times;
    } else if (player.owned(ItemId::warfareTicket) >= times) {
        player.spend(ItemId::warfareTicket, times);
    } else {
        require(player.diamond >= price, "kWarfare_timesOrItemOrDiamondLack");
        player.spend(ClintEnum::diamond, price);
    }
    // The count rises however the tries were paid, while `used` rises for free ones alone.
    day.count += times;
    countDeed(player, Deed::warfare, times);
}

// What a win or a sweep costs and gives. Returns the drops.
Value settleWin(Player& player, const Value& stage) {
    player.spend(ClintEnum::energy, stage["cost"].integer());
    player.gain(ClintEnum::item, ClintEnum::exp, stage["exp"].integer());
    player.gain(ClintEnum::item, ClintEnum::gold, stage["silver"].integer());
    return grant(player, itemRewards(stage["normalDrop"]));
}

// The client takes the first stage for beaten from the start: it offers its sweep and the second stage.
bool countsAsBeaten(Player& player, std::int64_t stage) {
    // With stages 1, 2 and 3 in a chain, a player without a win passes here for 1, whose `front`
    // is zero, but not for 2.
    return stage <= modeBest(player, mode).stage ||
           player.tables()["warfareStage"].find(stage)["front"].isZero();
}

Record fightStage(Call& call) {
    Player& player = call.player;
    const Value stage = call.row("warfareStage", call.number("fbid"));
    ModeBest& best = modeBest(player, mode);
    // The stage before this one is what must be beaten. A newcomer may so fight stage 2, because
    // stage 1 counts as beaten, but not stage 3.
    require(countsAsBeaten(player, stage["front"].integer()), badRequest);
    require(player.level >= stage["openLv"].integer(), "role_common_level");
    // Energy is checked here but spent in settleWin, so a lost fight costs a try and no energy.
    require(player.energy >= stage["cost"].integer(), "tilibuzu");
    payTries(call, 1);
    call.reply.set("wareCt", modeToday(player, mode).count);

    // As strong as a modest team of the level that opens the stage.
    const double level = stage["openLv"].number();
    // The strength grows with the cube of the level: a stage opened at level 30 gets 30 * 30 * 30
    // / 3 = 9000.
    Outcome outcome =
        fightBattle(call.world, sideOf(player), stageSide(call.world, stage, level * level * level / 3));
    // This must be worked out before `best` is overwritten, since `best` refers to the player's
    // own record. With a best of 5, winning stage 6 is a first win and winning 5 again is not.
    const bool isFirst = outcome.won && stage["id"].integer() > best.stage;
    outcome.report.set("isFirst", isFirst);
    if (!outcome.won) return outcome.report;
    if (isFirst) {
        best = {.stage = stage["id"].integer(), .time = call.world.now()};
        outcome.report.set("fAward", grant(player, itemRewards(stage["firstDrop"])));
    }
    return outcome.report.set("gainExp", stage["exp"])
        .set("gainGold", stage["silver"])
        .set("nAward", settleWin(player, stage));
}

void sweep(Call& call) {
    Player& player = call.player;
    const Value stage = call.row("warfareStage", call.number("warfare_id"));
    const std::int64_t times = call.number("times");
    require(times == 1 || times == 10, badRequest);
    require(countsAsBeaten(player, stage["id"].integer()), badRequest);
    payTries(call, times);
    // Each round books its own cost, experience, gold and drops. The returned drops are not put
    // into the reply.
    for (std::int64_t made = 0; made < times; ++made) settleWin(player, stage);
    call.reply.set("residual_times", triesLeft(player, mode))
        .set("fight_times", modeToday(player, mode).count);
}

void snapshot(Call& call) {
    call.reply.set("warfare", infoBlock(call.player));
}

// Everybody is a few stages short of what his level opens.
void settle(World& world) {
    for (Player* player : world.players(allServers)) {
        for (const Value& stage : world.tables["warfareStage"]) {
            // Stopping at the first stage that is too high relies on rows sorted by `openLv`. At
            // level 30 the last row with an `openLv` of at most 26 stays as the best.
            if (stage["openLv"].integer() > player->level - 4) break;
            modeBest(*player, mode) = {.stage = stage["id"].integer(),
                                       .time = world.now() - player->level * hour};
        }
    }
}

constexpr Command commands[] = {{"getWarfareInfos", getWarfareInfos}, {"WarfareSaodang", sweep}};
constexpr FightType fights[] = {{mode, fightStage}};

}  // namespace

// A const object at namespace scope is private to its source file unless it is declared extern,
// and other files need this one.
extern const Feature warfareFeature{
    .commands = commands, .snapshot = snapshot, .fights = fights, .settle = settle};

}  // namespace server
