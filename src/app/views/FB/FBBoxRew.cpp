/*
 * Shows what one star box holds and sends the claim for it. The look of the claim button is worked
 * out by `redraw`, once at the start and again at each updateBox event; a successful claim made
 * here closes the pop-up.
 */
#include "src/app/views/FB/FBBoxRew.h"

#include <algorithm>

#include "src/app/widgets/ClaimControl.h"
#include "src/common/RewardSlot.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/enum/text/FBText.h"

FBBoxRew::FBBoxRew(const ViewData& data) {
    // As the table's columns and the server call them.
    constexpr const char* names[] = {"copperBox", "silverBox", "goldBox"};
    // Keeps the index within the three names, whatever number was passed.
    int box = std::clamp(toInt(data["boxId"]), 0, 2);
    std::int64_t chapter = data["chapterId"].integer();
    Record fields{{"chapterid", data["chapterId"].text()}, {"boxNum", names[box]}};

    ClaimControl* claim = addChestPopUp(
        this, text(Text::starChest), RewardSlot::fromList(tableRow("pveChapter", chapter)[names[box]]),
        text(Text::needsMoreStars),
        [this, fields] { request(this, "getbox", fields, [this] { display.closeView(this); }); });
    auto redraw = [claim, chapter, box] {
        bool earned = fbModeData.isBoxEarned(chapter, box);
        // State 2 counts as claimed only for an earned box. The guide gets the button just while
        // there is something to claim.
        bool claimed = earned && fbModeData.chapterOf(chapter).boxState(box) == 2;
        claim->show(earned, claimed);
        if (earned && !claimed) GuideRegister::registerBtn(claim->button(), "FBBoxRew");
    };
    // The tutorial's claim leaves the pop-up open.
    listen(this, FBModeData::updateBox, redraw);
    redraw();
}
