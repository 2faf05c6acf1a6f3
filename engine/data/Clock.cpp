#include "engine/data/Clock.h"

#include <atomic>
#include <chrono>

namespace {

// A test's server reads them on a thread of its own.
std::atomic<bool> inHand = false;
std::atomic<double> steadyInHand = 0;
std::atomic<double> wallInHand = 0;

template <class Clock>
double secondsOf() {
    return std::chrono::duration<double>(Clock::now().time_since_epoch()).count();
}

}  // namespace

double steadySeconds() {
    return inHand ? steadyInHand.load() : secondsOf<std::chrono::steady_clock>();
}

double wallSeconds() {
    return inHand ? wallInHand.load() : secondsOf<std::chrono::system_clock>();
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
