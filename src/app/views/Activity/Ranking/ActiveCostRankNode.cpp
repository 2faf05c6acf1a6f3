/*
 * Fills the shared ranking pop-up from rankArr, whereas the leaders in ActiveCostRankView come
 * from rankList; the score line gives the amount a player has spent.
 */
#include "src/app/views/Activity/Ranking/ActiveCostRankNode.h"

#include "src/app/views/Activity/Ranking/RankingRows.h"
#include "src/data/activity/ActiveCostRankModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ActivityText.h"

ActiveCostRankNode::ActiveCostRankNode() {
    addRankingPopUp(this, activeCostRankModeData.rankArr, [](const ActivityRank& player) {
        return RankLines{.name = {}, .score = captionOf(Text::spent) + Value(player.score).text()};
    });
}
