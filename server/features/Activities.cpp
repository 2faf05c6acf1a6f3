/*
 * Fills the snapshot with fixed blocks for four activities, the same for every player: an unfunded
 * fund, no energy awards, and login and cost closed.
 */
#include "server/Command.h"

namespace server {

namespace {

void snapshot(Call& call) {
    const Record closed{{"code", "activeNotOpen"}};
    call.reply.set("activeFund", Record{{"isFunded", false}, {"fundAwardList", Value::list({})}})
        .set("activeGetEnergy", Record{{"activeGetEnergyInfo", Record{{"dayAward", Value::list({})}}}})
        .set("activeLogin", closed)
        .set("activeCost", closed);
}

}  // namespace

extern const Feature activitiesFeature{.snapshot = snapshot};

}  // namespace server
