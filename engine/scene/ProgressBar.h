#pragma once

#include <string_view>

#include "engine/render/Picture.h"
#include "engine/scene/Action.h"
#include "engine/scene/Node.h"

// A picture that is shown from its left end up to a value: the filling of a bar.
//
//     auto* health = hero->add<ProgressBar>("battle_hp.png", true);
//     health->runTo(0.35f, 0.5f);
class ProgressBar : public Node {
public:
    explicit ProgressBar(std::string_view picture, bool preferSheet = false);
    explicit ProgressBar(Picture picture);

    // 0 is empty, 1 is full; what lies beyond counts as the nearer of them.
    float value() const { return value_; }
    void setValue(float value);
    // Goes there at an even pace, or at once for no seconds. A later call of either kind ends
    // this one.
    void runTo(float value, float seconds);

    std::string shownPicture() const override { return name_; }

protected:
    void draw(Canvas& canvas) override;

private:
    Picture picture_;
    std::string name_;
    float value_ = 1;
    ActionId running_ = 0;
};
