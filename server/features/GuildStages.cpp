#include "server/Command.h"
#include "server/Modes.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

void morning(World& world) {
    for (Player* resident : world.residents()) {
        if (guildOf(*resident))
            modeToday(*resident, ClintEnum::familyStage).score =
                resident->power() * world.random.integer(1, 3);
    }
}

}  // namespace

extern const Feature guildStagesFeature{.morning = morning};

}  // namespace server
