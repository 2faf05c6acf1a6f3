/*
 * Shows one page at a time and lets a finger pull the next one in from the side. `follow` moves
 * the pages through `put` while the drag lasts, then `scrollAuto` calls `settle`, which picks the
 * page to land on and starts the slide. The slide ends in `gotoPage`, which puts the pages in
 * order and sends the notice. `slide_` is nonzero as long as a slide is under way.
 */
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
    // Only the first page starts out visible, matching `current_` at 1.
    added->setVisible(pages_.empty());
    return pages_.emplace_back(addChild(std::move(added)));
}

void PageView::gotoPage(int number) {
    if (number < 1 || number > getPageCount()) return;
    current_ = number;
    // Clears `slide_` as well as stopping it, whether a caller cuts the slide short or the slide
    // itself ends here.
    stop(std::exchange(slide_, 0));
    for (Node* each : pages_) {
        each->setVisible(each == page(number));
        setX(each, 0);
    }
    onTouch({Event::PageChange, current_});
}

// With three circular pages, going back from 1 gives (0 - 1 + 3) % 3 + 1 = 3. Without the circle
// it gives 0, and going on from 3 gives 4, which becomes 0. A single page is never its own
// neighbour.
int PageView::neighbour(int way) const {
    const int count = getPageCount();
    const int beside = circular_ && count > 1 ? (current_ - 1 + way + count) % count + 1 : current_ + way;
    return beside <= count ? beside : 0;
}

bool PageView::follow(const TouchEvent& touch) {
    if (touch.phase == TouchEvent::Began) {
        if (pages_.empty()) return false;
        dragged_ = false;
        caught_ = slide_ != 0;
        if (!caught_) onTouch({Event::Began, current_});
        return true;
    }
    const bool moved = touch.phase == TouchEvent::Moved;
    if (moved && !dragged_ && touch.dragsSideways()) {
        dragged_ = true;
        // A drag that begins during a slide first jumps to the page where that would have ended,
        // so the finger moves a page that is in place.
        if (slide_ != 0) gotoPage(landing_);
    }
    if (dragged_ || (caught_ && !moved)) capture_->releaseOthers();
    if (moved && dragged_) {
        put(page(current_)->position().x + touch.position.x - touch.previous.x);
    } else if (dragged_) {
        speed_ = touch.speed.x;
        scrollAuto();
    } else if (touch.phase == TouchEvent::Ended && !caught_ && touch.stayedWithin(TouchEvent::tapReach)) {
        onTouch({Event::Clicked, current_});
    }
    return true;
}

// Pulled to the right, the page before comes in at the left, one width away; pulled to the left,
// the page after comes in at the right.
void PageView::put(float x) {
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

    const float end = turns ? -static_cast<float>(side) * size().width : 0;
    landing_ = turns ? coming : current_;
    // `gotoPage` runs at the end even if the page stays, so a page that slides back sends a
    // PageChange too.
    slide_ = run(sequence(over(slideSeconds, [=, this](float part) { put(x + (end - x) * part); }),
                          call([this] { gotoPage(landing_); })));
    return turns;
}

}  // namespace earlier
