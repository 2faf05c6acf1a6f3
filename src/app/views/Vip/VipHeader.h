#pragma once

#include "engine/scene/Node.h"

// The player's VIP level and the way to the next, on a plate of 550 by 130 points around its place.
// The right of the plate is left free for the screen's buttons.
class VipHeader : public Node {
public:
    // Where those buttons have their middle on the screen.
    static constexpr float buttonsX = 520;

    VipHeader();

private:
    void redraw();
};
