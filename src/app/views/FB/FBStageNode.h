#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"
#include "src/data/modes/FBModeData.h"

// One stage on a chapter's map: a piece of land or a boss's head, the stars won there, its name,
// and over the stage that is to be played next, a bobbing arrow.
class FBStageNode : public Node {
public:
    // Where the stage stands on its road, from the node's own place.
    static constexpr Vec2 ground{30, 10};

    FBStageNode(const FBModeData::Stage& stage, bool isMaxStage, Handler<> tapped);

    Node* touchArea() const { return touchArea_; }

private:
    void addStars(int won);
    void addArrow(float y);

    Node* touchArea_;
};
