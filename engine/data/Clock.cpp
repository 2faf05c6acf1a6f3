#include "engine/data/Clock.h"

#include <atomic>
#include <chrono>
#include <cmath>
#include <ctime>

namespace {

// A test's server reads them on a thread of its own.
std::atomic<bool> inHand = false;
std::atomic<double> steadyInHand = 0;
std::atomic<double> wallInHand = 0;

// The usual steady clock stands still while a phone of the Linux family sleeps; elsewhere it goes on.
#ifdef CLOCK_BOOTTIME
constexpr clockid_t sleeplessClock = CLOCK_BOOTTIME;
#else
constexpr clockid_t sleeplessClock = CLOCK_MONOTONIC;
#endif

double secondsSinceBoot() {
    timespec time{};
    clock_gettime(sleeplessClock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

}  // namespace

double steadySeconds() {
    return inHand ? steadyInHand.load() : secondsSinceBoot();
}

double wallSeconds() {
    if (inHand) return wallInHand;
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

std::int64_t localSeconds(std::tm date, std::time_t (*platform)(std::tm*)) {
    std::tm asked = date;
    asked.tm_isdst = -1;
    const std::time_t found = platform(&asked);
    if (found != -1) return found;
    date.tm_isdst = 0;
    return platform(&date);
}

ClockInHand::ClockInHand(double wall) {
    // From a whole second, so that no rounding depends on how long the machine has been up.
    steadyInHand = std::ceil(steadySeconds());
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
