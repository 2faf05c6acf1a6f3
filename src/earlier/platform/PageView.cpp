#include "src/earlier/platform/PageView.h"

#include "engine/scene/Action.h"
#include "src/earlier/platform/Nodes.h"
#include "src/earlier/services/GAudioManager.h"

namespace earlier {

namespace {

constexpr float flickSpeed = 10;
constexpr float slideSeconds = 0.3f;

}  // namespace

PageView::PageView(Rect viewRect, bool circular)
    : ClipNode({viewRect.width, viewRect.height}),
      capture_(listenToTouches(
          this, [this](const TouchEvent& touch) { return follow(touch); }, TouchArea::Capture)),
      circular_(circular) {
    setPosition(viewRect.x, viewRect.y);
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
        if (pages_.empty()) return false;
        dragged_ = false;
        caught_ = settling_;
        if (!caught_) onTouch({Event::Began, current_});
        return true;
    }
    if (caught_) {
        capture_->releaseOthers();
        return true;
    }
    if (touch.phase == TouchEvent::Moved) {
        const float from = dragged_ ? touch.previous.x : touch.start.x;
        dragged_ = dragged_ || std::fabs(touch.position.x - touch.start.x) >= TouchEvent::dragReach;
        if (!dragged_) return true;
        capture_->releaseOthers();
        drag(touch.position.x - from);
    } else if (dragged_) {
        speed_ = touch.speed.x;
        scrollAuto();
    } else if (touch.phase == TouchEvent::Ended && touch.stayedWithin(TouchEvent::dragReach)) {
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
    const int side = x > 0 ? -1 : 1;
    const int coming = neighbour(side);
    // A flick back to the current page keeps it, however far it was dragged.
    const float flick = x > 0 ? speed_ : -speed_;
    const bool turns =
        coming != 0 && (flick > flickSpeed || (std::fabs(x) > turnDistance && flick >= -flickSpeed));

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
