/*
 * Shows one campaign stage with its boss, rewards and stars, and starts a fight or a sweep of it.
 * What the table says is drawn once by the constructor. What depends on the player's progress
 * lives under result_, which showResult clears and refills whenever the stars or the right to
 * fight change. Both buttons pass through mayStart, and the replies go on to fbModeData or to the
 * sweep's result window.
 */
#include "src/app/views/FB/FBChooseNode.h"

#include <algorithm>

#include "src/app/views/FB/StageActions.h"
#include "src/app/widgets/Icon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RewardRow.h"
#include "src/common/RewardSlot.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/Follow.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/FBText.h"

class FBSandangNode;

namespace {

constexpr float rightX = 500;  // of what stands beside the boss
constexpr float buttonY = 290;

}  // namespace

// The row is read with fbid_, so fbid_ has to be declared before stageCsv_: members are
// initialised in the order of their declaration. The item and its number matter only to sweep,
// which passes them on when they are above 0.
FBChooseNode::FBChooseNode(const ViewData& data)
    : fbid_(data["fbid"].integer()),
      stageCsv_(tableRow("pveStage", fbid_)),
      itemId_(data["itemId"].integer()),
      needItemNumber_(data["needNum"].integer()) {
    addBoard(this, {590, 780}, rowName(tableRow("pveChapter", stageCsv_["parent"])));
    addBoss();
    addBoxText(this, stageCsv_["name"].text(), 40, {rightX - 100, 700, 200, 60}, Align::Center,
               COLOR_GRAYBROWN);
    addRewardLines();
    // Must exist before the follower below, whose callback fills it.
    result_ = add<Node>();
    // A fight whose reply was lost may have been won.
    follow(
        this, [this] { return std::pair(fbModeData.starsOf(fbid_), fbModeData.canFightByStageId(fbid_)); },
        [this](const std::pair<int, bool>& stage) { showResult(stage.first, stage.second); });
}

void FBChooseNode::showResult(int stars, bool mayFight) {
    // Without this, stars and buttons would pile up on those of the previous result.
    result_->removeAllChildren();
    addStars(stars);
    if (mayFight)
        addButtons(stars == 3);
    else
        addBoxText(result_, text(Text::clearEarlierStages), 24, {70, buttonY - 30, 500, 60}, Align::Center);
}

void FBChooseNode::addBoss() {
    // Most enemies are as dark as the board.
    addSprite(this, "res/common/uiPve/pve_bossLight.png", {232, 720})->setScale(2);
    addPlaced(this, SpineManager::createSpineBySkin(stageCsv_["avatarSkin"]), {232, 565}, 0.65f);
    if (!LuaUtil::IS_CHECK) return;
    // Upside down, so that its tail points at the boss.
    addSprite(this, "uiPve/pve_bubble.png", {rightX - 20, 845})->setScale(0.72f, -0.55f);
    addBoxText(this, stageCsv_["info"].text(), 20, {rightX - 120, 814, 200, 82}, Align::Center,
               COLOR_BROWN_DEEP)
        ->setOutline({}, 0);
}

void FBChooseNode::addStars(int stars) {
    for (int star = 0; star < 3; ++star) {
        // The stars stand at x 438, 500 and 562. A dark one is drawn at every place, and a light
        // one covers it for each star won.
        Vec2 place{rightX + 62 * static_cast<float>(star - 1), 652};
        addSprite(result_, "battle_endStarDark.png", place)->setScale(0.58f);
        if (star < stars) addSprite(result_, "battle_endStarLight.png", place)->setScale(0.58f);
    }
}

void FBChooseNode::addRewardLines() {
    addSprite9(this, "public_boardSkill.png", {550, 170}, {Display::cx, 455});
    RewardRow* drops = addRewards(this, dropsOf(stageCsv_), {Display::cx, 478},
                                  {.pitch = 104, .scale = 0.9f, .centred = true, .width = 530});
    // The usual drops come first in the row, so their number is where the holiday ones begin. With
    // 4 usual drops among 6 icons, the icons at 4 and 5 get the mark. A place without an icon is
    // skipped.
    auto usual = static_cast<std::size_t>(RewardSlot::fromList(stageCsv_["normalDrop"]).length());
    for (std::size_t place = usual; place < drops->icons().size(); ++place) {
        if (Icon* holidayDrop = drops->icons()[place]) holidayDrop->setDiscount("text_off99");
    }
    addPrices(
        this,
        {{ClintEnum::gold, stageCsv_["silver"].integer()}, {ClintEnum::exp, stageCsv_["exp"].integer()}},
        {Display::cx, 402}, {.caption = captionOf(Text::rewards), .fontSize = 22, .anchorX = 0.5f});
}

void FBChooseNode::addButtons(bool sweepable) {
    // Without the sweep button beside it, the fight button moves to the middle, and its price and
    // counter go with it.
    float x = sweepable ? 440 : Display::cx;
    if (sweepable)
        addButton(result_, "btn_normalRed.png", text(Text::sweep), {200, buttonY}, [this] { sweep(); });
    Node* btnPve =
        addButton(result_, "btn_normalYello.png", text(Text::fight), {x, buttonY}, [this] { fight(); });
    // Registered at every redraw, because showResult has removed the button registered before.
    GuideRegister::registerBtn(btnPve, "pveBtn");
    addPrice(result_, {ClintEnum::energy, stageCsv_["cost"].integer()}, {x, buttonY - 55}, {.anchorX = 0.5f});

    // The daily counter is shown for hard stages alone.
    if (stageCsv_["type"].integer() != ClintEnum::fightHard) return;
    Label* tries = addText(result_, {}, 20, {x, buttonY + 50}, 0.5f);
    // The follower belongs to the label and not to the window, since showResult throws the label
    // away and makes another.
    follow(
        tries, [this] { return fbModeData.leftDayNum(fbid_).value_or(0); },
        [this, tries](int left) {
            // Shown as 0 if the count ever falls below it.
            tries->setText(captionOf(Text::timesLeft) + std::to_string(std::max(left, 0)) + "/" +
                           stageCsv_["daynum"].text());
        });
}

bool FBChooseNode::mayStart() const {
    // A stage without a daily count reads as 1 here and is held back by energy alone. The tries
    // are checked first, so with none left the tip speaks of them and not of energy.
    if (fbModeData.leftDayNum(fbid_).value_or(1) > 0) return hasEnergyFor(stageCsv_);
    display.showTip(text(Text::noTriesLeftToday));
    return false;
}

void FBChooseNode::fight() {
    if (!mayStart()) return;
    // The reply's callback carries the stage's id by value and does not touch the window.
    fightStage(this, "fight", stageCsv_,
               [stage = fbid_](const Value& reply) { fbModeData.takeStageFight(stage, reply); });
}

void FBChooseNode::sweep() {
    if (!mayStart()) return;
    sweepStage(this, stageCsv_, 1, [this](const Value& reply) {
        fbModeData.rememberStage(fbid_);
        // The result window gets the reply with up to two fields added: the wanted item and the
        // number needed. They are left out when this window was opened without them.
        Record record(reply);
        if (itemId_ > 0) record.set("needItemShowId", itemId_);
        if (needItemNumber_ > 0) record.set("needItemNumber", needItemNumber_);
        display.pushView<FBSandangNode>(record);
    });
}
