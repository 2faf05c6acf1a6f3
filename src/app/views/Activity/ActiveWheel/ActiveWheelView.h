#pragma once

#include "src/display/View.h"

class MaskedBar;
class WheelRoundNode;
class WinnersLog;

// The lucky wheel: the ring with its two draws, and under it the player's luck, the chests for the
// number of draws, and the limited award with its winners.
class ActiveWheelView : public View {
public:
    ActiveWheelView();

private:
    void addHeader();
    void addRing();
    void addLuck();

    // All that a draw changes.
    void redraw();
    void showCounters();
    void showLimitedAward();
    void upDateBox();

    void onDraw(int draws);
    void onDrawBack(const Value& results);

    WheelRoundNode* ring_ = nullptr;
    MaskedBar* luckBar_ = nullptr;
    Node* counters_ = nullptr;
    Node* chests_ = nullptr;
    Node* limited_ = nullptr;
    WinnersLog* log_ = nullptr;
};
