/*
 * Registers the three screens of the arena with one call to registerViews.
 */
#include "src/app/views/Arena/ArenaCrossView.h"
#include "src/app/views/Arena/ArenaReportNode.h"
#include "src/app/views/Arena/ArenaView.h"

void registerArenaViews() {
    registerViews<ArenaView, ArenaCrossView, ArenaReportNode>();
}
