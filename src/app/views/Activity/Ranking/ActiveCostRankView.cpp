/*
 * Shows a ranking that can change while it is open. The constructor builds the fixed parts and
 * then calls updateRank(), which fills in the leaders and the player's spending and also serves as
 * the callback of both fetches. updateTime() runs on entering and once a second; it reveals the
 * closing notice and asks for new standings when takeRefresh() says so. The rewards by rank are
 * listed once and not renewed.
 */
#include "src/app/views/Activity/Ranking/ActiveCostRankView.h"

#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/views/Activity/Ranking/ActiveCostRankNode.h"
#include "src/app/views/Activity/Ranking/RankTicker.h"
#include "src/app/views/Activity/Ranking/RankingRows.h"
#include "src/app/widgets/RoundButton.h"
#include "src/common/ChannelGroup.h"
#include "src/data/activity/ActiveCostRankModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/RankingText.h"

class HelpView;

namespace {

RankTicker::Lines leaders() {
    const Array<ActivityRank>& ranks = activeCostRankModeData.rankList;
    RankTicker::Lines lines;
    // Places without a player get the text for nobody, so with one entry the second and third
    // lines still name their ranks. As no line is empty, the ticker moves from the start.
    for (std::size_t place = 0; place < lines.size(); ++place) {
        lines[place] = text(Text::rankNumber, place + 1) + " " +
                       (place < ranks.size() ? ranks[place].name : text(Text::nobodyYet));
    }
    return lines;
}

}  // namespace

ActiveCostRankView::ActiveCostRankView() {
    const ActivityInfo& activity = activeCostRankModeData.activeConfig;
    addBackdrop(this, activity, {Display::cx, static_cast<float>(activity.spineY)});
    addEndAndClock(this, activity.endTime);
    closingNotice_ = add<Node>();
    addPane(closingNotice_, {20, 932, 270, 40});
    fitWidth(addText(closingNotice_, text(Text::activityEnded), 24, {34, 952}, 0, COLOR_RED), 242);
    closingNotice_->setVisible(false);
    addPane(this, {20, 826, 270, 52});
    addButtons();
    mySpending_ = addText(this, "", 22, {80, 852});
    ticker_ = addRankTicker(this, Text::leaders, leaders(), 795);
    addDescription(this, activity.description(), 665);
    addListPanel(this, rankingListHeight);
    addRankAwards(this, listPlace(rankingListHeight), activeCostRankModeData.activeCostRankConfig,
                  RewardCount::OnItemsAndEquipment);
    // Writes to ticker_ and mySpending_, so it has to come after both are made.
    updateRank();

    every(this, 1, [this] { updateTime(); });
    askOnReturn(this, "getActiveCostRankInfos", {}, [this] { updateRank(); });
}

void ActiveCostRankView::addButtons() {
    constexpr float x = 582;
    addServersButton(this, activeCostRankModeData.activeConfig, {x, 1010});
    addButton(this, roundButton("btn_commonMinimumGuarantee.png"), {}, {x, 910}, [] {
        display.pushView<HelpView>(helpRowOfBuild(HelpRow::spendingGuarantee, HelpRow::spendingGuaranteeWz,
                                                  HelpRow::spendingGuaranteeKy));
    });
    addButton(this, roundButton("btn_commonRank.png"), {}, {x, 810},
              [] { display.pushView<ActiveCostRankNode>(); });
    addHelpButton(this, HelpRow::spendingRanking, {46, 852});
}

void ActiveCostRankView::updateTime() {
    if (activeCostRankModeData.isOver) closingNotice_->setVisible(true);
    if (!activeCostRankModeData.takeRefresh()) return;
    request(
        this, "getActiveCostRankInfos", {}, [this] { updateRank(); },
        [](Outcome outcome) {
            // A refusal resets refreshTime; after any other outcome this callback leaves it alone.
            if (outcome == Outcome::Refused) activeCostRankModeData.refreshTime.reset();
        });
}

void ActiveCostRankView::updateRank() {
    ticker_->show(leaders());
    mySpending_->setText(captionOf(Text::mySpending) + Value(activeCostRankModeData.myCost).text());
    // Fitted anew after each change, as the width depends on the text.
    fitWidth(mySpending_, 200);
}
