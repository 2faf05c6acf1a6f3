#pragma once

#include <array>
#include <string>

#include "src/display/View.h"

class ActiveLuckyCatNumNode;

// The lucky cat: a try costs diamonds, and six reels reveal from the right how many it has won.
class ActiveLuckyCatView : public View {
public:
    ActiveLuckyCatView();

private:
    void addCounter();
    void updateUI();
    void addTerms();
    void addLog();

    void onClick();
    void askAgain();
    void updateGoldNum();
    void endReveal();
    // For a try that has brought no win to reveal.
    void stopReels();

    std::array<ActiveLuckyCatNumNode*, 6> reels_{};
    std::string digits_ = "888888";  // what the reels last stopped on
    Node* tryButton_ = nullptr;
    Node* facts_ = nullptr;
    bool isRevealing_ = false;
    bool isInDoubt_ = false;  // a try may have been made whose reply was lost
};
