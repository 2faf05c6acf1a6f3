#include "src/app/views/Blood/BloodView.h"

#include <algorithm>

#include "src/app/views/Blood/BloodListNode.h"
#include "src/data/blood/BloodModeData.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"

namespace {

constexpr int slotCount = 10;
constexpr float footY = 195;

}  // namespace

BloodView::BloodView(const ViewData& position) : position_(std::clamp(toInt(position), 1, 6)) {
    addBackground(this, "res/common/uiBlood/blood_bg.png");
    addPlaced(this,
              SpineManager::createAndPlay("res/commonNo/effect/publicEffect/publicEffect_baoQi", "play"),
              {Display::cx, Display::cy - 100});
    addSprite(this, "res/common/uiBlood/blood_under", {Display::cx, Display::cy});
    for (int slot = 1; slot <= slotCount; ++slot) slots_.push_back(add<BloodListNode>(position_, slot));

    // The headline keeps clear of the town's title bar, which comes back with some of the pop-ups.
    addHeadline(this, text(Text::seals));
    isShowTitle = false;
    addButton(this, "btn_commonBloodAward.png", {}, {85, footY + 10},
              [] { display.pushView<BloodSummonView>(); });
    addButton(this, "btn_commonBloodBag.png", {}, {555, footY + 10},
              [] { display.pushView<BloodPkgView>(); });
    addSprite9(this, "public_coinUnder", {280, 44}, {Display::cx, footY});
    strength_ = addText(this, {}, 22, {Display::cx, footY}, 0.5f, COLOR_QUALITY_E);

    listen(this, {BloodModeData::bloodBattleAryEvent, BloodModeData::bloodLvupEvent}, [this] { redraw(); });
    redraw();
}

void BloodView::redraw() {
    for (BloodListNode* slot : slots_) slot->redraw();
    strength_->setText(text(Text::sealStrength) + ": " + std::to_string(bloodModeData.getBloodLv(position_)));
}
