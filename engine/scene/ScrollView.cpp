#include "engine/scene/ScrollView.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/render/Renderer.h"
#include "engine/scene/Action.h"
#include "engine/scene/Stage.h"

namespace {

// How fast a gliding list slows down, and how much faster beyond its ends.
constexpr double friction = 2.5;
constexpr double frictionBeyond = 20;
// How much of a pull beyond the ends it follows.
constexpr float softness = 0.5f;
// How fast it springs back from there.
constexpr double spring = 12;
// Points a second below which it stands.
constexpr float standing = 20;
// Below which it only creeps, so that a finger aims at what lies in it.
constexpr float creeping = 60;
// A finger that never was farther from its start has only rolled.
constexpr float rolled = 15;

constexpr double barTime = 0.6;
constexpr double barFade = 0.3;
constexpr float barWidth = 4;

float length(Vec2 way) {
    return std::hypot(way.x, way.y);
}

}  // namespace

ScrollView::ScrollView(Size size, Direction direction) : direction_(direction) {
    auto content = std::make_unique<Node>();
    Node* raw = content.get();
    addChild(std::move(content));
    content_ = raw;
    setSize(size);
    setStepping(true);
}

Node& ScrollView::childHost() {
    return content_ ? *content_ : *this;
}

void ScrollView::setSize(Size size) {
    float top = offset().y + contentSize().height - this->size().height;
    Node::setSize(size);
    Size content = contentSize();
    content_->setSize(std::max(content.width, size.width), std::max(content.height, size.height));
    setOffset({offset().x, top + size.height - contentSize().height});
}

void ScrollView::setContentSize(Size wanted) {
    float top = offset().y + contentSize().height;
    content_->setSize(std::max(wanted.width, size().width), std::max(wanted.height, size().height));
    setOffset({offset().x, top - contentSize().height});
}

Vec2 ScrollView::lowest() const {
    return {size().width - contentSize().width, size().height - contentSize().height};
}

Vec2 ScrollView::within(Vec2 offset) const {
    Vec2 low = lowest();
    return {std::clamp(offset.x, low.x, 0.0f), std::clamp(offset.y, low.y, 0.0f)};
}

void ScrollView::setOffset(Vec2 offset) {
    stop(std::exchange(timed_, 0));
    speed_ = {};
    Vec2 place = within(offset);
    if (place != this->offset()) barTime_ = barTime;
    lastOffset_ = place;
    pace_ = 0;
    // A finger that holds the content meanwhile goes on from there.
    grip_ = grip_ + (place - this->offset());
    content_->setPosition(place);
}

void ScrollView::scrollTo(Vec2 offset, float seconds) {
    if (seconds <= 0) {
        setOffset(offset);
        return;
    }
    // The content is not pulled away from under a finger.
    if (held_) return;
    stop(std::exchange(timed_, 0));
    speed_ = {};
    Vec2 from = this->offset();
    Vec2 way = within(offset) - from;
    timed_ = run(over(
        seconds, [this, from, way](float progress) { content_->setPosition(from + way * progress); },
        Easing::EaseOut));
}

// Beyond its ends the content follows the finger only halfway.
Vec2 ScrollView::pulled(Vec2 offset, float share) const {
    Vec2 end = within(offset);
    return end + (offset - end) * share;
}

Vec2 ScrollView::finger(Vec2 world) const {
    Vec2 place = ownPoint(world);
    return direction_ == Direction::Vertical ? Vec2{0, place.y} : Vec2{place.x, 0};
}

void ScrollView::onTouchDown(const Touch& touch) {
    if (isMoving()) mainStage.touches.tappingOn.stoppedList(touch.position);
    held_ = true;
    flings_ = false;
    stop(std::exchange(timed_, 0));
    speed_ = {};
    pace_ = 0;
    dragged_ = {};
    hold(touch.position);
}

void ScrollView::hold(Vec2 place) {
    grip_ = pulled(offset(), 1 / softness) - finger(place);
}

void ScrollView::onTouchMove(const Touch& touch) {
    flings_ = flings_ || length(touch.position - touch.start) > rolled;
    // Without a jump by what the finger has trembled.
    if (touch.moves == 1) hold(touch.previous);
    Vec2 target = grip_ + finger(touch.position);
    if (std::isnan(target.x + target.y)) return;
    if (bounce_) {
        target = pulled(target, softness);
    } else if (Vec2 end = within(target); end != target) {
        // A finger that turns round takes the content with it at once.
        target = end;
        grip_ = end - finger(touch.position);
    }
    dragged_ = dragged_ + (target - offset());
    content_->setPosition(target);
}

void ScrollView::onTouchUp(const Touch&) {
    held_ = false;
    if (!inertia_ || !flings_ || length(speed_) < standing) speed_ = {};
}

void ScrollView::onTouchLost(const Touch& touch) {
    onTouchUp(touch);
}

void ScrollView::step(double seconds) {
    if (held_ && seconds > 0) {
        // The mean of the last few frames: a finger that pauses before it leaves flings nothing.
        speed_ = speed_ * 0.5f + dragged_ * static_cast<float>(0.5 / seconds);
        dragged_ = {};
    }
    if (!held_ && !timed_) glide(seconds);

    const Vec2 way = offset() - lastOffset_;
    pace_ = held_ || seconds <= 0 ? 0 : length(way) / static_cast<float>(seconds);
    barTime_ = way == Vec2{} ? std::max(0.0, barTime_ - seconds) : barTime;
    lastOffset_ = offset();
}

void ScrollView::glide(double seconds) {
    Vec2 place = offset() + speed_ * static_cast<float>(seconds);
    Vec2 end = within(place);
    bool beyond = place != end;
    if (beyond && !bounce_) {
        place = end;
        speed_ = {};
    }
    speed_ = speed_ * static_cast<float>(std::exp(-seconds * (beyond ? frictionBeyond : friction)));
    if (length(speed_) < standing) speed_ = {};
    if (beyond && speed_ == Vec2{}) {
        Vec2 left = (place - end) * static_cast<float>(std::exp(-seconds * spring));
        place = length(left) < 0.5f ? end : end + left;
    }
    if (place != offset()) content_->setPosition(place);
}

bool ScrollView::isMoving() const {
    // Where it turns round beyond an end, it only seems to stand.
    const bool springsBack = !held_ && length(offset() - within(offset())) * spring > creeping;
    return pace_ > creeping || springsBack;
}

bool ScrollView::letsTouchThrough(Vec2 own) const {
    return boxContains(own) && !isMoving();
}

void ScrollView::drawTree(Renderer& renderer) {
    drawTreeInBox(renderer);
    if (scrollBar_ && barTime_ > 0) drawBar(renderer);
}

void ScrollView::drawBar(Renderer& renderer) const {
    const bool vertical = direction_ == Direction::Vertical;
    const float window = vertical ? size().height : size().width;
    const float content = vertical ? contentSize().height : contentSize().width;
    if (content <= window) return;
    const float from =
        std::clamp(-(vertical ? offset().y : offset().x), 0.0f, content - window) / content * window;
    const float length = window / content * window;
    Rect place =
        vertical ? Rect{size().width - barWidth, from, barWidth, length} : Rect{from, 0, length, barWidth};
    auto opacity = static_cast<std::uint8_t>(120 * std::min(1.0, barTime_ / barFade));

    const Renderer::State& outer = renderer.state();
    const Renderer::State own{outer.transform * toParent(), outer.tint};
    renderer.setState(own);
    renderer.picture(nullptr, place, {0, 0, 1, 1}, {255, 255, 255, opacity});
    renderer.setState(outer);
}
