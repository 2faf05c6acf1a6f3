#pragma once

#include "src/data/modes/WorldBossModeData.h"

// The world boss that a group of servers shares.
struct WorldBossCorssModeData : WorldBossModeData {
    WorldBossCorssModeData();

    static void join();
};

extern WorldBossCorssModeData worldBossCorssModeData;
