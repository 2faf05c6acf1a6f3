/*
 * Shows one stage of the guild's hunt at a time, with its boss, its reward and the button that
 * fits its state. What belongs to the stage hangs on page_ and is built anew by showStage; the
 * bar, the arrows, the tries and both buttons stay and are only updated. The state of a stage is
 * read from familyStageModeData each time, so after a reply it is enough to call the matching show
 * method.
 */
#include "src/app/views/Family/FamilyFightNode.h"

#include "src/app/views/Family/FamilyBadges.h"
#include "src/app/views/Family/FamilyParts.h"
#include "src/app/widgets/ClaimControl.h"
#include "src/app/widgets/ModeBar.h"
#include "src/app/widgets/PageArrows.h"
#include "src/app/widgets/RewardRow.h"
#include "src/app/widgets/TriesLine.h"
#include "src/common/RewardSlot.h"
#include "src/data/family/FamilyStageModeData.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/display/SpineManager.h"

namespace {

using Offer = FamilyStageModeData::Offer;

// Fight and claim share this place, because showButtons lets at most one of them be seen.
constexpr Vec2 buttonPlace{505, 200};

}  // namespace

// Opens at the furthest stage, which is also where the forward arrow ends.
FamilyFightNode::FamilyFightNode() : shownStage_(familyStageModeData.getMaxStageId()) {
    addBackground(this, "uiFamily/family_huntBg");
    addSprite9(this, "public_twoFrame.png", {610, 265}, {Display::cx, 277});
    addSprite(this, "public_twoFrameLine", {Display::cx, 245});
    // Added before the arrows and buttons, so that the stage's pictures, however often they are
    // rebuilt, lie beneath them.
    page_ = add<Node>();
    arrows_ = addPageArrows(
        this, {Display::cx, 660}, 275, [this](int way) { turn(way); }, 1);
    addBar();
    addButtons();
    redraw();
}

void FamilyFightNode::addBar() {
    ModeBar* bar = addModeBar(this, ClintEnum::familyStage, HelpRow::guildHunt);
    bar->addRanking("getRoleFamilyCopyHarmRank");
    bar->addRewards()->add<FamilyStageRewardRed>();
    bar->addServers(tableRow("system", SystemRow::guildHuntServerGroups)["value1"]);
}

void FamilyFightNode::addButtons() {
    attempts_ = add<TriesLine>(text(Text::freeTries), "BuyFamilyFightTimes", [this] {
        showAttempts();
        showButtons();
    });
    attempts_->setPosition(50, buttonPlace.y);

    fight_ = addButton(this, "btn_normalRed.png", text(Text::challenge), buttonPlace, [this] { fight(); });
    fight_->price = samePrice;
    fight_->add<FamilyStageCalAwardRed>(Offer::Fight)->putOnCorner();

    claim_ = addClaim(
        this, buttonPlace, [this] { claim(); }, "btn_normalYello.png");
    claim_->button()->add<FamilyStageCalAwardRed>(Offer::Reward)->putOnCorner();
}

void FamilyFightNode::redraw() {
    showAttempts();
    showStage();
}

void FamilyFightNode::showAttempts() {
    int bought = familyStageModeData.buyCount;
    // The price is that of the next purchase, found by the number already made. With a limit of 3,
    // the third can still be bought and a fourth cannot.
    attempts_->show(std::to_string(familyStageModeData.leftCount),
                    FamilyStageModeData::getAddCostByCount(bought),
                    bought < systemNumber(SystemRow::guildHuntPurchaseLimit));
}

void FamilyFightNode::showStage() {
    page_->removeAllChildren();
    // An id without a row means that no stage is left, and a text takes the place of boss and
    // reward.
    if (Value stage = tableRow("familyStage", shownStage_); stage.present()) {
        addBoss(stage);
        addText(page_, text(Text::clearReward), 22, {Display::cx, 378}, 0.5f, COLOR_GRAYBROWN);
        addRewards(page_, RewardSlot::fromList(stage["passProp"]), {Display::cx, 306},
                   {.pitch = 110, .scale = 0.9f, .centred = true, .width = 560});
    } else {
        addText(page_, text(Text::allStagesCleared), 28, {Display::cx, 325}, 0.5f);
    }
    showButtons();
    arrows_->show(shownStage_ > FamilyStageModeData::firstStageId,
                  shownStage_ < familyStageModeData.getMaxStageId());
}

void FamilyFightNode::addBoss(const Value& stage) {
    // A skin without a row in the table is left out, and the stage is shown without its figure.
    if (tableRow("skin", stage["avatarSkin"]).present())
        SpineManager::addHero(page_, stage["avatarSkin"], {Display::cx, 490}, 0.65f);
    addTitle(page_, text(Text::stageNumber, stage["name"]), {Display::cx, 915});
    if (familyStageModeData.getViewInfo(shownStage_) == Offer::Fight) {
        double health = familyStageModeData.getCurrentHpPec();
        // The health is in percent while the bar takes a share: 40 fills 0.4 of it.
        addCountBar(page_, {110, 445}, 420, health / 100, Value(health).text() + "%");
    } else {
        addSprite(page_, "uimatchcamp/" + LuaUtil::language + "/match_defeated", {Display::cx, 475});
    }
}

void FamilyFightNode::showButtons() {
    // Fight shows the one button; Reward and RewardClaimed show the other, with the second flag
    // set once the reward is taken. In any other state both are hidden.
    Offer offer = familyStageModeData.getViewInfo(shownStage_);
    fight_->setVisible(offer == Offer::Fight);
    claim_->show(offer == Offer::Reward || offer == Offer::RewardClaimed, offer == Offer::RewardClaimed);
}

void FamilyFightNode::turn(int way) {
    // A step to an id without a row is not taken, and the same stage is drawn again.
    if (tableRow("familyStage", shownStage_ + way).present()) shownStage_ += way;
    showStage();
}

void FamilyFightNode::fight() {
    // The button can be seen with no attempts left, so the count is checked here before anything
    // is sent.
    if (familyStageModeData.leftCount <= 0) return display.showTip(text(Text::noTriesLeftToday));
    request(this, "fight", familyStageModeData.getFightParam(), [this](const Value& reply) {
        // Only a reply without this field holds a battle to play. With it, the hunt's state is
        // fetched and the screen drawn again; shownStage_ is kept, so the player stays at the same
        // stage.
        if (!reply["TheFamilyCopySuccess"].present()) return playBattle(reply);
        // Another member has felled the boss since this screen was opened.
        request(this, "getFamilyCopyInfo", {}, [this] { redraw(); });
    });
}

void FamilyFightNode::claim() {
    // A claim changes nothing but the offer, so the boss and the reward row need no rebuilding.
    request(this, "getDuplicateAward", {{"stageID", shownStage_}}, [this] { showButtons(); });
}
