#pragma once

#include <string>
#include <vector>

#include "engine/scene/Action.h"

class Sprite;

namespace earlier {

// Turns the node about its vertical axis, like a card: it narrows to a line half-way, and ends the
// right way round.
ActionPtr halfTurn(Node* node, float seconds);

// Pictures that are shown one after the other.
struct FrameAnimation {
    std::vector<std::string> frames;  // of loaded sheets
    float secondsPerFrame = 0;
};

// The animation that was first given under that name.
const FrameAnimation& cachedAnimation(const std::string& name, const FrameAnimation& otherwise);
void playAnimationForever(Sprite* sprite, const FrameAnimation& animation);

}  // namespace earlier
