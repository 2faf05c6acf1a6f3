/*
 * Shows the round board of one team position with its slots, their joint strength and the buttons
 * to summon and bag. The constructor creates the BloodListNode children, which stay blank until
 * redraw calls theirs. Each later change goes through the same redraw, which refreshes slots and
 * strength together.
 */
#include "src/app/views/Blood/BloodView.h"

#include <algorithm>

#include "src/app/views/Blood/BloodListNode.h"
#include "src/app/widgets/RoundButton.h"
#include "src/app/widgets/SealBoard.h"
#include "src/data/blood/BloodModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/BloodText.h"

class BloodPkgView;
class BloodSummonView;

namespace {

constexpr float footY = 195;

}  // namespace

// A position outside the team is pulled to the nearest valid one: 0 becomes 1.
BloodView::BloodView(const ViewData& position) : position_(std::clamp(toInt(position), 1, Team::positions)) {
    addBackground(this, "res/common/uiBlood/blood_bg.png");
    addSealBoard(this);
    for (int slot = 1; slot <= Team::sealSlots; ++slot) slots_.push_back(add<BloodListNode>(position_, slot));

    // The headline keeps clear of the town's title bar, which comes back with some of the pop-ups.
    addHeadline(this, text(Text::seals));
    // Set only after the headline has been placed, so that its placing still reckons with the
    // title bar.
    isShowTitle = false;
    addButton(this, roundButton("btn_commonBloodAward.png"), {}, {85, footY + 10},
              [] { display.pushView<BloodSummonView>(); });
    addButton(this, roundButton("btn_commonBloodBag.png"), {}, {555, footY + 10},
              [] { display.pushView<BloodPkgView>(); });
    addSprite9(this, "public_coinUnder", {280, 44}, {Display::cx, footY});
    strength_ = addText(this, {}, 22, {Display::cx, footY}, 0.5f, COLOR_QUALITY_E);

    onChange(this, [this] { redraw(); });
    // onChange covers later changes; this call draws the first state and needs slots_ and
    // strength_ to be set.
    redraw();
}

void BloodView::redraw() {
    for (BloodListNode* slot : slots_) slot->redraw();
    strength_->setText(captionOf(Text::sealStrength) + std::to_string(bloodModeData.getBloodLv(position_)));
}
