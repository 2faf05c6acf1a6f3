/*
 * Replaces the global operator new to count allocations, and turns measurements into a median, a
 * text beside a goal or an exit status. A benchmark reads the counter before and after its work
 * and uses the difference.
 */
#include "Measure.h"

#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <iomanip>
#include <new>
#include <sstream>

#include "SourceRoot.h"

std::size_t allocations = 0;

void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}

void operator delete(void* memory) noexcept {
    std::free(memory);
}

void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}

double median(std::vector<double>& values) {
    std::sort(values.begin(), values.end());
    // With an even count this is the upper of the two in the middle: 3 for 1, 2, 3 and 4.
    return values[values.size() / 2];
}

long megabytesInMemory(std::string_view which) {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);) {
        // Skips the colon after the name; stol passes over blanks and stops at the unit. 204800 kB
        // give 200.
        if (line.starts_with(which)) return std::stol(line.substr(which.size() + 1)) / 1024;
    }
    return 0;
}

std::string besideGoal(double measured, std::string_view what, double most) {
    std::ostringstream line;
    line << std::setprecision(3) << measured << ' ' << what << " (at most " << most << ')';
    return line.str() + (measured > most ? "  MISSED" : "");
}

void runWithoutScreen(const std::function<void()>& measure) {
    if (chdir(SIXFOLD_ROOT) != 0 || !std::freopen("/dev/null", "w", stderr)) std::exit(1);
    // The last 0 keeps a value that the caller's environment has already set.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    int status = 0;
    try {
        measure();
    } catch (const std::exception& problem) {
        std::puts(problem.what());
        status = 1;
    }
    // The harness closes its window at the end of a run of tests, and this is none.
    std::fflush(stdout);
    std::_Exit(status);
}
