#include "src/data/modes/WorldBossModeData.h"

#include "src/common/EventA3.h"
#include "src/data/Columns.h"
#include "src/data/ModelRegistry.h"

WorldBossModeData worldBossModeData;

WorldBossModeData::WorldBossModeData()
    : names{"getWorldInfos",         "buyWorldFightTimes", "getWorldTimesAward",
            "onekeyWorldTimesAward", "worldScore",         "worldBoss"} {}

void WorldBossModeData::join() {
    models.add("WorldBossModeData", worldBossModeData).snapshot("worldBoss", &WorldBossModeData::initData);
}

void WorldBossModeData::parstServer(const Value& reply) {
    std::string_view act = reply["mod"].view();
    Value claimed = reply["times_award"];
    if (act == names.oneKeyAct) {
        times_award.replace(claimed);
        bool nothingClaimed = claimed.isText() && claimed.empty();
        if (!nothingClaimed) dataEvent.dispatchEventSync({eventOneKeyAward, true});
        return;
    }
    if (act == names.infoAct) {
        initData(reply);
    } else if (act == names.buyAct) {
        buy_times = toInt(reply["buy_times"], buy_times);
        residualCt = toInt(reply["residual_times"], residualCt);
    } else if (act == names.claimAct) {
        times_award.replace(claimed);
    }
    dataEvent.dispatchEventSync({eventAward, true});
}

void WorldBossModeData::initData(const Value& info) {
    fightCt = toInt(info["fightCtMax"], fightCt);
    fightHitNumber = info["total_damage"].integer(fightHitNumber);
    bossId = info["bossId"].integer();
    residualCt = toInt(info["residual_times"]);
    buy_times = toInt(info["buy_times"], buy_times);
    times_award.replace(info["times_award"]);
}

bool WorldBossModeData::showsBadge() const {
    return isFeatureOpen(names.unlockKey) && isRedForAward();
}
