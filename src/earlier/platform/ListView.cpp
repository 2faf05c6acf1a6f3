/*
 * Scrolls a row or column of items by moving the one container that holds them. `reload` lays the
 * items out and sets the container's size, against which `within` then works out the ends. Touches
 * arrive in `follow`, which turns them into drags, a glide on release or a click on an item. Every
 * move goes through `setContentOffset`, which also ends a glide that is under way.
 */
#include "src/earlier/platform/ListView.h"

#include <cmath>

#include "engine/scene/Action.h"

namespace earlier {

namespace {

constexpr float resistance = 0.3f;
constexpr float glide = 6;  // times the last move
constexpr float glideSeconds = 0.3f;
// Points a second below which no eye sees it glide.
constexpr float creeping = 60;

}  // namespace

ListView::ListView(Rect viewRect, Direction direction)
    : ClipNode({viewRect.width, viewRect.height}),
      direction_(direction),
      container_(add<Node>()),
      capture_(listenToTouches(
          this, [this](const TouchEvent& touch) { follow(touch); }, TouchArea::Capture)) {
    setPosition(viewRect.x, viewRect.y);
    swallowTouches(this);
}

std::unique_ptr<ListItem> ListView::newItem(std::unique_ptr<Node> content) {
    return std::make_unique<ListItem>(std::move(content));
}

ListItem* ListView::addItem(std::unique_ptr<ListItem> item) {
    return items_.emplace_back(container_->addChild(std::move(item)));
}

// An item that isn't in the list is left untouched.
void ListView::removeItem(ListItem* item) {
    if (std::erase(items_, item) > 0) item->remove();
}

ListItem* ListView::getItem(int position) const {
    return position >= 1 && position <= std::ssize(items_) ? items_[position - 1] : nullptr;
}

int ListView::getItemPos(const ListItem* item) const {
    const auto found = std::ranges::find(items_, item);
    return found == items_.end() ? 0 : static_cast<int>(found - items_.begin()) + 1;
}

void ListView::reload() {
    const bool vertical = direction_ == Direction::Vertical;
    float length = 0;
    for (const ListItem* item : items_) length += vertical ? item->size().height : item->size().width;
    container_->setSize(vertical ? Size{size().width, length} : Size{length, size().height});

    // Vertical items are placed from the top down, though y grows upwards. Items of 100 and 150
    // give a length of 250, so the first lies at y 150 and the second at 0.
    float passed = 0;
    for (ListItem* item : items_) {
        const auto [width, height] = item->size();
        item->setPosition(vertical ? Vec2{(size().width - width) / 2, length - passed - height}
                                   : Vec2{passed, (size().height - height) / 2});
        item->placeContent();
        passed += vertical ? height : width;
    }
    // Brings the upper edge of the content to that of the view: 250 points in a view of 300 start
    // at 50. A horizontal container is as high as the view, which gives 0.
    setContentOffset({0, size().height - container_->size().height});
}

void ListView::setContentOffset(Vec2 offset, float seconds) {
    container_->stopAllActions();
    gliding_ = false;
    if (seconds > 0)
        container_->run(moveTo(seconds, offset, Easing::EaseOut));
    else
        container_->setPosition(offset);
}

// In a view 300 high, content of 500 may lie from -200 to 0. Content of 200 has both limits at 100
// and so can't move.
Vec2 ListView::within(Vec2 offset) const {
    const float left = std::min(0.f, size().width - container_->size().width);
    const float top = size().height - container_->size().height;
    return {std::clamp(offset.x, left, 0.f), std::clamp(offset.y, top, std::max(top, 0.f))};
}

void ListView::follow(const TouchEvent& touch) {
    if (touch.phase == TouchEvent::Began) {
        // A finger that catches a gliding list presses nothing either.
        dragged_ = gliding_;
        // Setting the offset it has already stops the glide on the spot. This clears `gliding_`,
        // which is why `dragged_` takes its value first.
        if (gliding_) setContentOffset(getContentOffset());
        return onTouch({Event::Began});
    }
    if (touch.phase == TouchEvent::Moved && scrolls_) {
        const bool drags = direction_ == Direction::Vertical ? touch.dragsUpright() : touch.dragsSideways();
        dragged_ = dragged_ || drags;
    }
    if (dragged_) capture_->releaseOthers();
    if (touch.phase == TouchEvent::Moved) {
        if (dragged_ && scrolls_) drag(ownWay(touch.previous, touch.position));
        onTouch({Event::Moved});
    } else if (dragged_) {
        // The speed is turned into a way that ends at the finger, so that `ownWay` can convert it
        // into the list's own space like a move.
        letGo(scrolls_ ? ownWay(touch.position - touch.speed, touch.position) : Vec2());
        onTouch({Event::Ended});
    } else if (touch.phase == TouchEvent::Ended && touch.stayedWithin(TouchEvent::tapReach)) {
        const auto hit = std::ranges::find_if(
            items_, [&](const ListItem* item) { return item->boxContains(item->ownPoint(touch.position)); });
        if (hit != items_.end()) onTouch({Event::Clicked, getItemPos(*hit)});
    }
}

// Both points are converted before they are subtracted, so a scaled list still follows the finger.
Vec2 ListView::ownWay(Vec2 from, Vec2 to) const {
    const Vec2 way = ownPoint(to) - ownPoint(from);
    return direction_ == Direction::Vertical ? Vec2{0, way.y} : Vec2{way.x, 0};
}

void ListView::drag(Vec2 way) {
    const Vec2 wanted = getContentOffset() + way;
    const bool beyond = within(wanted) != wanted;
    // Past an end, a move of 10 points shifts a bouncing list by 3; without bounce it stops at the
    // end.
    setContentOffset(beyond && bounce_ ? getContentOffset() + way * resistance : within(wanted));
}

// A speed of 10 aims 60 points further, held within the ends. As the target is always within them,
// this also brings back a list that was pulled too far.
void ListView::letGo(Vec2 speed) {
    const Vec2 end = within(getContentOffset() + speed * glide);
    if (end == getContentOffset()) return;
    const Vec2 way = end - getContentOffset();
    setContentOffset(end, glideSeconds);
    // It slows down with the square of the time that is left.
    const float left = std::sqrt(creeping * glideSeconds / (3 * std::hypot(way.x, way.y)));
    // A way of 60 points gives `left` of about 0.32, so the list counts as gliding for some 0.2 of
    // the 0.3 seconds. Ways of up to 6 points give 1 or more and never count. The flag has to be
    // set after `setContentOffset`, which clears it.
    gliding_ = left < 1;
    if (gliding_)
        container_->run(sequence(wait(glideSeconds * (1 - left)), call([this] { gliding_ = false; })));
}

}  // namespace earlier
