#pragma once

#include <cmath>
#include <functional>
#include <type_traits>

#include "engine/scene/TouchNode.h"

namespace earlier {

// What a finger does. Places are those of the scene.
struct TouchEvent {
    enum Phase { Began, Moved, Ended, Cancelled };
    // From so far on, a touch of something that scrolls is a drag and presses nothing.
    static constexpr float dragReach = 10;
    // A touch that scrolls nothing is a tap as long as it stays this near.
    static constexpr float tapReach = 30;

    Phase phase;
    Vec2 position;
    Vec2 previous;
    Vec2 start;
    Vec2 speed;  // the way in a sixtieth of a second; none once the finger has come to rest

    // Whether the finger is less than that far from where it came down, along both axes.
    bool stayedWithin(float distance) const;
    // Whether it drags something up or down, or sideways. A drag sideways has gone at least as far
    // sideways as up or down, since a list may stand on a page.
    bool dragsUpright() const { return std::fabs(position.y - start.y) >= dragReach; }
    bool dragsSideways() const;
    // Whether the finger was lifted within the box around the node and its children.
    bool endedOn(const Node& node) const;
};

// Makes any node touchable, as its child. It hears of the touches that begin within the box around
// the node and its children; at Began the listener says whether it wants the rest. A listener
// without a result wants all.
//
//     listenToTouches(card, [this](const TouchEvent& touch) {
//         if (touch.phase == TouchEvent::Ended) pick();
//     });
class TouchArea : public TouchNode {
public:
    enum Mode {
        Swallow,  // asked after the node's children; nobody behind gets the touch
        PassOn,   // the same, but those behind get it too
        Capture,  // asked before the children, who still get the touch
    };
    using Listener = std::function<bool(const TouchEvent&)>;

    // Takes the place of the node's earlier listener for the same phase.
    static TouchArea* attach(Node* node, Listener listener, Mode mode);

    // Whether a touch there lies within the box around the node and its children.
    bool surrounds(Vec2 place) const;
    // Cancels the touch in hand for everybody else who has taken it, unless another was quicker.
    void releaseOthers();

protected:
    bool takesTouch(const Touch& touch) override;
    void onTouchMove(const Touch& touch) override;
    void step(double seconds) override;
    void onTouchUp(const Touch& touch) override { finish(TouchEvent::Ended, touch); }
    void onTouchLost(const Touch& touch) override { finish(TouchEvent::Cancelled, touch); }

private:
    bool tell(TouchEvent::Phase phase, const Touch& touch);
    void finish(TouchEvent::Phase phase, const Touch& touch);

    Listener listener_;
    Touch touch_;
    Vec2 way_;    // since the last step
    Vec2 speed_;  // in the last frame that saw a move
    double restSeconds_ = 0;
    bool held_ = false;
    bool released_ = false;
};

template <class Call>
TouchArea* listenToTouches(Node* node, Call call, TouchArea::Mode mode = TouchArea::Swallow) {
    if constexpr (std::is_void_v<std::invoke_result_t<Call, const TouchEvent&>>) {
        return TouchArea::attach(
            node, [call](const TouchEvent& touch) { return call(touch), true; }, mode);
    } else {
        return TouchArea::attach(node, std::move(call), mode);
    }
}

// The node keeps touches from those behind it, and does nothing with them.
TouchArea* swallowTouches(Node* node);
// A transparent layer over the whole screen that does so. What other fingers press is lost.
Node* addSwallowLayer(Node* parent, int order);

// Switches the touch capture of the running scene off, so that nothing in it can be touched: until
// release(), the end of the lock, or the end of that scene.
class TouchCaptureLock {
public:
    TouchCaptureLock() = default;
    ~TouchCaptureLock() { release(); }
    TouchCaptureLock(const TouchCaptureLock&) = delete;
    TouchCaptureLock& operator=(const TouchCaptureLock&) = delete;

    void lock();
    void release();

private:
    NodeRef<Node> layer_;
};

}  // namespace earlier
