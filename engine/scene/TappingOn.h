#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Touch.h"
#include "engine/scene/TouchPanel.h"

// Knows a finger that goes on tapping in its place. Whoever taps twice, or quickly to get past
// something, has not seen yet what has come under his finger meanwhile, and must not press it: a button
// of the view that his first tap has opened, the next row of a list that has moved up, a row of one that
// he has just stopped, what lay behind a result that has closed, or the same button at a higher price. It
// answers when he has paused.
//
// What only closes something or leads on (TouchPanel::leadsOn), as every area over the whole screen
// does, answers him after a short moment, however quickly he taps.
class TappingOn {
public:
    // Some seconds have passed.
    void pass(double seconds);
    // A layer that keeps touches from the whole screen has come or gone. One that is not seen, as during
    // a request, changes nothing for the player.
    void layerChanged(bool isSeen);

    // Whether a tap at this place would press what the player cannot have seen yet.
    bool isTooSoon(Node* scene, Vec2 place) const;
    // A touch has begun that was not too soon; any has ended, or has scrolled.
    void touched(Node* scene, Vec2 place);
    void ended(const Touch& touch);
    void scrolled() { isTapping_ = false; }
    // A touch has stopped a moving list, of which something else lies under the finger now.
    void stoppedList(Vec2 place);

private:
    // What has the place of the control now, if that is still the same.
    TouchPanel* sameControl(Node* scene) const;

    double now_ = 0;
    double layerAt_ = 0;  // when a layer has last come or gone, and one that was seen
    double seenLayerAt_ = 0;

    // The last touch that counted.
    bool isTapping_ = false;
    Vec2 place_;
    double downAt_ = 0;
    double upAt_ = 0;
    bool onLayer_ = false;
    // The last control that was touched about there, with its face and price then.
    bool knowsControl_ = false;
    NodeRef<TouchPanel> control_;
    Vec2 controlPlace_;
    std::string face_;
    std::int64_t price_ = 0;
};
