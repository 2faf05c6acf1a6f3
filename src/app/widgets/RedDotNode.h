#pragma once

#include <functional>
#include <initializer_list>
#include <string_view>

#include "engine/scene/Node.h"

// The red dot that tells the player that something waits behind a button. It shows exactly while
// its condition holds, and asks again when it is made, when it enters the scene and on each of its
// events. As a child of the button it moves, shrinks and hides with it. It stands at (80, 80)
// until its maker puts it elsewhere. Those that another feature than their own places are in Badges.h.
//
//     struct MainTownMailRed : RedDotNode {
//         MainTownMailRed()
//             : RedDotNode({MailModeData::reflishMailEvent}, [] { return mailModeData.isRead; }) {}
//     };
//     button->add<MainTownMailRed>()->putOnCorner();
class RedDotNode : public Node {
public:
    RedDotNode(std::initializer_list<std::string_view> events, std::function<bool()> condition);

    // Asks the condition again, for changes that raise no event.
    void refreshRed();
    // Moves the dot to the upper right corner of its parent, whatever the size of that.
    void putOnCorner();

protected:
    void onEnter() override { refreshRed(); }

private:
    std::function<bool()> condition_;
};
