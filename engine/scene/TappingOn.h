#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Touch.h"
#include "engine/scene/TouchPanel.h"

// Knows a finger that goes on tapping in its place. Whoever taps twice, or quickly to get past
// something, has not seen yet what has come under his finger meanwhile, and must not press it: a button
// of the view that his first tap has opened, the next row of a list that has moved up, a row of one that
// he has just stopped, what lay behind a result that has closed, or the same button at a higher price.
//
// What has changed there answers nothing for a moment. From then on he gets on, however quickly he taps:
// what only closes something, leads on or gives (TouchPanel::leadsOn) answers, as does every area over the
// whole screen. All else waits until he has paused.
class TappingOn {
public:
    // Some seconds have passed.
    void pass(double seconds);
    // A layer that keeps touches from the whole screen has come or gone. Behind one that is not seen, as
    // during a request, everything stays the same for the player. When that was long and he has tapped on,
    // he gets a moment to see that it is over before he pays once more.
    void layerChanged(bool isSeen, bool goes = false);

    // What lies at this place and a tap must not press, since the player cannot have seen it yet.
    std::vector<TouchPanel*> unseenAt(Node* scene, Vec2 place) const;
    // A touch begins, and presses all but that; has ended; has scrolled.
    void touched(Node* scene, Vec2 place, const std::vector<TouchPanel*>& unseen);
    void ended(const Touch& touch);
    void scrolled() { place_.reset(); }
    // A touch has stopped a moving list, of which something else lies under the finger now.
    void stoppedList(Vec2 place);

private:
    void forgetControl();
    // Whether the same lies there as at the last touch that counted, and costs no more.
    bool isUnchanged(Node* scene) const;

    double now_ = 0;
    double changedAt_ = 0;   // when something has last come or gone
    double upAt_ = 0;        // when the thumb has last left its place
    double restsUntil_ = 0;  // what names a price

    // The last touch that pressed something, and what that was, with its face and price then. One that has
    // only stopped a list asks for no more care with what costs.
    std::optional<Vec2> place_;
    bool stoppedList_ = false;
    NodeRef<TouchPanel> control_;
    std::string face_;
    std::int64_t price_ = 0;
};
