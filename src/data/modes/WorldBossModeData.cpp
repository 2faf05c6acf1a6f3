/*
 * Keeps a world boss's fights, damage, attempts and claimed reward tiers in step with the server.
 * joinBoss registers a model under the act names held in its Names, so one set of handlers serves
 * both bosses. Info replies and the snapshot block both end in initData, while purchase and claim
 * replies touch just their own fields. showsBadge reads the outcome.
 */
#include "src/data/modes/WorldBossModeData.h"

#include "src/common/EventA3.h"
#include "src/data/ModelRegistry.h"
#include "src/data/OpenFeatures.h"
#include "src/enum/Unlock.h"

WorldBossModeData worldBossModeData;

WorldBossModeData::WorldBossModeData()
    : names{"getWorldInfos",         "buyWorldFightTimes", "getWorldTimesAward",
            "onekeyWorldTimesAward", "worldScore",         Unlock::worldBoss} {}

void WorldBossModeData::join() {
    joinBoss("WorldBossModeData", worldBossModeData, "worldBoss");
}

void WorldBossModeData::joinBoss(const char* name, WorldBossModeData& boss, const char* block) {
    using Boss = WorldBossModeData;
    models.add(name, boss)
        .reply(boss.names.infoAct, &Boss::initData)
        .reply(boss.names.buyAct,
               [](Boss& model, const Value& reply) {
                   // The present count is the fallback, so a reply without one changes nothing.
                   model.buy_times = toInt(reply["buy_times"], model.buy_times);
                   model.residualCt = toInt(reply["residual_times"], model.residualCt);
               })
        .reply(boss.names.claimAct,
               [](Boss& model, const Value& reply) { model.times_award.replace(reply["times_award"]); })
        .afterEach([](Boss&) {
            dataEvent.dispatchEventSync({eventAward, true});
        })
        .reply(boss.names.oneKeyAct,
               [](Boss& model, const Value& reply) {
                   const Value claimed = reply["times_award"];
                   model.times_award.replace(claimed);
                   // An empty text in place of the tiers means that nothing was claimed, so the
                   // event is left out.
                   const bool nothingClaimed = claimed.isText() && claimed.empty();
                   if (!nothingClaimed) dataEvent.dispatchEventSync({eventOneKeyAward, true});
               })
        .snapshot(block, [](Boss& model, const Value& info) {
            // The block may leave out what has not happened today.
            model.fightCt = model.buy_times = 0;
            // These resets must come before initData, which falls back on the present values: a
            // damage of 5000 from yesterday would otherwise survive a block without total_damage.
            model.fightHitNumber = 0;
            model.initData(info);
        });
}

void WorldBossModeData::initData(const Value& info) {
    fightCt = toInt(info["fightCtMax"], fightCt);
    fightHitNumber = info["total_damage"].integer(fightHitNumber);
    // Unlike the counts around them, bossId and residualCt have no fallback, so their old values
    // do not outlive a block that omits them.
    bossId = info["bossId"].integer();
    residualCt = toInt(info["residual_times"]);
    buy_times = toInt(info["buy_times"], buy_times);
    times_award.replace(info["times_award"]);
}

bool WorldBossModeData::showsBadge() const {
    return isFeatureOpen(names.unlockKey) && isRedForAward();
}
