/*
 * Draws the chest that the model offers at present, with its rewards, the liveness needed and a
 * claim button. The board is made once, while redraw empties and refills the chest node at the
 * start and again on changes.
 */
#include "src/app/views/Activity/SevenDays/SevneDayHuoyuedu.h"

#include "src/app/views/Activity/RewardCell.h"
#include "src/data/activity/SevenDayModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/SevenDaysText.h"

SevneDayHuoyuedu::SevneDayHuoyuedu()
    : board_(addBoard(this, {590, 410}, text(Text::liveness))), chest_(add<Node>()) {
    onChange(this, [this] { redraw(); });
    redraw();
}

void SevneDayHuoyuedu::redraw() {
    constexpr std::size_t mostShown = 4;
    SevenDayModeData::Chest chest = sevenDayModeData.shownChest();
    // Only the copy is cut. Four icons at a pitch of 125 span 375 between the outer centres, on a
    // board 590 wide.
    if (chest.rewards.size() > mostShown) chest.rewards.resize(mostShown);

    chest_->removeAllChildren();
    addRewards(chest_, chest.rewards, {Display::cx, board_.y + 290},
               {.pitch = 125, .scale = 1, .centred = true, .names = true});
    addText(chest_, text(Text::liveness) + " " + progressText(sevenDayModeData.liveness, chest.target), 22,
            {Display::cx, board_.y + 135}, 0.5f,
            sevenDayModeData.liveness >= chest.target ? COLOR_GREEN : COLOR_RED);

    auto claim = [this] {
        // The box id is read at the tap, not when the chest was drawn.
        request(this, "sevenDaysLiveAward", {{"boxId", sevenDayModeData.getLivenessId()}});
    };
    ClaimControl* control = addClaim(chest_, {Display::cx, board_.y + 65}, claim, "btn_normalYello.png");
    control->notYetText(text(Text::moreLivenessNeeded), 480);
    control->showState(chest.state);
}
