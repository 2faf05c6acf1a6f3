#include <algorithm>

#include "server/Battle.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

// A normal or an elite stage. Only a win costs energy.
Record fightStage(Call& call) {
    Player& player = call.player;
    const Value stage = call.row("pveStage", call.id("fbid"));
    const bool elite = stage["type"].integer() == ClintEnum::fightHard;
    std::int64_t& reached = elite ? player.eliteStage : player.normalStage;
    require(stage["type"].integer() == call.id("fightType") && stage["front"].integer() <= reached,
            badRequest);
    require(player.energy >= stage["cost"].integer(), "tilibuzu");

    Outcome outcome = fightBattle(call.world, sideOf(player), stageSide(call.world, stage));
    if (!outcome.won) return outcome.report;
    outcome.report.set("isFirst", stage["id"].integer() > reached)
        .set("star", outcome.stars())
        .set("gainExp", stage["exp"])
        .set("gainGold", stage["silver"])
        .set("nAward", grant(player, itemRewards(stage["normalDrop"])));
    player.spend(ClintEnum::energy, stage["cost"].integer());
    player.gain(ClintEnum::item, ClintEnum::exp, stage["exp"].integer());
    player.gain(ClintEnum::item, ClintEnum::gold, stage["silver"].integer());
    reached = std::max(reached, stage["id"].integer());
    countDeed(player, elite ? Deed::eliteStage : Deed::stage);
    return outcome.report;
}

void snapshot(Call& call) {
    call.reply.set("rB", Record{{"normal", "[]"}, {"hard", "[]"}})
        .set("fE", Value::list({}))
        .set("fightActivity", Record{{"fightActivity", Value::list({})}});
}

constexpr FightType fights[] = {{ClintEnum::fightNormal, fightStage}, {ClintEnum::fightHard, fightStage}};

}  // namespace

extern const Feature campaignFeature{.snapshot = snapshot, .fights = fights};

}  // namespace server
