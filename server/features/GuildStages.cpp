/*
 * Runs the boss fights that the members of a guild share. The stage and the boss's wounds belong
 * to the guild, while tries, score and fetched rewards belong to each player. A hunt builds the
 * boss from the guild's state, fights it, writes the wounds back and moves the guild on after a
 * win. The reward of a felled boss is not paid then: each member fetches it with
 * getDuplicateAward.
 */
#include "server/Battle.h"
#include "server/Command.h"
#include "server/Modes.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

constexpr int mode = ClintEnum::familyStage;
constexpr std::int64_t firstStage = 10000001;
constexpr int rounds = 5;

// Of a guild: how much of its present boss's health is gone, from 0 to 1.
struct Hunt {
    // A share and not points, so that bossOf can apply it to whatever health the boss is built
    // with.
    double wounded = 0;
};

// Of a player: the stages whose reward he has had.
struct Spoils {
    Tiers claimed;
};

Record attemptsOf(Player& player) {
    return {{"challengeNum", triesLeft(player, mode)}, {"buyTime", modeToday(player, mode).bought}};
}

Value infoOf(Player& player) {
    const ModeDay& day = modeToday(player, mode);
    return asStored(attemptsOf(player)
                        .set("fightNum", day.count)
                        .set("roleFamilyGuanQia", ownGuild(player).stage)
                        .set("times_award", day.claimed.text())
                        .set("finish_award", player.state<Spoils>().claimed.text()));
}

void getFamilyCopyInfo(Call& call) {
    Guild& guild = ownGuild(call.player);
    // bossHp carries the health that is gone, not what is left, cut to a whole percent: 0.257 is
    // sent as 25.
    call.reply.set("FamilyCopyInfo", infoOf(call.player))
        .set("bossHp", static_cast<int>(guild.state<Hunt>().wounded * 100))
        .set("pass", guild.stageCleared ? 1 : 0);
}

void buyFightTimes(Call& call) {
    // Called for its check alone, so that no try is bought without a guild.
    ownGuild(call.player);
    buyTry(call.player, mode);
    call.reply.set("BuyFamilyFightTimes", attemptsOf(call.player));
}

void getDuplicateAward(Call& call) {
    const Guild& guild = ownGuild(call.player);
    const std::int64_t stage = call.number("stageID");
    Tiers& claimed = call.player.state<Spoils>().claimed;
    // While the guild stands at 10000004, rewards go up to 10000003. Once that stage is cleared as
    // the last, its own reward is open too, since the stage number no longer rises.
    require(stage < guild.stage + (guild.stageCleared ? 1 : 0), badRequest);
    require(!claimed.has(stage), "kCopyScene_BoxDup");
    call.player.gainAll(itemRewards(call.row("familyStage", stage)["passProp"]));
    claimed.mark(stage);
    call.reply.set("finish_award", claimed.text());
}

// The boss as the other members have left it.
Side bossOf(World& world, Guild& guild) {
    // Stage 10000003 is number 3, which gives 60000 * 9 = 540000 and 600 * 3 = 1800 below.
    const auto number = static_cast<double>(guild.stage - firstStage + 1);
    const std::int64_t look = world.tables["familyStage"].find(guild.stage)["avatarSkin"].integer();
    Side side = bossSide(world, look / 100, 60000 * number * number, 600 * number);
    for (Fighter& boss : side) boss.wounds = boss.hp * guild.state<Hunt>().wounded;
    return side;
}

void moveOn(World& world, Guild& guild) {
    // No row for the next stage means that this was the last: the number then stays and the wounds
    // stand at 1. Otherwise the next boss starts unhurt.
    guild.stageCleared = world.tables["familyStage"].find(guild.stage + 1).isAbsent();
    guild.state<Hunt>().wounded = guild.stageCleared ? 1 : 0;
    if (!guild.stageCleared) ++guild.stage;
}

Record hunt(Call& call) {
    Guild& guild = ownGuild(call.player);
    require(!guild.stageCleared, "TheFamilyCopySuccess");
    // This test comes before useTry, so a member who is late does not lose a try.
    if (call.number("fbid") != guild.stage) {
        // Another member has felled that boss meanwhile.
        call.reply.set("TheFamilyCopySuccess", 1);
        return {};
    }
    useTry(call.player, mode);
    Outcome outcome = fightBattle(call.world, sideOf(call.player), bossOf(call.world, guild), rounds);
    ModeDay& day = modeToday(call.player, mode);
    ++day.count;
    day.score += outcome.damage;
    for (const Fighter& boss : outcome.enemies) {
        // The share is replaced and not added to, because the boss entered the fight with the
        // earlier wounds already on him.
        if (boss.card > 0) guild.state<Hunt>().wounded = boss.wounds / boss.hp;
    }
    // Worked out before moveOn raises the stage: 10000003 pays 20 + 5 * 2 = 30 coins, won or lost.
    const std::int64_t coins = 20 + 5 * (guild.stage - firstStage);
    if (outcome.won) moveOn(call.world, guild);
    const Value pay = Value::list({Value::list({ClintEnum::item, ClintEnum::familyCoin, coins})});
    return outcome.report.set("nAward", grant(call.player, pay));
}

void snapshot(Call& call) {
    // infoOf needs a guild, so a player without one gets no block at all.
    if (guildOf(call.player)) call.reply.set("familyStage", Record{{"FamilyCopyInfo", infoOf(call.player)}});
}

// The veteran has yet to fetch the reward of the last boss that fell.
void settle(World& world) {
    for (auto& [id, guild] : world.guilds()) guild.state<Hunt>().wounded = 0.35;
    // With the guild at 10000005, stages 10000001 to 10000003 are marked and 10000004 is left to
    // fetch.
    for (std::int64_t stage = firstStage; stage < ownGuild(world.veteran()).stage - 1; ++stage)
        world.veteran().state<Spoils>().claimed.mark(stage);
}

void spendDay(Player& resident) {
    // Residents fight no battle here: their score is made from their power and a random factor,
    // and the boss keeps his health.
    if (guildOf(resident))
        modeToday(resident, mode).score = resident.power() * resident.world().random.integer(1, 3);
}

constexpr Command commands[] = {{"getFamilyCopyInfo", getFamilyCopyInfo},
                                {"BuyFamilyFightTimes", buyFightTimes},
                                {"getDuplicateAward", getDuplicateAward}};
constexpr FightType fights[] = {{mode, hunt}};

}  // namespace

extern const Feature guildStagesFeature{
    .commands = commands, .snapshot = snapshot, .fights = fights, .settle = settle, .spendDay = spendDay};

}  // namespace server
