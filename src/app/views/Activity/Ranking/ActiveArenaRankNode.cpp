/*
 * Fills the shared ranking pop-up from activeArenaModeData, with a player's power as the score
 * line in a colour chosen by that power; addRankedPlayer() sets the name left empty here.
 */
#include "src/app/views/Activity/Ranking/ActiveArenaRankNode.h"

#include "src/app/views/Activity/Ranking/RankingRows.h"
#include "src/data/activity/ActiveArenaModeData.h"
#include "src/display/Kit.h"

ActiveArenaRankNode::ActiveArenaRankNode() {
    addRankingPopUp(this, activeArenaModeData.rankList, [](const ActivityRank& player) {
        return RankLines{.name = {},
                         .score = powerText(player.score),
                         .scoreColor = LuaUtil::getColorByFightPoint(player.score)};
    });
}
