#pragma once

#include <string_view>

#include "src/common/Handler.h"

class Node;

// All that the tutorial knows of the screens: the controls that it points at, and the actions
// that it carries out for the player. A screen publishes each of its own when it builds it,
// under the key that the tutorial's steps name; the latest of a key counts, and ends with its
// node.
//
//     GuideRegister::registerBtn(secondDay, "2dayBtn");
//     GuideRegister::registerAction(this, "refChooseFun", [this](int day) { chooseDay(day); });
class GuideRegister {
public:
    // Raised by an action, or by the router, when what the tutorial has asked for did not happen.
    static constexpr char failedEvent[] = "guideStepFailed";

    static void registerBtn(Node* control, std::string_view key);
    // Null while there is none on the screen.
    static Node* btn(std::string_view key);

    // The keys are "onClickOut", "drawCard", "changeJYFBType", "changeSkill" and "refChooseFun".
    // An action takes as many of the step's two numbers as it needs.
    static void registerAction(const Node* screen, std::string_view key, Handler<int, int> action);
    // False when no screen that is open offers it.
    static bool runAction(std::string_view key, int first = 0, int second = 0);
};
