#pragma once

#include "src/display/View.h"

class ActiveCostNode;

// The spend rewards: one ladder by the total spent while the activity runs.
class ActiveCostView : public View {
public:
    ActiveCostView();

private:
    void showLadder();

    ActiveCostNode* ladder_ = nullptr;
};
