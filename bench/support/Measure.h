#pragma once

#include <chrono>
#include <cstddef>
#include <ctime>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// How often the program has allocated since its start.
extern std::size_t allocations;

template <class Call>
double secondsFor(Call&& call) {
    auto start = std::chrono::steady_clock::now();
    call();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// The processor time of this thread alone, which a busy machine hardly changes.
template <class Call>
double threadMillisecondsFor(Call call) {
    const auto now = [] {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
    };
    const double before = now();
    call();
    return now() - before;
}

// Sorts the values, of which there is at least one, and gives the middle one.
double median(std::vector<double>& values);

// What the process holds now ("VmRSS") or has held at most ("VmHWM").
long megabytesInMemory(std::string_view which = "VmRSS");

// "3.80 times the plain loop (at most 4)", with a word that stands out when it is more.
std::string besideGoal(double measured, std::string_view what, double most);

// A list that has grown with the player opens as quickly as a short one: in at most twice the time.
constexpr double longListGoal = 2;

// For a benchmark that plays the client through the tests' harness: the tests' surroundings and no
// server's log. Ends the program with what `measure` has printed.
[[noreturn]] void runWithoutScreen(const std::function<void()>& measure);
