#include "server/Battle.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Modes.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

Record infoBlock(Player& player, int mode) {
    const ModeDay& day = modeToday(player, mode);
    const std::int64_t rank = Ladder::of(player, mode).rankOf(player);
    return {{"ranking", rank > 0 ? Value(rank) : Value()},
            {"residual_times", triesLeft(player, mode)},
            {"fightCtMax", day.count},
            {"times_award", day.claimed.text()},
            {"mobai_award", ""}};
}

// The client asks for this block by itself when the player reaches the arena's level.
void getArenaInfos(Call& call) {
    call.reply = infoBlock(call.player, ClintEnum::jingjichang);
}

// Against whoever holds a rank, in either arena.
Record fightForRank(Call& call) {
    Player& player = call.player;
    const int mode = static_cast<int>(call.id("fightType"));
    Ladder& ladder = Ladder::of(player, mode);
    const std::int64_t own = ladder.join(player);
    const std::int64_t rank = call.id("rank");
    const Ladder::Rung holder = ladder.at(rank);
    require(rank != own, badRequest);
    useTry(player, mode);
    ++modeToday(player, mode).count;
    countDeed(player, Deed::arena);

    const Side enemies = holder.robot.isAbsent() ? sideOf(call.world.player(holder.roleKey))
                                                 : armyOf(call.world, holder.robot);
    Outcome outcome = fightBattle(call.world, sideOf(player), enemies);
    if (outcome.won) ladder.climb(player, rank);
    return outcome.report.set("oldRank", own).set("newRank", ladder.rankOf(player));
}

void snapshot(Call& call) {
    call.reply.set("arena", infoBlock(call.player, ClintEnum::jingjichang))
        .set("arenaCross", infoBlock(call.player, ClintEnum::arenaCross));
}

constexpr Command commands[] = {{"getArenaInfos", getArenaInfos}};
constexpr FightType fights[] = {{ClintEnum::jingjichang, fightForRank},
                                {ClintEnum::arenaCross, fightForRank}};

}  // namespace

extern const Feature arenaFeature{.commands = commands, .snapshot = snapshot, .fights = fights};

}  // namespace server
