#pragma once

#include "src/app/views/WorldBoss/BossScreen.h"

// The bosses that a group of servers hunts. All four are on show; the server says which is fought.
class WorldBossCorssView : public BossScreen {
public:
    WorldBossCorssView();
};
