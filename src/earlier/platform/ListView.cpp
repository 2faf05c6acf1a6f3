#include "src/earlier/platform/ListView.h"

#include "engine/scene/Action.h"
#include "src/earlier/platform/Nodes.h"

namespace earlier {

namespace {

constexpr float tapReach = 10;
constexpr float resistance = 0.3f;
constexpr float glide = 6;  // times the last move

}  // namespace

ListView::ListView(Rect viewRect, Direction direction)
    : ClipNode({viewRect.width, viewRect.height}), direction_(direction), container_(add<Node>()) {
    setPosition(viewRect.x, viewRect.y);
    listenToTouches(
        this, [this](const TouchEvent& touch) { follow(touch); }, TouchArea::Capture);
    swallowTouches(this);
}

std::unique_ptr<ListItem> ListView::newItem(std::unique_ptr<Node> content) {
    return std::make_unique<ListItem>(std::move(content));
}

ListItem* ListView::addItem(std::unique_ptr<ListItem> item) {
    return items_.emplace_back(container_->addChild(std::move(item)));
}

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

    float passed = 0;
    for (ListItem* item : items_) {
        const auto [width, height] = item->size();
        item->setPosition(vertical ? Vec2{(size().width - width) / 2, length - passed - height}
                                   : Vec2{passed, (size().height - height) / 2});
        item->placeContent();
        passed += vertical ? height : width;
    }
    setContentOffset({0, size().height - container_->size().height});
}

void ListView::setContentOffset(Vec2 offset, float seconds) {
    container_->stopAllActions();
    if (seconds > 0)
        container_->run(moveTo(seconds, offset, Easing::EaseOut));
    else
        container_->setPosition(offset);
}

Vec2 ListView::within(Vec2 offset) const {
    const float left = std::min(0.f, size().width - container_->size().width);
    const float top = size().height - container_->size().height;
    return {std::clamp(offset.x, left, 0.f), std::clamp(offset.y, top, std::max(top, 0.f))};
}

void ListView::follow(const TouchEvent& touch) {
    if (touch.phase == TouchEvent::Began) {
        dragged_ = false;
        onTouch({Event::Began});
    } else if (touch.phase == TouchEvent::Moved) {
        dragged_ = dragged_ || !touch.stayedWithin(tapReach);
        if (dragged_ && scrolls_) drag(ownPoint(touch.position) - ownPoint(touch.previous));
        onTouch({Event::Moved});
    } else if (dragged_) {
        if (scrolls_) letGo();
        onTouch({Event::Ended});
    } else if (touch.phase == TouchEvent::Ended) {
        const auto hit = std::ranges::find_if(
            items_, [&](const ListItem* item) { return item->boxContains(item->ownPoint(touch.position)); });
        if (hit != items_.end()) onTouch({Event::Clicked, getItemPos(*hit)});
    }
}

void ListView::drag(Vec2 way) {
    speed_ = direction_ == Direction::Vertical ? Vec2{0, way.y} : Vec2{way.x, 0};
    const Vec2 wanted = getContentOffset() + speed_;
    const bool beyond = within(wanted) != wanted;
    setContentOffset(beyond && bounce_ ? getContentOffset() + speed_ * resistance : within(wanted));
}

void ListView::letGo() {
    setContentOffset(within(getContentOffset() + speed_ * glide), 0.3f);
}

}  // namespace earlier
