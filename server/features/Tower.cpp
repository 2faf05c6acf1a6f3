#include "server/Command.h"
#include "server/Modes.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

constexpr int mode = ClintEnum::challengTown;

void snapshot(Call& call) {
    const ModeBest& best = modeBest(call.player, mode);
    const ModeDay& day = modeToday(call.player, mode);
    const Record daily{
        {"times_award", day.claimed.text()}, {"layer", 1}, {"star", 0}, {"death", 0}, {"revive_num", 0},
        {"getbox_num", day.count},           {"buff", ""}};
    call.reply.set(
        "roleTower",
        Record{{"towerInfo", asStored(Record{{"star_max", best.stars}, {"layer_max", best.stage}})},
               {"starMaxLayer", 0},
               {"towerDaily", daily},
               {"towerDailyBox", Record{{"openbox", 0}}}});
}

void settle(World& world) {
    for (Player* player : world.players(allServers)) {
        if (player->level < world.tables.unlockLevel("tower")) continue;
        const std::int64_t floor = player->level * 2 / 3;
        modeBest(*player, mode) = {floor, floor * 3 + world.random.integer(0, 9), world.now()};
    }
}

}  // namespace

extern const Feature towerFeature{.snapshot = snapshot, .settle = settle};

}  // namespace server
