/*
 * Draws the setting that the cloning windows share onto the view passed in: the background first,
 * then headline, currency counter, machines, the arrow between them and the frame below.
 */
#include "src/app/views/Clone/CopyMachines.h"

#include "src/app/widgets/PropTitleCtrl.h"
#include "src/display/Kit.h"

void addCopyMachines(View* view, int title, std::int64_t currency, int helpRow) {
    addBackground(view, "res/common/uiZhenrong/zr_bg.png");
    addHeadline(view, text(title), helpRow);
    view->add<PropTitleCtrl>(currency)->setPosition(Display::cx, 958);
    for (Vec2 place : machines) addSprite(view, "uiCopy/copy_copymachine", place);
    addSprite(view, "public_arrow2.png", {Display::cx, machines[0].y});
    addSprite9(view, "public_twoFrame.png", {600, 330}, {Display::cx, 320});
}
