#pragma once

#include <map>
#include <string>
#include <vector>

#include "Control.h"

// What the random player would like to try next: a control that it has seldom used, or one that
// last time brought such controls to the screen. Without the latter it would hardly ever get to
// the third screen behind a button.
class Curiosity {
public:
    // One of them, of which there must be some.
    const Control& choose(const std::vector<Control>& controls, Random& dice);
    // The control was used on the screen `before`, and `after` is what came of it.
    void learn(const Control& used, const std::vector<Control>& before, const std::vector<Control>& after);

    std::size_t tried() const;

private:
    struct Memory {
        int uses = 0;
        double promise = 0;
    };

    // From 0 to 1.
    double appeal(const Control& control);

    std::map<std::string, Memory> memories_;
};
