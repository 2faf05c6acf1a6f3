/*
 * Builds a screen with a banner, two tabs and the player's own rank and count, all read from
 * activeBBTModeData. The tab callback hands its index to showList(), which swaps the list in the
 * frame: tab 0 gives the players, any other the rewards. The line at the bottom is written once,
 * in the constructor, so it shows the standing at opening.
 */
#include "src/app/views/Activity/Ranking/ActiveBBTNode.h"

#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/views/Activity/Ranking/RankingRows.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/data/activity/ActiveBBTModeData.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/ActivityText.h"
#include "src/enum/text/RankingText.h"

namespace {

constexpr int leftEaterSkin = 11500202;
constexpr int rightEaterSkin = 11600803;
// Spans 196 to 686, which leaves the tabs at 716 above it and the player's own line at 169 below.
constexpr Rect listArea{35, 196, activityRow.width, rankingListHeight};
constexpr float tabsY = 716;

void addEaten(Node* parent, std::int64_t count, Vec2 place) {
    addPrice(parent, {ItemId::iceCream, count}, place,
             {.caption = captionOf(Text::eaten), .scale = 0.35f, .fontSize = 22});
}

// Takes the player by value, since it clears role_id for its own row and the model's ranking must
// keep it.
void addEater(Node* cell, ActivityRank player) {
    player.role_id.clear();  // these heads open no profile
    addRankedPlayer(cell, player, {.name = {}, .row = activityRow})->setScale(0.85f);
    addEaten(cell, Value(player.score).integer(), {135, -25});
}

}  // namespace

ActiveBBTNode::ActiveBBTNode() {
    addBanner();
    addSprite9(this, "public_twoFrame.png", {600, 620}, {Display::cx, 448});
    addHelpButton(this, HelpRow::eatingRanking, {510, tabsY + 2});
    addCloseButton(this, {575, tabsY + 2});
    addTabs(this, {92, tabsY}, {text(Text::ranking), text(Text::rewards)}, [this](int tab) {
        showList(tab);
        return true;
    });

    // Without a rank the line shows two dashes in place of a number.
    const std::optional<int> rank = activeBBTModeData.myRanking;
    addText(this, captionOf(Text::myRank) + (rank ? std::to_string(*rank) : "--"), 22, {60, 169});
    addEaten(this, activeBBTModeData.myCount, {360, 169});
}

void ActiveBBTNode::addBanner() {
    addSprite(this, "public_gongXiHuoDeUnder", {Display::cx, 945})->setScale(1, 1.1f);
    addPlaced(this, SpineManager::createSpineBySkin(leftEaterSkin), {85, 740}, 0.6f);
    addPlaced(this, SpineManager::createSpineBySkin(rightEaterSkin), {555, 740}, 0.6f);
    addBoxText(this, text(Text::eatingRanking), 40, {160, 915, 320, 110}, Align::Center, COLOR_JINSE);
    addBoxText(this, timeLine(Text::activityEnds, activeBBTModeData.bbtActiveCsv.endTime), 20,
               {160, 876, 320, 30}, Align::Center);
    addServersButton(this, activeBBTModeData.bbtActiveCsv, {Display::cx, 808});
}

void ActiveBBTNode::showList(int tab) {
    // The old list goes first, or both would lie in the same area; on the first call there is
    // none.
    if (list_) list_->remove();
    list_ = tab == 0 ? addList(this, listArea, activityRow.height, activeBBTModeData.rankList, addEater)
                     : addRankAwards(this, listArea, activeBBTModeData.awardList,
                                     RewardCount::OnItemsAndEquipment);
}
