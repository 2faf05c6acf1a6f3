#pragma once

#include <string_view>

#include "src/earlier/start/Armature.h"

namespace earlier {

// Where and how fast an effect of the folder "scene" plays.
struct EffectPlace {
    Vec2 position;
    int order = 0;
    float speed = 1;
    float scale = 1;
};

// Plays an effect over and over; without `loop` once, and it stays on its last frame.
void addSceneEffect(Node* parent, std::string_view name, const EffectPlace& where, bool loop = true);

// Plays an effect once, removes it and calls back. An effect that cannot be made ends with the next
// step, so that a show which waits for it goes on. Nothing is called once the parent is gone.
void playSceneEffect(Node* parent, std::string_view name, const EffectPlace& where, Handler<> onEnd);

}  // namespace earlier
