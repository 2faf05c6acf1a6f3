#pragma once

#include <limits>

#include "engine/scene/TouchPanel.h"

// A layer over the whole screen and whatever the window shows beside it, which takes every
// touch that reaches it. It is black with the given opacity; 0 leaves it unseen. What was pressed
// when it came up is pressed no more, so nothing under it can be set off.
//
//     popUp->addAt<TouchShade>(TouchShade::behindAll, 180);
class TouchShade : public TouchPanel {
public:
    // The drawing order under whatever else its parent holds, backgrounds included.
    static constexpr int behindAll = std::numeric_limits<int>::min();

    explicit TouchShade(int opacity);

protected:
    void onEnter() override;
    void onExit() override;

private:
    bool isSeen_;
};
