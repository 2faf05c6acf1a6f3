/*
 * Follows a finger on behalf of a node and reports it to one listener. A touch is offered to
 * takesTouch; if the listener wants it, the area enters a shared list of holders and steps each
 * frame to measure speed, until finish ends it. Through that list releaseOthers can cancel the
 * same finger for the other areas. The swallow layers and the capture lock are built from such
 * areas.
 */
#include "src/earlier/platform/TouchArea.h"

#include <limits>

#include "engine/scene/Action.h"
#include "engine/scene/Stage.h"
#include "src/earlier/platform/Nodes.h"

namespace earlier {

namespace {

constexpr int beforeAll = std::numeric_limits<int>::max();
constexpr int behindAll = std::numeric_limits<int>::min();
constexpr double secondsToRest = 0.05;

// The areas that have a touch.
std::vector<NodeRef<TouchArea>>& holders() {
    static std::vector<NodeRef<TouchArea>> all;
    return all;
}

}  // namespace

bool TouchEvent::stayedWithin(float distance) const {
    return std::fabs(position.x - start.x) < distance && std::fabs(position.y - start.y) < distance;
}

bool TouchEvent::dragsSideways() const {
    const float way = std::fabs(position.x - start.x);
    return way >= dragReach && way >= std::fabs(position.y - start.y);
}

bool TouchEvent::endedOn(const Node& node) const {
    return phase == Ended && cascadeBoundingBox(node).contains(position);
}

TouchArea* TouchArea::attach(Node* node, Listener listener, Mode mode) {
    const int order = mode == Capture ? beforeAll : behindAll;
    TouchArea* area = nullptr;
    // An area is recognised by its order. Swallow and PassOn share one, so either replaces the
    // other, while a Capture area can stand beside them on the same node.
    for (const auto& child : node->children()) {
        if (!area && child->order() == order) area = dynamic_cast<TouchArea*>(child.get());
    }
    if (!area) area = node->addAt<TouchArea>(order);
    area->listener_ = std::move(listener);
    // An area found again may have been switched off by its earlier user.
    area->setTouchable(true);
    area->setSwallowTouches(mode == Swallow);
    return area;
}

bool TouchArea::tell(TouchEvent::Phase phase, const Touch& touch) {
    // Kept because releaseOthers compares the finger and passes this touch on.
    touch_ = touch;
    // The finger leaves in the middle of a frame, so the last whole one counts, if there was any.
    const Vec2 speed = phase == TouchEvent::Ended && speed_ == Vec2() ? way_ : speed_;
    // A copy, since the listener may replace itself.
    return Listener(listener_)({phase, touch.position, touch.previous, touch.start, speed});
}

bool TouchArea::surrounds(Vec2 place) const {
    return cascadeBoundingBox(*parent()).contains(place);
}

bool TouchArea::takesTouch(const Touch& touch) {
    if (!surrounds(touch.position)) return false;
    if (held_) return true;  // a second finger, which is kept from the others and has no effect
    way_ = speed_ = {};
    if (!tell(TouchEvent::Began, touch)) return false;
    held_ = true;
    released_ = false;
    setStepping(true);
    // Areas that are gone or have let go are cleared out here, when a new touch is taken, and not
    // when a touch ends. Readers of the list must therefore test for both.
    std::erase_if(holders(), [this](TouchArea* area) { return !area || !area->held_ || area == this; });
    holders().emplace_back(this);
    return true;
}

void TouchArea::onTouchMove(const Touch& touch) {
    // Summed up, since several moves may come within a frame; step() turns the sum into a speed.
    way_ = way_ + (touch.position - touch.previous);
    if (!released_ && touchable()) tell(TouchEvent::Moved, touch);
}

void TouchArea::step(double seconds) {
    if (seconds <= 0) return;
    if (way_ != Vec2()) {
        // Scaled to a sixtieth of a second: 10 units in a frame of 1/30 second give a speed of 5.
        // Frames without a move keep the last speed until more than 0.05 seconds have passed.
        speed_ = std::exchange(way_, {}) * static_cast<float>(1 / (60 * seconds));
        restSeconds_ = 0;
    } else if ((restSeconds_ += seconds) > secondsToRest) {
        speed_ = {};
    }
}

void TouchArea::finish(TouchEvent::Phase phase, const Touch& touch) {
    held_ = false;
    setStepping(false);
    // What was switched off meanwhile is not pressed.
    if (!released_) tell(touchable() ? phase : TouchEvent::Cancelled, touch);
}

void TouchArea::releaseOthers() {
    if (released_) return;
    // Walks a copy, since a listener told of the cancelling may change the list. The flag is set
    // before the call, so each area hears of it once, and a later releaseOthers() of its own
    // returns at once.
    for (TouchArea* other : std::vector(holders())) {
        if (!other || other == this || !other->held_ || other->touch_.finger != touch_.finger) continue;
        if (!std::exchange(other->released_, true)) other->tell(TouchEvent::Cancelled, touch_);
    }
}

TouchArea* swallowTouches(Node* node) {
    return listenToTouches(node, [](const TouchEvent&) {});
}

Node* addSwallowLayer(Node* parent, int order) {
    Node* layer = parent->addAt<Node>(order);
    layer->setSize(screenSize);
    swallowTouches(layer);
    mainStage.touches.losePresses();
    return layer;
}

void TouchCaptureLock::lock() {
    // Locking twice leaves one active layer, in the scene that is running now.
    release();
    if (Scene* scene = runningScene()) layer_ = addSwallowLayer(scene, beforeAll);
}

void TouchCaptureLock::release() {
    Node* layer = std::exchange(layer_, {});
    if (!layer) return;
    // Not removed here: a lock may end while the stage is freeing the node that held it.
    layer->setVisible(false);
    layer->run(removeSelf());
}

}  // namespace earlier
