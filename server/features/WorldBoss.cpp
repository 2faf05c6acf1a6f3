#include "server/Command.h"
#include "server/Modes.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

Value infoBlock(Call& call, int mode, const char* bosses) {
    const ModeDay& day = modeToday(call.player, mode);
    const Table& rows = call.world.tables[bosses];
    return Record{{"fightCtMax", day.count},
                  {"total_damage", std::to_string(day.score)},
                  {"bossId", rows.empty() ? 1 : rows.at(0)["id"].integer()},
                  {"residual_times", triesLeft(call.player, mode)},
                  {"buy_times", day.bought},
                  {"times_award", day.claimed.text()}};
}

void snapshot(Call& call) {
    call.reply.set("worldBoss", infoBlock(call, ClintEnum::worldBoss, "worldBoss"))
        .set("worldCross", infoBlock(call, ClintEnum::worldBossCross, "worldBossCross"));
}

void morning(World& world) {
    for (const auto& [mode, feature] :
         {std::pair(ClintEnum::worldBoss, "worldBoss"), {ClintEnum::worldBossCross, "worldBossCross"}}) {
        for (Player* resident : world.residents()) {
            if (resident->level >= world.tables.unlockLevel(feature))
                modeToday(*resident, mode).score = resident->power() * world.random.integer(150, 400) / 100;
        }
    }
}

}  // namespace

extern const Feature worldBossFeature{.snapshot = snapshot, .morning = morning};

}  // namespace server
