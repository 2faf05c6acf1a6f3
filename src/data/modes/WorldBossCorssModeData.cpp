#include "src/data/modes/WorldBossCorssModeData.h"

#include "src/data/ModelRegistry.h"

WorldBossCorssModeData worldBossCorssModeData;

WorldBossCorssModeData::WorldBossCorssModeData()
    : WorldBossModeData(Names{"getWorldCrossInfos", "buyWorldCrossFightTimes", "getWorldCrossTimesAward",
                              "oneKeyWorldCrossTimesAward", "worldScoreCross", "worldBossCross"}) {}

void WorldBossCorssModeData::join() {
    models.add("WorldBossCorssModeData", worldBossCorssModeData)
        .snapshot("worldCross", &WorldBossModeData::initData);
}
