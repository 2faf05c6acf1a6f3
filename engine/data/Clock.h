#pragma once

// Seconds on a clock that never goes back and that the player cannot set; it counts from
// some moment before the start, also while the device sleeps. For locks, pauses between taps and
// countdowns.
double steadySeconds();

// Seconds since 1970, as the device's clock has it.
double wallSeconds();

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
