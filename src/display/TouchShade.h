#pragma once

#include "engine/scene/TouchPanel.h"

// A layer over the whole screen and whatever the window shows beside it, which takes every
// touch that reaches it. It is black with the given opacity; 0 leaves it unseen.
//
//     popUp->addAt<TouchShade>(-1, 180);
class TouchShade : public TouchPanel {
public:
    explicit TouchShade(int opacity);
};
