#pragma once

#include <functional>

#include "engine/scene/Node.h"

// The red dot that tells the player that something waits behind a button. It shows exactly while
// its condition holds, and asks again whenever the models may have changed, so the condition must
// be cheap. As a child of the button it moves, shrinks and hides with it. It stands at (80, 80)
// until its maker puts it elsewhere. Those that another feature than their own places are in Badges.h.
//
//     struct MainTownMailRed : RedDotNode {
//         MainTownMailRed() : RedDotNode([] { return mailModeData.isMailRed(); }) {}
//     };
//     button->add<MainTownMailRed>()->putOnCorner();
class RedDotNode : public Node {
public:
    explicit RedDotNode(std::function<bool()> condition);

    // Moves the dot to the upper right corner of its parent, whatever the size of that.
    void putOnCorner();

protected:
    void onEnter() override { refreshRed(); }

private:
    void refreshRed();

    std::function<bool()> condition_;
};
