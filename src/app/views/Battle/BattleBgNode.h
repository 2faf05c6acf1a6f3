#pragma once

#include <string>

#include "engine/scene/Node.h"

class BattleBgImgNode;

// The picture behind a battle. It is a little larger than the screen and drifts to and fro
// behind it, by a fixed step in each frame, so the speed of the battle does not hurry it.
class BattleBgNode : public Node {
public:
    explicit BattleBgNode(const std::string& mapid);

    // For when it lies under a shade, where nobody sees the steps: without a graphics card a picture
    // between two pixels costs twice as much.
    void keepToWholePoints() { inWholePoints_ = true; }

    BattleBgImgNode* const imgNode;

private:
    void step(double seconds) override;

    Vec2 moveVec_{-1, -1};
    bool inWholePoints_ = false;
};
