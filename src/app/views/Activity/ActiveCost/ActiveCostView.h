#pragma once

#include "src/display/View.h"

// The spend rewards: one ladder by the total spent while the activity runs.
class ActiveCostView : public View {
public:
    ActiveCostView();
};
