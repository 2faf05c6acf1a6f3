/*
 * Registers RankView, the only view of its group.
 */
#include "src/app/views/Rank/RankView.h"

void registerRankViews() {
    registerViews<RankView>();
}
