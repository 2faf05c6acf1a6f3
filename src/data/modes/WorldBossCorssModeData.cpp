/*
 * Supplies the act names, reward table and unlock key that make the shared base serve the second
 * world boss, and registers it for the worldCross block.
 */
#include "src/data/modes/WorldBossCorssModeData.h"

#include "src/enum/Unlock.h"

WorldBossCorssModeData worldBossCorssModeData;

WorldBossCorssModeData::WorldBossCorssModeData()
    : WorldBossModeData(Names{"getWorldCrossInfos", "buyWorldCrossFightTimes", "getWorldCrossTimesAward",
                              "oneKeyWorldCrossTimesAward", "worldScoreCross", Unlock::crossWorldBoss}) {}

void WorldBossCorssModeData::join() {
    joinBoss("WorldBossCorssModeData", worldBossCorssModeData, "worldCross");
}
