/*
 * Shows one worn seal in a small frame, with buttons that lead to BloodChooseView, take the seal
 * off or lead to BloodUpView. The constructor reads the seal by its uid and lays out its
 * attributes, and levelUp decides whether raising is possible. Whichever way is taken, this view
 * closes: before it opens the next one, in the callback of the removal, or when the seal's inCard
 * changes.
 */
#include "src/app/views/Blood/BloodInfoView.h"

#include "src/app/views/Blood/BloodChooseView.h"
#include "src/app/views/Blood/BloodUpView.h"
#include "src/app/views/Blood/SealParts.h"
#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/BloodIcon.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/blood/SealRules.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/BloodText.h"

BloodInfoView::BloodInfoView(const ViewData& data) : uid_(data.entry(3).integer()) {
    isShowTitle = false;
    addSprite9(this, "public_twoFrame.png", {400, 600}, {Display::cx, Display::cy});
    addTapArea(this, {2000, 2000}, {Display::cx, Display::cy}, [this] { display.closeView(this); });
    auto seal = bloodModeData.blood.get(uid_);
    // Without the seal only the frame and the tap area remain, so the view can still be closed.
    if (!seal) return;

    Value row = seal->getConfig();
    addSprite(this, row["icon"].text(), {Display::cx, 800});
    fitWidth(addText(this, sealName(row), 24, {Display::cx, 730}, 0.5f, sealColor(row)), 360);
    addSprite(this, "public_lineCut", {Display::cx, 700})->setScale(0.7f, 1);
    addAttributes(this, sealAttributes(row), {240, 665}, {.fontSize = 22, .pitch = 50, .width = 260});
    // Level bonuses start at level 1; a seal at level 0 shows just its basic attributes.
    if (seal->blv > 0) {
        addSprite(this, "public_lineCut", {Display::cx, 528})->setScale(0.7f, 1);
        addAttributes(
            this, sealBonuses(row, seal->blv), {240, 492},
            {.percent = Percent::Never, .fontSize = 22, .pitch = 45, .width = 260, .color = COLOR_QUALITY_B});
    }

    constexpr float buttonY = 320;
    // The list is captured by value because the constructor's parameter is gone by the time of the
    // tap.
    addButton(this, "btn_slightYello.png", text(Text::changeHero), {194, buttonY}, [this, data] {
        display.closeView(this);
        display.pushView<BloodChooseView>(Value::list({data.entry(1), data.entry(2)}));
    });
    addButton(this, "btn_slightBlue.png", text(Text::remove), {320, buttonY}, [this] {
        request(this, "bloodBattleAryXie", {{"uniqid", std::to_string(uid_)}},
                [this] { display.closeView(this); });
    });
    addButton(this, "btn_slightGreen.png", text(Text::levelPrefix), {446, buttonY}, [this] { levelUp(); });
    closeOnceChanged(this, [seal] { return seal->inCard; });
}

// The checks run in order: a tip while raising is not open yet, silence for a seal whose row has
// no evolutionCost, and a tip when there is no cost for a further level. BloodUpView is opened
// only after all three, so it can count on a next level.
void BloodInfoView::levelUp() {
    if (!bloodModeData.isNeedBloodLv()) return display.showTip(text(Text::opensAtSealStrength));
    auto seal = bloodModeData.blood.get(uid_);
    if (!seal || seal->getConfig()["evolutionCost"].empty()) return;
    if (!nextSealLevelCost(*seal)) return display.showTip(text(Text::noHigherLevel));
    display.closeView(this);
    display.pushView<BloodUpView>(uid_);
}
