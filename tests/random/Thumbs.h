#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "tests/tour/Tourist.h"

class Random;

// Presses controls at the stops of the tour, each while a finger of its own lies on every other one,
// and trembles.
// A press must answer: with a command, a tip, a sound beyond the click, or a change on the screen. And
// it answers alone: when it has sent or opened something, the fingers that are lifted after it do
// nothing more.
class Thumbs : public Tourist {
public:
    Thumbs();

    // Tries that many of the stop's controls, which the dice choose, or all.
    std::vector<Flaw> tryAt(const Stop& stop, Random& dice, std::size_t most);

    int presses() const { return presses_; }

private:
    // Whether the press did anything, so that the way to the stop begins anew.
    bool press(std::size_t index, std::vector<Flaw>& flaws);
    void goTo(const Stop& stop);
    // Whether the control stands for what is chosen already, and so may be silent: after a press on
    // another one it brings the screen back to what it was.
    bool isChosen(const Stop& stop, std::size_t choice);

    std::vector<std::string> sent_;  // commands, and calls to the phone
    // The controls of this stop that did answer, and those that did not with their places in the order
    // of the stop's controls.
    std::set<std::string> live_;
    std::map<std::string, std::size_t> dead_;
    int presses_ = 0;
};
