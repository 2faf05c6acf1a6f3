/*
 * Passes the keyboard from one text target to the next.
 */
#include "engine/scene/Keyboard.h"

#include <utility>

Keyboard keyboard;

void Keyboard::open(TextTarget* target, Rect place) {
    if (target_ != target) close(target_);
    target_ = target;
    place_ = place;
}

void Keyboard::close(const TextTarget* target) {
    if (!target_ || target_ != target) return;
    // target_ is already null when the hook runs, so closing again from there does nothing.
    std::exchange(target_, nullptr)->onKeyboardClosed();
}

void Keyboard::touched(Vec2 place) {
    if (!place_.contains(place)) close(target_);
}
