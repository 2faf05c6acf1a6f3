#pragma once

#include <chrono>
#include <cstddef>
#include <vector>

// How often the program has allocated since its start.
extern std::size_t allocations;

template <class Call>
double secondsFor(Call&& call) {
    auto start = std::chrono::steady_clock::now();
    call();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// Sorts the values, of which there is at least one, and gives the middle one.
double median(std::vector<double>& values);
