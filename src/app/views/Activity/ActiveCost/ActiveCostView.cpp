/*
 * Shows the spend rewards as a single ladder, built from activeCostModeData. The ladder is never
 * updated in place: showLadder() builds a new one, at first and after each answer to
 * getActiveCostInfos.
 */
#include "src/app/views/Activity/ActiveCost/ActiveCostView.h"

#include "src/app/views/Activity/LadderPage.h"
#include "src/data/activity/ActiveCostModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ActivityText.h"

// The claim names both the activity and the tier, and comes with a callback that marks this tier
// as claimed in activeCostModeData.
class ActiveCostCellNode : public LadderRow {
public:
    explicit ActiveCostCellNode(const LadderTier& tier)
        : LadderRow(tier, {},
                    {"activeCostAward",
                     {{"activeId", activeCostModeData.curActiveCostId}, {"activeCostId", tier.id}},
                     [id = tier.id] { activeCostModeData.markClaimed(id); }}) {}
};

class ActiveCostNode : public LadderPage<ActiveCostCellNode> {
public:
    ActiveCostNode()
        : LadderPage(activeCostModeData.activeConfig, activeCostModeData.activeConfig.description(),
                     activeCostModeData.getNodeData(0)) {}
};

ActiveCostView::ActiveCostView() {
    addBackground(this, "main_bgActiveCost.png");
    addHost(this, "activeCost", {520, 640}, 0.7f);
    addListPanel(this, LadderRow::listHeight);
    addTabs(this, firstTabPlace(LadderRow::listHeight), {text(Text::spent)}, [](int) { return true; });
    showLadder();
    askOnReturn(this, "getActiveCostInfos", {{"activeId", 0}}, [this] { showLadder(); });
}

void ActiveCostView::showLadder() {
    // The new ladder is stored before it is handed the old one to replace. On the first call the
    // old one is null.
    ActiveCostNode* old = std::exchange(ladder_, add<ActiveCostNode>());
    ladder_->replace(old);
}
