#pragma once

#include <cstdint>
#include <random>

// Random numbers. The same seed gives the same row of numbers on every device, so a test
// or a player's bug report can repeat what chance did.
//
//     const std::string& name = names[chance.integer(0, names.size() - 1)];
class Random {
public:
    Random();  // seeded by the system
    explicit Random(std::uint64_t seed) : engine_(seed) {}

    void seed(std::uint64_t seed) { engine_.seed(seed); }
    // One of the whole numbers from `low` to `high`, both included, each as likely.
    std::int64_t integer(std::int64_t low, std::int64_t high);
    // From 0 up to, but not including, 1.
    double real();

private:
    std::mt19937_64 engine_;
};

// The random numbers of the running program.
extern Random chance;
