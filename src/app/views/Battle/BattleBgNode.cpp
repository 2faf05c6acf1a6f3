/*
 * Moves the picture a fixed step each frame and turns it round at the edges of its spare room.
 */
#include "src/app/views/Battle/BattleBgNode.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Scene.h"
#include "src/app/views/Battle/BattleBgImgNode.h"

namespace {

constexpr float BG_SCALE_VALUE = 1.03f;
constexpr float stepInFrame = 1.0f / 24;

// Turns round, and says so, when the picture has left the room that it has along one axis.
bool bounce(float& place, float& direction, float screen) {
    // With a screen side of 1000 the place may run from -30 to 0.
    const float inside = std::clamp(place, screen - screen * BG_SCALE_VALUE, 0.0f);
    if (inside == place) return false;
    place = inside;
    direction = -direction;
    return true;
}

}  // namespace

BattleBgNode::BattleBgNode(const std::string& mapid) : imgNode(add<BattleBgImgNode>(mapid)) {
    setStepping(true);
}

void BattleBgNode::step(double) {
    Vec2 place = imgNode->position();
    if (!bounce(place.x, moveVec_.x, designSize.width)) bounce(place.y, moveVec_.y, designSize.height);
    place = place + moveVec_ * stepInFrame;
    imgNode->setPosition(place);
    // This node's own offset cancels the fraction: a picture at -3.4 gets 0.4 and lands on -3.
    if (inWholePoints_) setPosition(Vec2{std::round(place.x), std::round(place.y)} - place);
}
