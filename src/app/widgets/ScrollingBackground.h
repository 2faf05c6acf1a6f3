#pragma once

#include <string_view>

#include "engine/scene/Node.h"

// The landscape that passes endlessly behind a team's heroes, from right to left.
//
//     addAt<ScrollingBackground>(-1);
class ScrollingBackground : public Node {
public:
    explicit ScrollingBackground(std::string_view picture = "res/common/uiZhenrong/zr_bg.png");

protected:
    void step(double seconds) override;

private:
    // After this way the second copy stands where the first began.
    float period_ = 0;
};
