#include "src/data/modes/WorldBossCorssModeData.h"

WorldBossCorssModeData worldBossCorssModeData;

WorldBossCorssModeData::WorldBossCorssModeData()
    : WorldBossModeData(Names{"getWorldCrossInfos", "buyWorldCrossFightTimes", "getWorldCrossTimesAward",
                              "oneKeyWorldCrossTimesAward", "worldScoreCross", "worldBossCross"}) {}

void WorldBossCorssModeData::join() {
    joinBoss("WorldBossCorssModeData", worldBossCorssModeData, "worldCross");
}
