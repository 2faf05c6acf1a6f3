/*
 * Lists the floors that a sweep has passed, lowest first, with the first award of each and a
 * button to close.
 */
#include "src/app/views/ChallengeTower/ChallengeTowerSaodang.h"

#include "src/app/widgets/RewardRow.h"
#include "src/display/Kit.h"
#include "src/enum/text/ChallengeTowerText.h"

namespace {

// Sizes both the list's rows and their plates, so that they stay in step.
constexpr Size row{550, 96};

void fillRow(Node* cell, const Value& passed) {
    // Entries count from 1. The second part of the award is the item and the third the count: a 7
    // and a 20 there mean 20 of item 7. Further awards are not shown.
    Value first = passed["nAwar"].entry(1);
    AwardEntry gain{ClintEnum::item, first.entry(2).integer(), first.entry(3).integer()};
    addRowPlate(cell, row);
    addBoxText(cell, text(Text::stageNumber, passed["floor"]), 24, {24, -20, 130, 40}, Align::Left,
               COLOR_GRAYBROWN);
    if (gain.id > 0) {
        addItemPicture(cell, gain.id, {180, 0}, 0.5f);
        addBoxText(cell, captionOf(rewardName(gain)) + std::to_string(gain.num), 20, {210, -30, 190, 60});
    }
    addText(cell, captionOf(Text::starsGained) + "3", 20, {526, 0}, 1, COLOR_JINSE);
}

}  // namespace

ChallengeTowerSaodang::ChallengeTowerSaodang(const ViewData& reward) {
    // A copy, since the reply can't be sorted in place.
    Array<Value> floors(reward.begin(), reward.end());
    floors.sort([](const Value& a, const Value& b) { return a["floor"].integer() < b["floor"].integer(); });

    addSprite9(this, "public_twoFrame.png", {590, 700}, {Display::cx, 590});
    addTitle(this, text(Text::sweepResults), {Display::cx, 930});
    addList(this, {45, 345, row.width, 545}, row.height, floors, fillRow);
    addButton(this, "btn_normalBlue.png", text(Text::close), {Display::cx, 295},
              [this] { display.closeView(this); });
}
