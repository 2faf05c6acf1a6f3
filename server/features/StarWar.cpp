#include "server/Command.h"
#include "server/Modes.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

void snapshot(Call& call) {
    const ModeDay& day = modeToday(call.player, ClintEnum::starWar);
    call.reply.set("starWar", Record{{"pillagingList", Value::list({})},
                                     {"residual_times", triesLeft(call.player, ClintEnum::starWar)},
                                     {"fight_times", day.count},
                                     {"times_award", day.claimed.text()}});
}

}  // namespace

extern const Feature starWarFeature{.snapshot = snapshot};

}  // namespace server
