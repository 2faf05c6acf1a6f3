/*
 * Hands the six view classes of the challenge screens, the hub and the windows for rankings,
 * rewards, servers and shop, to `registerViews` in one call.
 */
#include "src/app/views/Challenge/ArenaRankNode.h"
#include "src/app/views/Challenge/ChallengeRankNode.h"
#include "src/app/views/Challenge/ChallengeReward.h"
#include "src/app/views/Challenge/ChallengeServerInfoNode.h"
#include "src/app/views/Challenge/ChallengeShopNode.h"
#include "src/app/views/Challenge/ChallengeView.h"

void registerChallengeViews() {
    registerViews<ChallengeView, ChallengeReward, ChallengeShopNode, ArenaRankNode, ChallengeRankNode,
                  ChallengeServerInfoNode>();
}
