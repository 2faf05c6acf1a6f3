/*
 * Runs a fight mode in which a stage's enemies keep their wounds from one fight to the next until
 * a win moves the player on. fightStage finds the stage from the count of cleared ones, lets the
 * shared battle code play the fight, and writes wounds, score and progress back to the state that
 * infoBlock reports from. A fight costs either one of the mode's tries or the hire of another
 * player, whose power strengthens the player's own side. The daily Helping counters limit the
 * hires and set their price.
 */
#include <algorithm>

#include "server/Battle.h"
#include "server/Command.h"
#include "server/Modes.h"
#include "server/Profile.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"
#include "src/enum/Unlock.h"

namespace server {

namespace {

constexpr int mode = ClintEnum::korvan;
constexpr char stages[] = "strongestKorvanStage";

// How far a player has come. Stages are fought in the table's order.
struct Siege {
    std::size_t cleared = 0;
    // Indexed by the enemy's place in the side, so a side may have no more than six places and
    // must keep its order between fights.
    std::array<double, 6> wounds{};  // of the present stage's enemies
};

struct Helping {
    std::int64_t fightsHelped = 0;  // this player's, by others
    std::int64_t timesHired = 0;
};

// Absent after the last one.
Value stageOf(Player& player) {
    const std::size_t cleared = player.state<Siege>().cleared;
    return cleared < player.tables()[stages].size() ? player.tables()[stages].at(cleared) : Value();
}

// Tough enough to last for several fights.
Side enemiesOf(Player& player) {
    Side side = armyOf(player.world(), stageOf(player));
    for (std::size_t place = 0; place < side.size(); ++place) {
        // The stored wounds are measured against the enlarged hit points. An enemy of 1000 enters
        // with 40000, and a stored wound of 10000 is a quarter of that. Changing the factor would
        // shift the progress of stages under way.
        side[place].hp *= 40;
        side[place].wounds = player.state<Siege>().wounds[place];
    }
    return side;
}

Record infoBlock(Player& player) {
    Record lineup;
    int slot = 0;
    for (const Fighter& enemy : enemiesOf(player)) {
        const std::string key = std::to_string(++slot);
        // A place without a card is left out but still uses up its number, so a lone enemy in the
        // third place is sent as "3" and "max3".
        if (enemy.card > 0) lineup.set(key, std::max(enemy.hpLeft(), 0.0)).set("max" + key, enemy.hp);
    }
    const ModeDay& day = modeToday(player, mode);
    const std::int64_t helped = player.today<Helping>().fightsHelped;
    // Every fight raises the day's count and hired ones raise fightsHelped too, so the difference
    // below is the fights paid for with tries: 7 fights with 2 hires give 5.
    return {{"residual_times", triesLeft(player, mode)},
            {"fightCtMax", day.count - helped},
            {"buy_times", day.bought},
            {"waiyuan_times", helped},
            {"stage_id", stageOf(player)["id"].integer()},
            {"total_damage", day.score},
            {"current_lineup", mapBlock(lineup).toJson()},
            {"times_award", day.claimed.text()}};
}

bool takesPart(const Player& player) {
    return player.level >= player.tables().unlockLevel(Unlock::korvan);
}

void getKorvanInfos(Call& call) {
    require(takesPart(call.player), "role_common_level");
    call.reply = infoBlock(call.player);
}

void getWaiyuanList(Call& call) {
    std::vector<Value> rows;
    for (Player* player : call.world.players(allServers)) {
        if (takesPart(*player))
            rows.push_back(summaryOf(*player).set("invited_num", player->today<Helping>().timesHired));
    }
    call.reply.set("waiyuanList", Value::list(rows));
}

// Pays the helper that the request names, and gives his team's power.
double hireHelper(Call& call) {
    Player& helper = call.world.player(call.text("wyID"), call.digits("wyServer"));
    require(&helper != &call.player, badRequest);
    // Counting before comparing makes the limit inclusive: with a limit of 3 the third hire passes
    // and the fourth is refused.
    require(++call.player.today<Helping>().fightsHelped <=
                call.world.tables.systemNumber(SystemRow::korvanHelperFights),
            "activeTurnTable_NumNotEnough");
    // The price rises with the helper's hires of the day, by whichever player, this one included.
    // With a step of 50 and three earlier hires it is 200.
    call.player.spend(ClintEnum::diamond, call.world.tables.systemNumber(SystemRow::korvanHelperPriceStep) *
                                              ++helper.today<Helping>().timesHired);
    return powerOf(sideOf(helper));
}

// A helper lends the player's own team his strength.
Record fightStage(Call& call) {
    Player& player = call.player;
    const Value stage = stageOf(player);
    // The stage is kept from before the fight, so the reward at the end belongs to the stage just
    // won and not to the next.
    require(stage["id"].sameId(call.number("fbid")), badRequest);
    Side mine = sideOf(player);
    if (call.number("wy") == 1)
        mine = scaled(mine, 1 + hireHelper(call) / std::max(powerOf(mine), 1.0));
    else
        useTry(player, mode);

    Outcome outcome = fightBattle(call.world, mine, enemiesOf(player), 5);
    ModeDay& day = modeToday(player, mode);
    ++day.count;
    day.score += outcome.damage;
    Siege& siege = player.state<Siege>();
    // Saved before the result is looked at, because a lost fight must still leave its damage for
    // the next one.
    std::ranges::transform(outcome.enemies, siege.wounds.begin(), &Fighter::wounds);
    if (!outcome.won) return outcome.report;
    // Assigning a whole new Siege also sets the wounds to zero, as the next stage has fresh
    // enemies.
    siege = {.cleared = siege.cleared + 1};
    return outcome.report.set("nAward", grant(player, itemRewards(stage["normalDrop"])));
}

void snapshot(Call& call) {
    call.reply.set("korva", infoBlock(call.player));
}

// The veteran stands in the middle of a stage.
void settle(World& world) {
    Player& veteran = world.veteran();
    Siege& siege = veteran.state<Siege>();
    siege.cleared = 7;
    // The cleared count must be set first, since enemiesOf uses it to choose the stage. Wounds
    // equal to the full hit points mean that the first enemy has fallen.
    siege.wounds[0] = enemiesOf(veteran)[0].hp;
}

// The strongest are in demand.
void spendDay(Player& resident) {
    // Gives 0 to 4 hires: level 73 gives 7, and 7 % 5 is 2.
    resident.today<Helping>().timesHired = resident.level / 10 % 5;
}

constexpr Command commands[] = {{"getKorvanInfos", getKorvanInfos}, {"getWaiyuanList", getWaiyuanList}};
constexpr FightType fights[] = {{mode, fightStage}};

}  // namespace

extern const Feature korvanFeature{
    .commands = commands, .snapshot = snapshot, .fights = fights, .settle = settle, .spendDay = spendDay};

}  // namespace server
