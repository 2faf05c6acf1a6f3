/*
 * Registers the three views of the planet plunder in one call.
 */
#include "src/app/views/StarWar/StarWarCellInfo.h"
#include "src/app/views/StarWar/StarWarRankNode.h"
#include "src/app/views/StarWar/StarWarView.h"

void registerStarWarViews() {
    registerViews<StarWarView, StarWarCellInfo, StarWarRankNode>();
}
