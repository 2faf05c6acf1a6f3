#include "server/Command.h"
#include "server/Modes.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

constexpr int mode = ClintEnum::zhanyi;

void snapshot(Call& call) {
    const ModeDay& day = modeToday(call.player, mode);
    call.reply.set("warfare", Record{{"maxWarfareId", modeBest(call.player, mode).stage},
                                     {"residual_times", triesLeft(call.player, mode)},
                                     {"passRanking", 0},
                                     {"times_award", day.claimed.list()},
                                     {"fight_times", day.count}});
}

// Everybody is a few stages short of what his level opens.
void settle(World& world) {
    for (Player* player : world.players(allServers)) {
        for (const Value& stage : world.tables["warfareStage"]) {
            if (stage["openLv"].integer() > player->level - 4) break;
            modeBest(*player, mode) = {.stage = stage["id"].integer(),
                                       .time = world.now() - player->level * hour};
        }
    }
}

}  // namespace

extern const Feature warfareFeature{.snapshot = snapshot, .settle = settle};

}  // namespace server
