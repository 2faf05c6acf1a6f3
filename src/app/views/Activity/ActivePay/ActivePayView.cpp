/*
 * Shows the three recharge ladders on tabs, each tab with a red dot. Pages and dots both read
 * activePayModeData by tab number, so captions, pages and dots have to keep the order of
 * PayLadders::Tab.
 */
#include "src/app/views/Activity/ActivePay/ActivePayView.h"

#include "engine/scene/TouchPanel.h"
#include "src/app/views/Activity/ActivePay/PayTabs.h"
#include "src/app/views/Activity/LadderPage.h"
#include "src/app/widgets/RedDotNode.h"
#include "src/data/activity/ActivePayModeData.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"

// The day is named only on the by-day tab and only in Chinese, and English gets the smaller font.
// The claim callback needs the tab as well as the id, because markClaimed() looks for the tier
// within one ladder.
class ActivePayCellNode : public LadderRow {
public:
    ActivePayCellNode(const LadderTier& tier, PayLadders::Tab tab)
        : LadderRow(tier,
                    {.count = RewardCount::OnItemsAndEquipment,
                     .captionWidth = 320,
                     .fontSize = LuaUtil::language == "en" ? 17.0f : 20.0f,
                     .badgeFolder = "res/common/uiPublicText/" + LuaUtil::language + "/",
                     .namesDay = tab == PayLadders::Day && LuaUtil::language == "cn"},
                    {"activePayAward",
                     {{"activeId", activePayModeData.curActivePayId}, {"activePayId", tier.id}},
                     [tab, id = tier.id] { activePayModeData.markClaimed(tab, id); }}) {}
};

class ActivePayNode : public LadderPage<ActivePayCellNode> {
public:
    explicit ActivePayNode(int tab)
        : LadderPage(activePayModeData.activeConfig, activePayModeData.activeConfig.description(tab),
                     activePayModeData.getNodeData(tab), static_cast<PayLadders::Tab>(tab)) {}
};

namespace {

// The dot holds a condition and not a result, so the state of the tab is read whenever the
// condition is called.
struct ActivePayTabRed : RedDotNode {
    explicit ActivePayTabRed(PayLadders::Tab tab)
        : RedDotNode([tab] { return activePayModeData.getActivePayTabRed(tab); }) {}
};

}  // namespace

ActivePayView::ActivePayView() {
    addBackground(this, "main_bgActivePay.png");
    addHost(this, "activePay1", {350, 690}, 0.5f);
    addHost(this, "activePay2", {530, 640}, 0.7f);
    addListPanel(this, LadderRow::listHeight);
    TabCtrl* tabs = addTabPages(
        this, firstTabPlace(LadderRow::listHeight), payTabCaptions(),
        [](int tab) { return std::make_unique<ActivePayNode>(tab); }, payTabPitch);
    // The tab value serves as the index into tabAry(), and order 2 is the dot's place among the
    // children of the panel.
    for (PayLadders::Tab tab : {PayLadders::Add, PayLadders::Once, PayLadders::Day})
        tabs->tabAry()[tab].panel->addAt<ActivePayTabRed>(2, tab)->putOnCorner();
}
