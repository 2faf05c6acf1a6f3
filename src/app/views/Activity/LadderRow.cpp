/*
 * Draws one tier of a recharge or spending activity and claims it. The derived row supplies the
 * look and the request; the constructor adds the control, the progress and the badge. A claim
 * marks the row as claimed first and then runs the model's note.
 */
#include "src/app/views/Activity/LadderRow.h"

#include "src/common/RewardSlot.h"
#include "src/display/Kit.h"
#include "src/display/ViewsManager.h"
#include "src/enum/text/ActivityText.h"

LadderRow::LadderRow(const LadderTier& tier, const Look& look, Claim request)
    : RewardCell(rowInfo(tier.row), RewardSlot::inPlace(tier.row, 4),
                 {.icons = {.pitch = 75, .scale = 0.6f, .count = look.count},
                  .captionWidth = look.captionWidth,
                  .fontSize = look.fontSize}),
      claim_(std::move(request)),
      control_(addControl(tier.state(), [this] { claim(); })) {
    control_->notYetGo([] { ViewsManager::startModule(ClintEnum::moudleRecharge); });
    addProgress("(" + progressText(tier.progress, tier.target) + ")", look.namesDay ? 16 : progressY);
    // With the day at 44, the progress moves to 16 and the control 12 down, to make room for both
    // lines.
    if (look.namesDay) {
        addProgress(text(Text::dayNumber, tier.payDate), 44);
        control_->setPosition(columnX(), controlY - 12);
    }
    if (!tier.row["Discount"].empty())
        addSprite(this, look.badgeFolder + tier.row["Discount"].text(), {368, -24})->setScale(0.8f);
}

// Not bound to the row: the model must hear of the claim even when the screen has been left.
void LadderRow::claim() {
    request(nullptr, claim_.command, claim_.fields,
            [shown = makeA3Handler(this, &LadderRow::showClaimed), note = claim_.note] {
                shown();
                note();
            });
}
