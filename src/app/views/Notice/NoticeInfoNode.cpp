/*
 * Shows one notice, with its name in a box above a line and its text in a scrolling area below,
 * both read from the row that the view was opened with.
 */
#include "src/app/views/Notice/NoticeInfoNode.h"

#include "src/display/Kit.h"
#include "src/display/ScrollText.h"

NoticeInfoNode::NoticeInfoNode(const ViewData& notice) {
    addSprite(this, "public_oneFrameWide", {Display::cx, 580});
    addBoxText(this, rowName(notice), 26, {90, 915, 460, 70}, Align::Center, COLOR_GRAYBROWN);
    addSprite(this, "public_lineCut.png", {Display::cx, 905});
    addCloseButton(this, {600, 992});

    auto* body = add<ScrollText>(Rect{100, 190, 450, 700});
    body->addRoom(17);
    body->addParagraph(rowInfo(notice), 22);
    body->setBounce(true);
}
