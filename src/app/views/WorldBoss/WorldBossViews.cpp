/*
 * Registers both world boss screens in one call to registerViews.
 */
#include "src/app/views/WorldBoss/WorldBossCorssView.h"
#include "src/app/views/WorldBoss/WorldBossView.h"

void registerWorldBossViews() {
    registerViews<WorldBossView, WorldBossCorssView>();
}
