#pragma once

#include "src/display/View.h"

// The pop-up with the daily and the main tasks, each on a tab with a red dot.
class TaskView : public View {
public:
    TaskView();
};
