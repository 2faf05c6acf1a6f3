/*
 * Shows what a summon drew, a lone award in the middle of the screen or several in a grid, and
 * closes on a tap. The constructor chooses the layout from the number of ids, and addAward turns
 * each id into an icon and, for a seal, a caption.
 */
#include "src/app/views/Blood/BloodDrawSummonView.h"

#include "src/app/views/Blood/SealParts.h"
#include "src/app/widgets/BloodIcon.h"
#include "src/app/widgets/Icon.h"
#include "src/common/RewardSlot.h"
#include "src/display/Kit.h"

namespace {

constexpr int perRow = 5;
// So that a second tap on the summon's button does not close the result unseen.
constexpr double secondsBeforeClosing = 0.5;

}  // namespace

BloodDrawSummonView::BloodDrawSummonView(const ViewData& drawn) {
    isShowTitle = isShowFoot = false;
    bool isAlone = drawn.size() == 1;
    addSprite9(this, "public_twoFrame.png", isAlone ? Size{300, 200} : Size{610, 340},
               {Display::cx, isAlone ? 582.0f : 640.0f});

    int place = 0;
    for (const Value& id : drawn) {
        // Rows hold five awards and grow downwards: the seventh has place 6, so it stands at x 105
        // + 110 * 1 = 215 and y 700 - 150 * 1 = 550.
        Vec2 inGrid{105.0f + 110 * (place % perRow), 700.0f - 150 * (place / perRow)};
        addAward(id, isAlone ? Vec2{Display::cx, Display::cy} : inGrid, isAlone);
        ++place;
    }
    addText(this, text(Text::tapToGoOn), 24, {Display::cx, 400}, 0.5f);

    // Until the delay has passed there is no tap area, so early taps find nothing here that closes
    // the view.
    after(this, secondsBeforeClosing, [this] {
        addTapArea(this, {2000, 2000}, {Display::cx, Display::cy}, [this] {
            display.closeView(this);
        })->setSwallowTouches(true);
    });
}

void BloodDrawSummonView::addAward(const Value& drawId, Vec2 place, bool isAlone) {
    AwardEntry award = RewardSlot::single(tableRow("bloodDraw", drawId), RewardSlot::drawn);
    addAwardIcon(this, award)->setPosition(place);
    // The id of another kind of award must not be looked up in "blood".
    if (award.type != ClintEnum::zhouyin) return;
    Value seal = tableRow("blood", award.id);
    // In the grid only the level fits between neighbours; a lone seal has room for its whole name.
    addText(this, isAlone ? sealName(seal) : seal["lv"].text(), 22, place + Vec2{0, 60}, 0.5f,
            sealColor(seal));
}
