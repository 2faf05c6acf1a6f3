/*
 * Lays out a first-pay offer and wires its close button and its way to the recharge list. The
 * claim itself is left to the owner, which reaches the control through the accessor and sets its
 * state.
 */
#include "src/app/views/Vip/FirstPayPage.h"

#include "src/app/widgets/ClaimControl.h"
#include "src/app/widgets/RewardRow.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/display/ViewsManager.h"

FirstPayPage::FirstPayPage(View* view, std::string_view title, std::int64_t skin, const AwardList& rewards) {
    addSprite(this, "uiPay/firstPay_bg.png", {Display::cx, 590});
    SpineManager::addHero(this, skin, {Display::cx, 478}, 0.85f);
    // The title is a picture with words in it, so it is taken from the folder of the current
    // language.
    addSprite(this, "uiPay/" + LuaUtil::language + "/" + std::string(title), {Display::cx, 965});
    close_ =
        addButton(this, "uiPublic/public_close.png", {}, {598, 1005}, [view] { display.closeView(view); });

    addSprite9(this, "public_bag", {580, 120}, {Display::cx, 345});
    addRewards(this, rewards, {Display::cx, 345}, {.pitch = 115, .centred = true});
    control_ = addClaim(this, {Display::cx, 228}, {});
    control_->setScale(1.35f);
    // The handler keeps only the view's pointer and does not use it again once the view is closed.
    control_->notYetGo([view] {
        display.closeView(view);
        ViewsManager::startModule(ClintEnum::moudleRecharge);
    });
}
