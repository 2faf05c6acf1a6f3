#pragma once

#include "src/display/View.h"

class Label;
class ScrollCellTable;
struct ModeRewards;

// The rewards that a mode pays for so many fights, to be claimed singly or all at once. It is opened
// with the mode.
class ChallengeReward : public View {
public:
    explicit ChallengeReward(const ViewData& mode);

private:
    void showTiers();
    void fillTier(Node* cell, const Value& tier);

    const ModeRewards& rewards_;
    Label* timeTxt_;
    ScrollCellTable* scroll_ = nullptr;
};
