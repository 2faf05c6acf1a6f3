/*
 * Builds a row in two parts: caption and icons start at style.left, while progress and claim
 * control are centred on columnX_, 85 from the right edge.
 */
#include "src/app/views/Activity/RewardCell.h"

#include <algorithm>

#include "src/display/BoxLabel.h"
#include "src/display/ScreenParts.h"

RewardCell::RewardCell(std::string_view caption, const AwardList& rewards, const RewardCellStyle& style)
    : columnX_(style.row.width - 85) {
    // Half the size of an icon. At scale 0.6 it is 28.8 and the icons sit at -24; at 0.65 it is
    // 31.2 and they rise to -21.8.
    const float half = 48 * style.icons.scale;
    addRowPlate(this, style.row);
    addBoxText(this, caption, style.fontSize, {style.left, 12, style.captionWidth, 50}, Align::Left,
               COLOR_WHITE);
    // Large icons rise, to stay clear of the plate's rim.
    addRewards(this, rewards, {style.left + half, std::max(-24.0f, half - 53)}, style.icons);
}

void RewardCell::addProgress(std::string_view text, float y) {
    fitWidth(addText(this, text, 20, {columnX_, y}, 0.5f, COLOR_GRAYBROWN), 150);
}

ClaimControl* RewardCell::addControl(RewardState state, Handler<> claim) {
    ClaimControl* control = addClaim(this, {columnX_, controlY}, std::move(claim));
    control->showState(state);
    return control;
}
