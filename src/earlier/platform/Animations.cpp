/*
 * Builds a card turn and a looping frame animation from the engine's actions, and keeps animations
 * by name.
 */
#include "src/earlier/platform/Animations.h"

#include <numbers>

#include "engine/scene/Sprite.h"

namespace earlier {

ActionPtr halfTurn(Node* node, float seconds) {
    return over(seconds, [node](float progress) {
        // Going from 1 through 0 to -1, the cosine gives about 0.71 of scaleY at progress 0.25; a
        // different scaleX is lost.
        const float width = std::fabs(std::cos(progress * std::numbers::pi_v<float>));
        node->setScale(node->scaleY() * width, node->scaleY());
    });
}

const FrameAnimation& cachedAnimation(const std::string& name, const FrameAnimation& otherwise) {
    static std::map<std::string, FrameAnimation> cache;
    // Map references stay valid as more names are added.
    return cache.try_emplace(name, otherwise).first->second;
}

void playAnimationForever(Sprite* sprite, const FrameAnimation& animation) {
    std::vector<ActionPtr> steps;
    for (const std::string& frame : animation.frames) {
        steps.push_back(call([sprite, frame] { sprite->setPicture(frame, true); }));
        steps.push_back(wait(animation.secondsPerFrame));
    }
    if (!steps.empty()) sprite->run(repeatForever(sequence(std::move(steps))));
}

}  // namespace earlier
