#pragma once

#include <map>

#include "src/display/View.h"

class Label;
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
    void addLimitedAward();

    // What every draw changes.
    void redraw();
    void updateData();
    void updateLimitAwardRoleList();
    void showLimitedAwardWon(std::int64_t cell, int left);
    void upDateBox();

    void onDraw(int draws);
    void onDrawBack(const Value& results);

    WheelRoundNode* treasureRoundNode_ = nullptr;
    MaskedBar* luckBar_ = nullptr;
    Node* counters_ = nullptr;
    Node* boxList_ = nullptr;
    Label* limitBadge_ = nullptr;
    std::map<std::int64_t, Label*> limitAwardData_;  // how many are left, by cell
    WinnersLog* log_ = nullptr;
};
