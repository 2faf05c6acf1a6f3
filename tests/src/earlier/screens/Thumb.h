#pragma once

#include "tests/harness/Harness.h"

namespace earlier {

// A thumb on a phone: the glass reports it 120 times a second whatever the frame rate, it never lies
// quite still, and it lifts at any moment of a frame. Its trembling follows `chance`.
//
//     Thumb thumb(*this, 30);
//     thumb.stroke({320, 300}, {20, 400}, 0.1);       // a flick
//     thumb.stroke({320, 300}, {20, 400}, 0.6, 0.3);  // a drag that comes to rest
class Thumb {
public:
    Thumb(Harness& game, int framesPerSecond) : game_(game), frameSeconds_(1.0 / framesPerSecond) {}

    void stroke(Vec2 from, Vec2 way, double seconds, double rest = 0);
    void tap(Vec2 place) { stroke(place, {}, 0.07); }
    void wait(double seconds);

private:
    Harness& game_;
    double frameSeconds_;
    double sinceFrame_ = 0;
};

}  // namespace earlier
