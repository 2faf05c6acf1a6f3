#pragma once

#include <cstdint>
#include <ctime>

// Seconds on a clock that never goes back and that the player cannot set; it counts from
// some moment before the start, also while the device sleeps. For locks, pauses between taps and
// countdowns.
double steadySeconds();

// Seconds since 1970, as the device's clock has it.
double wallSeconds();

// The seconds since 1970 at a date and time of the device's time zone. Some phones know none in the hour
// that summer time skips, unless it is said to be winter time. Tests pass the `platform` of such a phone.
std::int64_t localSeconds(std::tm date, std::time_t (*platform)(std::tm*) = std::mktime);

// Takes both clocks into a test's own hands, from its construction to its end: they stand
// still and move only by `advance`.
//
//     ClockInHand clock(1700000000);
//     clock.advance(1.5);
class ClockInHand {
public:
    explicit ClockInHand(double wall = 1000000000);
    ~ClockInHand();
    ClockInHand(const ClockInHand&) = delete;
    ClockInHand& operator=(const ClockInHand&) = delete;

    void advance(double seconds);
    // Sets the device's clock alone, forth or back, as a player may.
    void setWall(double seconds);
};
