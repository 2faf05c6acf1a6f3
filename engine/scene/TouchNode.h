#pragma once

#include "engine/scene/Node.h"
#include "engine/scene/Touch.h"

// The base of all nodes that can be touched; screens use Button, TouchPanel or ScrollView.
//
// At touch-down the nodes under the finger are asked from front to back. A node that takes
// the touch hears all that becomes of it; if it swallows touches, no node behind it is
// asked, save for the scroll views that it stands in. A touch never reaches a node that is
// hidden, scaled to 0 or outside its scroll view, or below such a one. A node that has a
// touch lets further fingers have no effect.
//
// Thumbs flick and stop lists by what lies in them. A touch that stops a visibly moving scroll view
// reaches nothing in it, and one that has gone 30 points presses nothing more in the scroll view that
// it began in: whatever has taken it there loses it.
class TouchNode : public Node {
public:
    // Whether it takes touches at all, and whether it keeps them from the nodes behind it.
    // Both may change at any time and count at touch-down.
    bool touchable() const { return touchable_; }
    void setTouchable(bool on) { touchable_ = on; }
    virtual bool swallowsTouches() const { return swallows_; }
    void setSwallowTouches(bool on) { swallows_ = on; }

    // Whether a point of the scene lies in this node's box.
    bool covers(Vec2 worldPoint) const { return boxContains(ownPoint(worldPoint)); }

protected:
    // Asked at touch-down: whether this node takes the touch.
    virtual bool takesTouch(const Touch& touch) { return covers(touch.position); }
    virtual void onTouchDown(const Touch&) {}
    virtual void onTouchMove(const Touch&) {}
    // Lifted, wherever that was.
    virtual void onTouchUp(const Touch&) {}
    // Taken away, such as by a phone call.
    virtual void onTouchLost(const Touch&) {}
    // Whether it scrolls: then it also takes the touches that a node inside it has swallowed.
    virtual bool sharesWithInside() const { return false; }

private:
    friend class TouchDispatcher;

    bool touchable_ = true;
    bool swallows_ = true;
    bool busy_ = false;
};
