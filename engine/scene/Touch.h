#pragma once

#include "engine/render/Geometry.h"

// One finger, or the mouse, from the moment it comes down. Places are those of the scene. A finger
// trembles, so it has not moved before it is some points away from where it came down.
struct Touch {
    int finger = 0;
    Vec2 start;
    Vec2 position;
    Vec2 previous;  // where the finger was before this event
    int moves = 0;  // move events so far: at most one a frame, each a real movement
};
