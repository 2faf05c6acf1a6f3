/*
 * Registers the four views of the camp match in a single call, with each class as a template
 * argument.
 */
#include "src/app/views/MatchBattle/MatchBattleCampNode.h"
#include "src/app/views/MatchBattle/MatchBattleChooseCampNode.h"
#include "src/app/views/MatchBattle/MatchBattlePreChampion.h"
#include "src/app/views/MatchBattle/MatchBattleView.h"

void registerMatchBattleViews() {
    registerViews<MatchBattleChooseCampNode, MatchBattleCampNode, MatchBattleView, MatchBattlePreChampion>();
}
