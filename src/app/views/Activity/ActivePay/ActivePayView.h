#pragma once

#include "src/display/View.h"

// The recharge rewards: three ladders, by the total, by single payments and by the day, each on a
// tab with a red dot.
class ActivePayView : public View {
public:
    ActivePayView();
};
