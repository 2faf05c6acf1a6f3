#include "engine/scene/Keyboard.h"

Keyboard keyboard;

void Keyboard::open(TextTarget* target, Rect place) {
    if (target_ && target_ != target) target_->onComposing({});
    target_ = target;
    place_ = place;
}

void Keyboard::close(const TextTarget* target) {
    if (target_ == target) target_ = nullptr;
}
