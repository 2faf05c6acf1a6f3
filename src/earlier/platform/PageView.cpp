#include "src/earlier/platform/PageView.h"

#include "engine/scene/Action.h"
#include "src/earlier/platform/Nodes.h"
#include "src/earlier/services/GAudioManager.h"

namespace earlier {

namespace {

constexpr float tapReach = 5;
constexpr float flickSpeed = 10;
constexpr float slideSeconds = 0.3f;

}  // namespace

PageView::PageView(Rect viewRect, bool circular)
    : ClipNode({viewRect.width, viewRect.height}), circular_(circular) {
    setPosition(viewRect.x, viewRect.y);
    listenToTouches(
        this, [this](const TouchEvent& touch) { return follow(touch); }, TouchArea::Capture);
    swallowTouches(this);
}

Node* PageView::addPage(std::unique_ptr<Node> added) {
    added->setVisible(pages_.empty());
    return pages_.emplace_back(addChild(std::move(added)));
}

void PageView::gotoPage(int number) {
    if (number < 1 || number > getPageCount()) return;
    current_ = number;
    settling_ = false;
    for (Node* each : pages_) {
        each->stopAllActions();
        each->setVisible(each == page(number));
        setX(each, 0);
    }
    onTouch({Event::PageChange, current_});
}

int PageView::neighbour(int way) const {
    const int count = getPageCount();
    const int beside = circular_ && count > 1 ? (current_ - 1 + way + count) % count + 1 : current_ + way;
    return beside <= count ? beside : 0;
}

bool PageView::follow(const TouchEvent& touch) {
    if (touch.phase == TouchEvent::Began) {
        if (settling_ || pages_.empty()) return false;
        dragged_ = false;
        speed_ = 0;
        onTouch({Event::Began, current_});
    } else if (touch.phase == TouchEvent::Moved) {
        const float from = dragged_ ? touch.previous.x : touch.start.x;
        dragged_ = dragged_ || !touch.stayedWithin(tapReach);
        speed_ = touch.position.x - touch.previous.x;
        if (dragged_) drag(touch.position.x - from);
    } else if (dragged_) {
        scrollAuto();
    } else if (touch.phase == TouchEvent::Ended) {
        onTouch({Event::Clicked, current_});
    }
    return true;
}

void PageView::drag(float way) {
    const float x = page(current_)->position().x + way;
    const int side = x > 0 ? -1 : 1;
    for (int number = 1; number <= getPageCount(); ++number) {
        page(number)->setVisible(number == current_ || number == neighbour(side));
        setX(page(number), number == current_ ? x : x + static_cast<float>(side) * size().width);
    }
}

void PageView::scrollAuto() {
    if (settle(size().width / 2)) customEvents().dispatchEvt({GAudioManager::SLIDE_SOUND_EVENT, {}, this});
}

bool PageView::settle(float turnDistance) {
    if (pages_.empty()) return false;
    const float x = page(current_)->position().x;
    const bool back = (x > turnDistance || speed_ > flickSpeed) && neighbour(-1) != 0;
    const bool onwards = (-x > turnDistance || -speed_ > flickSpeed) && neighbour(1) != 0;
    const int side = x > 0 ? -1 : 1;
    const int coming = neighbour(side);
    const bool turns = (back || onwards) && coming != 0;

    const float aside = static_cast<float>(side) * size().width;
    const auto slide = [this](int number, float to) {
        return moveTo(slideSeconds, {to, page(number)->position().y});
    };
    settling_ = true;
    if (coming != 0) page(coming)->run(slide(coming, turns ? 0 : aside));
    page(current_)->run(sequence(slide(current_, turns ? -aside : 0),
                                 call([this, shown = turns ? coming : current_] { gotoPage(shown); })));
    return turns;
}

}  // namespace earlier
