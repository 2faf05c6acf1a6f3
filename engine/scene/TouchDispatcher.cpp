/*
 * Gathers what the fingers do during a frame and plays it back in order from dispatch, where an
 * event begins a touch, notes its newest place or ends it. begin asks the nodes that collect has
 * found, front to back, and keeps the takers in held_ for deliverMove and end. Calls to nodes may
 * change the scene, so takers are kept as NodeRef and checked again before each call, and lost
 * presses are first marked, then told between events.
 */
#include "engine/scene/TouchDispatcher.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/data/Guard.h"
#include "engine/scene/Keyboard.h"

namespace {

// A finger that is no farther from where it came down only trembles.
constexpr float tremble = 6;
// One that is farther has scrolled its list.
constexpr float longestPress = 30;

float distance(Vec2 from, Vec2 to) {
    return std::hypot(to.x - from.x, to.y - from.y);
}

// A node counts as inside itself. The climb ends at outer, or at null when outer is not among the
// parents.
bool isInside(const Node* node, const Node* outer) {
    while (node && node != outer) node = node->parent();
    return node != nullptr;
}

}  // namespace

// Adds nodes front to back: first the children of order 0 and above, from the last to the first,
// then the node itself, then the children of negative order, which lie behind it. This needs
// children() to be sorted by rising order, since the first loop stops at the first negative one.
void TouchDispatcher::collect(Node& node, const Transform& parent, Vec2 place, Reached& found) {
    if (!node.visible()) return;
    Transform world = parent * node.toParent();
    if (world.determinant() == 0) return;

    // A node that lets no touch through at this place shuts out its children, but may still be
    // found itself.
    bool reachesChildren = node.letsTouchThrough(world.inverse().apply(place));
    const auto& children = node.children();
    auto child = children.rbegin();
    for (; reachesChildren && child != children.rend() && (*child)->order() >= 0; ++child) {
        collect(**child, world, place, found);
    }
    if (auto* touchable = dynamic_cast<TouchNode*>(&node); touchable && touchable->touchable()) {
        found.push_back(touchable);
    }
    for (; reachesChildren && child != children.rend(); ++child) {
        collect(**child, world, place, found);
    }
}

TouchDispatcher::Reached TouchDispatcher::reachedFrom(Node* scene, Vec2 place) {
    Reached found;
    if (scene) collect(*scene, {}, place, found);
    return found;
}

// Gives held_.size() for a finger that holds nothing, so callers must compare before they use the
// index.
std::size_t TouchDispatcher::find(int finger) const {
    std::size_t i = 0;
    while (i < held_.size() && held_[i].touch.finger != finger) ++i;
    return i;
}

void TouchDispatcher::dispatch(Node* scene, double seconds) {
    tappingOn.pass(seconds);
    // The queue is emptied before the first event is handled, so an event queued by a node's
    // reaction waits for the next dispatch and does not disturb this loop.
    for (const Event& event : std::exchange(events_, {})) {
        tellOfLostPresses();
        if (event.kind == Kind::AllLost) {
            while (!held_.empty()) end(0, true);
            continue;
        }
        std::size_t index = find(event.finger);
        bool known = index < held_.size();
        if (event.kind == Kind::Down) {
            // A finger that comes down again without having been lifted first loses its old touch,
            // so held_ has one entry a finger.
            if (known) end(index, true);
            begin(scene, event);
        } else if (known) {
            // Only the newest place is kept here. Several moves in one frame thus become one
            // onTouchMove, sent at the end of dispatch or by end.
            held_[index].latest = event.position;
            if (event.kind == Kind::Up) end(index, false);
        }
    }
    tellOfLostPresses();
    for (Held& held : held_) deliverMove(held);
}

// Only marked here: it may be called while a touch is told to its takers.
void TouchDispatcher::losePresses() {
    for (Held& held : held_) held.pressLost = true;
}

void TouchDispatcher::tellOfLostPresses() {
    for (Held& held : held_) {
        if (std::exchange(held.pressLost, false)) loseTakers(held, true);
    }
}

bool TouchDispatcher::scrolls(const Node* node) {
    const auto* touchable = dynamic_cast<const TouchNode*>(node);
    return touchable && touchable->sharesWithInside();
}

bool TouchDispatcher::isInList(const Node* node) {
    while (node && !scrolls(node)) node = node->parent();
    return node != nullptr;
}

void TouchDispatcher::loseTakers(Held& held, bool all) {
    for (const NodeRef<TouchNode>& each : std::exchange(held.takers, {})) {
        TouchNode* node = each;
        if (!node) continue;
        // Scroll views keep the touch in either case. With all false, takers outside any scroll
        // view keep it too.
        if (scrolls(node) || !(all || isInList(node))) {
            held.takers.push_back(each);
            continue;
        }
        node->busy_ = false;
        guarded("a touch", [&] { node->onTouchLost(held.touch); });
    }
}

void TouchDispatcher::begin(Node* scene, const Event& event) {
    ++begun_;
    guarded("typing", [&] { keyboard.touched(event.position); });
    Held held;
    held.touch = {event.finger, event.position, event.position, event.position, 0};
    held.latest = event.position;
    // These nodes take part below and may swallow the touch, but are not pressed by it.
    const auto unseen = tappingOn.unseenAt(scene, event.position);
    tappingOn.touched(scene, event.position, unseen);
    const TouchNode* swallower = nullptr;
    for (const NodeRef<TouchNode>& each : reachedFrom(scene, event.position)) {
        TouchNode* node = each;
        // Once a node has swallowed the touch, only scrolling nodes around that node are still
        // asked. The null check matters because an earlier onTouchDown may have removed a node
        // found before.
        if (!node || (swallower && !(node->sharesWithInside() && isInside(swallower, node)))) continue;
        bool takes = false;
        guarded("a touch", [&] { takes = node->takesTouch(held.touch); });
        if (!takes) continue;
        if (!swallower && node->swallowsTouches()) swallower = node;
        // This comes after the swallowing, so a second finger on a busy button does nothing and
        // does not fall through to what lies behind.
        if (node->busy_ || std::ranges::find(unseen, node) != unseen.end()) continue;
        node->busy_ = true;
        held.takers.push_back(each);
        guarded("a touch", [&] { node->onTouchDown(held.touch); });
    }
    // Added last, so a losePresses called from onTouchDown does not mark this touch.
    held_.push_back(std::move(held));
}

void TouchDispatcher::deliverMove(Held& held) {
    Touch& touch = held.touch;
    // While the finger trembles, previous follows it but position stays at the start. If it comes
    // down at x 100, trembles to 104 and goes on to 108, the first move tells of a step from 104
    // to 108, not of a jump by 8.
    if (touch.moves == 0 && distance(touch.start, held.latest) < tremble) {
        touch.previous = held.latest;
        return;
    }
    if (held.latest == touch.position) return;
    if (touch.moves > 0) touch.previous = touch.position;
    touch.position = held.latest;
    ++touch.moves;
    for (TouchNode* node : held.takers) {
        if (node) guarded("a touch", [&] { node->onTouchMove(touch); });
    }
    if (distance(touch.start, touch.position) <= longestPress) return;
    tappingOn.scrolled();
    loseTakers(held, false);
}

void TouchDispatcher::end(std::size_t index, bool lost) {
    // Taken out of held_ before any node is told, so that a losePresses called from there passes
    // this touch by.
    Held held = std::move(held_[index]);
    held_.erase(held_.begin() + static_cast<std::ptrdiff_t>(index));
    // Brings the last movement first, which may still take the touch from nodes in a scroll view
    // when it ends more than 30 points away.
    deliverMove(held);
    tappingOn.ended(held.touch);
    held.touch.previous = held.touch.position;
    for (TouchNode* node : held.takers) {
        if (!node) continue;
        node->busy_ = false;
        guarded("a touch", [&] { lost ? node->onTouchLost(held.touch) : node->onTouchUp(held.touch); });
    }
}
