/*
 * Shows the current boss stage with its health and rewards, and starts fights against it. The
 * stage and the counts are drawn once, in the constructor, while the strip with the hired helper
 * is redrawn on each event of the model. Hiring fetches a list and opens the chooser, which leaves
 * its result in the model. The fight button reads the helper from there to decide which tries and
 * what price apply.
 */
#include "src/app/views/StrongestKorvan/StrongestKorvanView.h"

#include <algorithm>
#include <cmath>

#include "src/app/widgets/Badges.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/MaskedBar.h"
#include "src/app/widgets/ModeBar.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RewardRow.h"
#include "src/app/widgets/TypedText.h"
#include "src/common/RewardSlot.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/StrongestKorvanText.h"

// Only named as a template argument of pushView, so a declaration is enough.
class StrongestKorvanChooseHelperNode;

namespace {

// A reference and not a copy, so that what the chooser sets is seen here at once.
StrongestKorvanModeData& model = strongestKorvanModeData;

}  // namespace

StrongestKorvanView::StrongestKorvanView() {
    addBackground(this, "res/common/uiBoss/korvan_bg.png");
    addBar();
    updateSctage();
    addCounts();
    // The strip has its own node, which must exist before the first updateHelper clears it.
    helper_ = add<Node>();
    helper_->setPosition(0, 268);

    listen(this, StrongestKorvanModeData::chooseHelperEvent, [this] { updateHelper(); });
    updateHelper();
}

// The server has no ranking for this mode, and sells no fights: those two buttons only hold their
// places.
void StrongestKorvanView::addBar() {
    ModeBar* bar = addModeBar(this, ClintEnum::korvan, HelpRow::korvan);
    bar->addButton("btn_commonRank.png", {})->setClosed(true);
    bar->addRewards()->add<StrongestKorvanRed>();
    bar->addServers(tableRow("system", SystemRow::korvanServerGroups)["value1"]);
}

void StrongestKorvanView::addCounts() {
    UIButton* buy = addButton(this, "public_jiawuping.png", {}, {}, {});
    buy->setClosed(true);
    lineUp({addText(this, captionOf(Text::freeTries) + std::to_string(model.leftFightCount), 22, {}), buy,
            addPrice(this, {ClintEnum::diamond, systemNumber(SystemRow::korvanFightPrice)}, {})},
           {20, 940});
    addText(this, captionOf(Text::helperFights) + std::to_string(model.leftHelperCount()), 22, {20, 902});
}

void StrongestKorvanView::updateSctage() {
    Value stage = tableRow("strongestKorvanStage", model.curStageId);
    // No row for the current stage means that there is none left to fight. Returning here also
    // leaves out the buttons for hiring and fighting.
    if (stage.isAbsent()) {
        addText(this, text(Text::allStagesCleared), 32, {Display::cx, Display::cy}, 0.5f, COLOR_GRAYBROWN);
        return;
    }
    SpineManager::addHero(this, stage["avatarSkin"], {Display::cx, 572}, 0.6f);
    addTitle(this, text(Text::stageNumber, stage["name"]), {Display::cx, 540});
    // A stage on show has at least 1 percent on its bar: a share of 0.004 is raised to 0.01, and
    // anything above 1 counts as full.
    addHealth(std::clamp(model.getStageCurrentHp(model.curStageId), 0.01, 1.0));

    addSprite9(this, "public_boardSkill.png", {590, 140}, {Display::cx, 388});
    addText(this, text(Text::clearReward), 22, {Display::cx, 434}, 0.5f, COLOR_GRAYBROWN);
    addRewards(this, RewardSlot::fromList(stage["normalDrop"]), {Display::cx, 372},
               {.centred = true, .width = 560});
    addButton(this, "btn_normalBlue.png", text(Text::helper), {200, 180}, [this] { hire(); });
    addButton(this, "btn_normalRed.png", text(Text::challenge), {440, 180}, [this] { fight(); });
}

// The percent is rounded down, so 0.299 shows 29%. The bar itself comes from the free function
// addBar, called with :: because the member of the same name would hide it.
void StrongestKorvanView::addHealth(double share) {
    constexpr float y = 486;
    ::addBar(this, {Display::cx - MaskedBar::length / 2, y}, share);
    // A share such as 0.29 lies a hair under its percent.
    auto percent = static_cast<int>(std::floor(share * 100 + 1e-9));
    addText(this, std::to_string(percent) + "%", 22, {Display::cx + MaskedBar::length / 2 + 16, y});
}

// The strip is cleared first, so that a cancelled helper leaves nothing behind.
void StrongestKorvanView::updateHelper() {
    helper_->removeAllChildren();
    if (!model.curHelperData) return;
    const KorvanHelper& helper = *model.curHelperData;
    addSprite9(helper_, "public_boardSkill.png", {590, 90}, {Display::cx, 0});
    addPlaced(helper_, std::make_unique<HeroIcon>(helper.spirit, helper.medal), {80, 0}, 0.7f);
    Label* name = addText(
        helper_, withLevel(oneLine(withServer(helper.channel, helper.role_name), 16, 240), helper.level), 22,
        {});
    // The name is narrowed before it is lined up behind its caption, and so keeps clear of the
    // price at the right.
    fitWidth(name, 290);
    lineUp({addText(helper_, text(Text::helper), 22, {}, 0, COLOR_TIANLAN), name}, {128, 0}, 0, 10);
    // The anchor of 1 puts the right end of the price at 595, however long the number is.
    addPrice(helper_, {ClintEnum::diamond, model.getHelperCost(helper.invited_num)}, {595, 0},
             {.anchorX = 1});
}

void StrongestKorvanView::hire() {
    request(this, "getWaiyuanList", {}, [](const Value& reply) {
        // A reply without a list opens nothing.
        if (reply["waiyuanList"].present())
            display.pushView<StrongestKorvanChooseHelperNode>(reply["waiyuanList"]);
    });
}

// A fight with a helper counts against the helper tries and must be paid in diamonds; the free
// tries are not looked at then. A fight without one needs only a free try. A failed check shows a
// tip and sends nothing.
void StrongestKorvanView::fight() {
    if (model.curHelperData) {
        // Worked out from the same count as the price on the strip, so the player is checked
        // against the number on show.
        Price price{ClintEnum::diamond, model.getHelperCost(model.curHelperData->invited_num)};
        if (model.leftHelperCount() <= 0) return display.showTip(text(Text::noTriesLeft));
        if (!price.isHeld()) return display.showTip(price.lackText());
    } else if (model.leftFightCount <= 0) {
        return display.showTip(text(Text::noTriesLeftToday));
    }
    // The model puts the request together, and playBattle takes the reply.
    request(this, "fight", model.getFightParam(), playBattle);
}
