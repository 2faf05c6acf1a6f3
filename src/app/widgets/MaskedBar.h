#pragma once

#include <string_view>

#include "engine/scene/Node.h"

class Sprite;

// The yellow bar of experience, luck and damage: a picture of 340 points, cut off at its end,
// over which a dark cover slides, in a frame. Its place is the middle of its left end; a shorter
// one is scaled.
//
//     addBar(this, {150, 420}, hero->getExpProgress())->setScale(0.8f, 1);
class MaskedBar : public Node {
public:
    static constexpr float length = 340;

    // The sliver is what stays yellow of an empty bar. The pictures of cover and frame are called
    // as that of the bar, with "Under" and "Frame".
    explicit MaskedBar(float sliver = 12.4f, std::string_view picture = "public_expYello");

    // From 0 to 1; what lies beyond counts as the nearer of them.
    void setShare(double share);
    // For a bar with a scale of its own: where the yellow ends, in the picture's points.
    void setFilled(double points);

private:
    float sliver_;
    Sprite* cover_;
};

MaskedBar* addBar(Node* parent, Vec2 place, double share, float sliver = 12.4f);
