/*
 * Shows the recharge rewards in three tabs whose pages are made one by one. The first page is
 * built with the screen; each other page waits for an answer from the server and is then kept in
 * pages_, so that returning to its tab asks nothing.
 */
#include "src/app/views/Activity/ActivePay/ActivePayOpenServerView.h"

#include "src/app/views/Activity/ActivePay/PayTabs.h"
#include "src/app/views/Activity/LadderPage.h"
#include "src/data/activity/ActivePayOpenServerModeData.h"
#include "src/display/Kit.h"

// Rows name the day only on the by-day tab; the claim needs no more than the id of the tier.
class ActivePayOpenServerCellNode : public LadderRow {
public:
    ActivePayOpenServerCellNode(const LadderTier& tier, int tab)
        : LadderRow(tier, {.namesDay = tab == PayLadders::Day},
                    {"activePayOpenServerAward", {{"activePayOpenServerId", tier.id}}}) {}
};

class ActivePayOpenServerNode : public LadderPage<ActivePayOpenServerCellNode> {
public:
    ActivePayOpenServerNode(const PayLadders& ladders, int tab)
        : LadderPage(ladders.activeConfig, ladders.activeConfig.description(tab), ladders.getNodeData(tab),
                     tab) {}
};

ActivePayOpenServerView::ActivePayOpenServerView() {
    addBackdrop(this, activePayOpenServerModeData.activeConfig, {480, 380});
    addListPanel(this, LadderRow::listHeight);
    // This page exists before the tabs do, so choose() finds it and sends no request for the first
    // tab.
    addPage(PayLadders::Add);
    addTabs(
        this, firstTabPlace(LadderRow::listHeight), payTabCaptions(),
        [this](int tab) {
            choose(tab);
            return true;
        },
        payTabPitch);
}

void ActivePayOpenServerView::choose(int tab) {
    pages_.choose(tab);
    if (pages_.has(tab)) return;
    // The page is added only in the answer, since its constructor reads the tiers of the tab
    // straight away.
    request(this, "getCsvActivePayOpenServer",
            ActivePayOpenServerModeData::getParam(static_cast<PayLadders::Tab>(tab)),
            [this, tab] { addPage(tab); });
}

void ActivePayOpenServerView::addPage(int tab) {
    pages_.add<ActivePayOpenServerNode>(tab, activePayOpenServerModeData, tab);
}
