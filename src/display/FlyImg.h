#pragma once

#include <string_view>

#include "engine/scene/Node.h"

// A background picture that drifts slowly to and fro, so that a still screen looks alive. It
// stands at its screen's origin, under everything else; what is added to it drifts along.
//
//     auto* background = addAt<FlyImg>(-1, "res/common/uiMain/main_bg.png");
class FlyImg : public Node {
public:
    explicit FlyImg(std::string_view picture, float scale = 1.032f);

private:
    void drift();

    Vec2 direction_{-1, -1};
};
