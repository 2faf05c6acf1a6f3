#pragma once

#include "src/display/View.h"

class Label;
class UIButton;

// The tower: today's floor with the next two above it, the buffs that were bought on the way, and
// the sweeps. A tap on the floor fights there, opens its box or shows its buffs.
class ChallengeTowerView : public View {
public:
    ChallengeTowerView();

private:
    void updata();
    void addBar();
    void addSweepButtons();
    void showFloors();
    void showBuffs();
    void showDeath();

    void enterFloor();
    void offerRevival();
    void sweep();
    void sweepAll();
    void openSweptBoxes();

    Node* run_;  // all that updata builds anew
    UIButton* sweep_ = nullptr;
    UIButton* sweepAll_ = nullptr;
    UIButton* boxes_ = nullptr;
    Label* boxCount_ = nullptr;
};
