/*
 * Stacks the blocks of an info page from the top down. The height used so far is the only state:
 * every room and text adds to it and hangs below what came before, and putOnBoard finally cuts the
 * board to the total.
 */
#include "src/app/views/Info/InfoPage.h"

#include "src/display/Kit.h"
#include "src/display/ScrollText.h"

namespace {

constexpr float headHeight = 110;
constexpr float secondLine = -24;

}  // namespace

Node* InfoPage::addHead(std::string_view name, std::string_view line, Color color) {
    Node* head = addRoom(headHeight);
    addBoxText(head, name, 26, {112, 2, width - 130, 50}, Align::Left, color);
    addBoxText(head, line, 22, {112, secondLine - 16, 220, 32}, Align::Left, color);
    addSprite(addRoom(20), "public_lineCut.png", {width / 2, 0});
    return addPlaced(head, std::make_unique<Node>(), {48, 0});
}

void InfoPage::addWhereToGet(Handler<> open) {
    addButton(this, "btn_normalBlue.png", text(Text::whereToGet),
              {left + width - 80, -30 - headHeight / 2 + secondLine}, std::move(open));
}

void InfoPage::addHeading(std::string_view text) {
    addBoxText(addRoom(38), text, 22, {0, -17, width, 34}, Align::Left, COLOR_GRAYBROWN);
}

// The room's origin is at half its height: with 130 used, a room of 38 brings the total to 168 and
// lies at -149.
Node* InfoPage::addRoom(float height) {
    used_ += height;
    return addPlaced(this, std::make_unique<Node>(), {left, height / 2 - used_});
}

void InfoPage::addTexts(float highest, const std::function<void(ScrollText*)>& write) {
    // The content of a window without a height is as high as what is written.
    auto* texts = add<ScrollText>(Rect{left, 0, width, 0});
    write(texts);
    float written = texts->contentSize().height;
    // A text 200 high with a limit of 145 gets a window of 145 and bounces; one 90 high takes just
    // 90.
    float height = std::min(written, highest);
    texts->setSize(width, height);
    texts->setBounce(written > height);
    texts->scrollToTop();
    used_ += height;
    texts->setPosition(left, -used_);
}

void InfoPage::putOnBoard(View* view) {
    // The board is added after the page's content was built, so the page needs the higher order to
    // stay in front of it.
    setOrder(1);
    Rect board = addBoard(view, {width + 60, used_ + 28});
    setPosition(0, board.y + board.height);
}
