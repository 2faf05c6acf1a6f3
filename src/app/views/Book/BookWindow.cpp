/*
 * Draws the frame and the close button at fixed places, then turns the caption ids into texts and
 * hands them to the tab strip.
 */
#include "src/app/views/Book/BookWindow.h"

#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"

void addBookWindow(View* view, std::initializer_list<int> captions,
                   std::function<std::unique_ptr<Node>(int)> makePage) {
    addSprite(view, "public_oneFrameWide", {Display::cx, 555})->setSize(600, 810);
    addSprite(view, "uiPublic/public_twoFrameLine.png", {Display::cx, 862});
    addCloseButton(view, {600, 942})->setOrder(1);

    std::vector<std::string> texts;
    for (int caption : captions) texts.push_back(text(caption));
    // makePage is moved from here, so nothing below may use it.
    addTabPages(view, {112, 890}, texts, std::move(makePage), 107)->setOrder(1);
}
