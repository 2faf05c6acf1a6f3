#include "engine/data/Clock.h"

#include <chrono>

namespace {

bool inHand = false;
double steadyInHand = 0;
double wallInHand = 0;

template <class Clock>
double secondsOf() {
    return std::chrono::duration<double>(Clock::now().time_since_epoch()).count();
}

}  // namespace

double steadySeconds() {
    return inHand ? steadyInHand : secondsOf<std::chrono::steady_clock>();
}

double wallSeconds() {
    return inHand ? wallInHand : secondsOf<std::chrono::system_clock>();
}

ClockInHand::ClockInHand(double wall) {
    steadyInHand = steadySeconds();
    wallInHand = wall;
    inHand = true;
}

ClockInHand::~ClockInHand() {
    inHand = false;
}

void ClockInHand::advance(double seconds) {
    steadyInHand += seconds;
    wallInHand += seconds;
}

void ClockInHand::setWall(double seconds) {
    wallInHand = seconds;
}
