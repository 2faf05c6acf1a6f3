#pragma once

#include <string_view>

#include "engine/scene/Node.h"

class ProgressBar;

// A bar that fills from the left: experience, health, progress. Its position is that of its
// middle. Either picture may be left out.
//
//     auto* exp = add<UIProgressBar>(0.4f, "main_expFrame.png", "main_exp.png");
//     exp->changeProgress(0.7f, 0.5f);
class UIProgressBar : public Node {
public:
    UIProgressBar(float value, std::string_view background, std::string_view bar);

    // Goes to a value from 0 to 1, at once or over some seconds.
    void changeProgress(float value, float seconds = 0);
    float nowScale() const { return nowScale_; }

private:
    ProgressBar* bar_ = nullptr;
    float nowScale_ = 1;
};
