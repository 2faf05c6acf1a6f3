#pragma once

#include <chrono>
#include <thread>

#include "engine/net/Net.h"

// Frames pass until the condition holds; false when it does not within the time.
template <class Condition>
bool framesUntil(Condition condition, double seconds = 30) {
    auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end) return false;
        netPoll();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}

inline void frames(double seconds) {
    framesUntil([] { return false; }, seconds);
}
