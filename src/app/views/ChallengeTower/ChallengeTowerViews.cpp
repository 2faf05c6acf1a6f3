/*
 * Registers the tower's five views in one call; a new view needs its header above and its place in
 * the list below.
 */
#include "src/app/views/ChallengeTower/ChallengeChooseNode.h"
#include "src/app/views/ChallengeTower/ChallengeTowerBox.h"
#include "src/app/views/ChallengeTower/ChallengeTowerBuff.h"
#include "src/app/views/ChallengeTower/ChallengeTowerSaodang.h"
#include "src/app/views/ChallengeTower/ChallengeTowerView.h"

void registerChallengeTowerViews() {
    registerViews<ChallengeTowerView, ChallengeChooseNode, ChallengeTowerBox, ChallengeTowerBuff,
                  ChallengeTowerSaodang>();
}
