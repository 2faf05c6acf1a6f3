#include "server/Command.h"
#include "server/Modes.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

void snapshot(Call& call) {
    const ModeDay& day = modeToday(call.player, ClintEnum::korvan);
    call.reply.set("korva", Record{{"residual_times", triesLeft(call.player, ClintEnum::korvan)},
                                   {"fightCtMax", day.count},
                                   {"buy_times", day.bought},
                                   {"waiyuan_times", 0},
                                   {"stage_id", 0},
                                   {"total_damage", day.score},
                                   {"current_lineup", "[]"},
                                   {"times_award", day.claimed.text()}});
}

}  // namespace

extern const Feature korvanFeature{.snapshot = snapshot};

}  // namespace server
