#pragma once

#include <cstdint>
#include <functional>

#include "engine/scene/TouchNode.h"

// What becomes of a touch that a panel or button has taken.
enum class TouchPhase {
    Down,
    Move,
    Release,  // lifted inside the panel
    Cancel,   // lifted outside, or taken away
};

// An area that can be touched and is not seen. It may be larger than the screen.
//
//     auto* anywhere = view->add<TouchPanel>(Size{2000, 2000});
//     anywhere->onTouch = [this](TouchPhase phase, const Touch& touch) {
//         if (phase == TouchPhase::Release && touch.moves < 10) close();
//     };
class TouchPanel : public TouchNode {
public:
    explicit TouchPanel(Size size);

    // Hears of the touches that begin here. A panel without it still takes and swallows them.
    std::function<void(TouchPhase, const Touch&)> onTouch;
    // Asked at touch-down, beside the panel's box, whether the panel takes the touch.
    std::function<bool(const Touch&)> accepts;

    // For whoever goes on tapping here (TappingOn). What a press costs now, where that may rise from one
    // press to the next, or where a show in between is tapped away:
    std::function<std::int64_t()> price;
    // Set for what only closes something, goes on, or gives for free.
    bool leadsOn = false;

protected:
    bool takesTouch(const Touch& touch) override;
    void onTouchDown(const Touch& touch) override { tell(TouchPhase::Down, touch); }
    void onTouchMove(const Touch& touch) override { tell(TouchPhase::Move, touch); }
    void onTouchUp(const Touch& touch) override;
    void onTouchLost(const Touch& touch) override { tell(TouchPhase::Cancel, touch); }

private:
    void tell(TouchPhase phase, const Touch& touch);
};
