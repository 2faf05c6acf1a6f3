/*
 * Puts one text into a label, chosen by the outcome that the battle manager holds and not by the
 * result passed in. Without an outcome, or with one that is neither win nor loss, the label is
 * emptied.
 */
#include "src/earlier/screens/battle/ExpeditionPanel.h"

#include "src/earlier/managers/ExpeditionManager.h"
#include "src/earlier/outside/BattleManager.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void ExpeditionPanel::init() {
    condition_ = lazy::outlinedLabel(node, "lblCondition");
}

void ExpeditionPanel::setData(const BattleResultData&) {
    const std::optional<BattleOutcome> outcome = g_battleManager->getBattleResult();
    std::string text;
    if (outcome == BattleOutcome::Won) text = g_expeditionManager->getLastBarrierWinDescription();
    if (outcome == BattleOutcome::Lost) text = g_expeditionManager->getCurrentBarrierLoseDescription();
    condition_->setText(text);
}

}  // namespace earlier
