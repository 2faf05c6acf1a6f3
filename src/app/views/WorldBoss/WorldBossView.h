#pragma once

#include "src/app/views/WorldBoss/BossScreen.h"

// The boss that the players of one server hunt today. Its screen also leads to the seal summon.
class WorldBossView : public BossScreen {
public:
    WorldBossView();
};
