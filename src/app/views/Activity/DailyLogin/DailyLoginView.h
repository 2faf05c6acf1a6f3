#pragma once

#include "src/display/View.h"

// The daily login activity: a reward for each of its days. Today's is claimed at once, a missed one
// for diamonds.
class DailyLoginView : public View {
public:
    DailyLoginView();
};
