/*
 * Stacks paragraphs and rooms downwards on one page node. used_ holds the height taken so far, so
 * an addition stands at -used_ and then calls grow(), which updates the content height and the
 * page together.
 */
#include "src/display/ScrollText.h"

#include <utility>

#include "src/display/UILabel.h"

namespace {

constexpr float scrollBarRoom = 10;

}  // namespace

ScrollText::ScrollText(Rect place, float gap)
    : ScrollView({place.width, place.height}), page_(add<Node>()), gap_(gap) {
    setPosition(place.x, place.y);
    clear();
}

Label* ScrollText::addParagraph(std::string_view text, float fontSize, Color color) {
    auto* paragraph = page_->add<UILabel>(text, fontSize, color);
    paragraph->setBox(size().width - scrollBarRoom);
    paragraph->setAnchor(0, 1);
    paragraph->setPosition(0, -used_);
    grow(paragraph->size().height + gap_);
    return paragraph;
}

Node* ScrollText::addRoom(float height) {
    auto* room = page_->add<Node>();
    // With 40 used, a room of 20 has its middle at -50, and a gap of 5 brings used_ to 65.
    room->setPosition(0, -used_ - height / 2);
    grow(height + gap_);
    return room;
}

void ScrollText::clear() {
    page_->removeAllChildren();
    grow(-used_);
    scrollToTop();
}

void ScrollText::rewrite(std::int64_t subject, const std::function<void()>& write) {
    const bool isSame = std::exchange(subject_, subject) == subject;
    // Must be read before clear(), which takes the content height down.
    const float scrolled = offset().y + contentSize().height;  // counted from the top
    clear();
    write();
    if (isSame) setOffset({0, scrolled - contentSize().height});
}

void ScrollText::grow(float height) {
    used_ += height;
    // The height comes first, since the page is placed by it.
    setContentHeight(used_);
    setBounce(used_ > size().height);
    page_->setPosition(0, contentSize().height);
}
