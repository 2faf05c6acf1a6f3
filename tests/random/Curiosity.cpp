/*
 * Picks the next control by weighted chance and remembers by name what came of it. choose() weighs
 * the controls by appeal(), and learn() then updates the memory from the screens before and after
 * the use.
 */
#include "Curiosity.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Random.h"

const Control& Curiosity::choose(const std::vector<Control>& controls, Random& dice) {
    // Twenty icons of one name count as much as one button.
    std::map<std::string_view, int> namesakes;
    for (const Control& control : controls) ++namesakes[control.name];
    // Running sums make the draw a search. Two names with appeals 1 and 0.5 weigh 1 and 0.03125,
    // so the sums are 1 and 1.03125, and a draw of 0.5 looks for 0.515625 and takes the first.
    std::vector<double> sums;
    double sum = 0;
    for (const Control& control : controls)
        sums.push_back(sum += std::pow(appeal(control), 5) / namesakes[control.name]);
    return controls[static_cast<std::size_t>(std::ranges::lower_bound(sums, dice.real() * sum) -
                                             sums.begin())];
}

void Curiosity::learn(const Control& used, const std::vector<Control>& before,
                      const std::vector<Control>& after) {
    // Under 1, so that two screens that lead to each other lose their charm.
    constexpr double perStep = 0.8;
    // The reference stays valid although appeal() may add entries below, as std::map does not move
    // its elements.
    Memory& memory = memories_[used.name];
    ++memory.uses;
    // Only the latest use counts. A never used control that newly appears sets this to 0.8, and a
    // use that brings nothing new leaves 0.
    memory.promise = 0;
    for (const Control& control : after) {
        if (std::ranges::find(before, control.name, &Control::name) == before.end())
            memory.promise = std::max(memory.promise, perStep * appeal(control));
    }
}

// Entries with no uses exist too, because appeal() creates one for each name it is asked about.
std::size_t Curiosity::tried() const {
    return static_cast<std::size_t>(
        std::ranges::count_if(memories_, [](const auto& entry) { return entry.second.uses > 0; }));
}

double Curiosity::appeal(const Control& control) {
    const Memory& memory = memories_[control.name];
    // Unused gives 1, three uses give 0.25, unless the promise is higher.
    return std::max(1.0 / (1 + memory.uses), memory.promise);
}
