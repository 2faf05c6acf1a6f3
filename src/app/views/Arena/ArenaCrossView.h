#pragma once

#include "src/app/views/Arena/LadderView.h"

// The arena that a group of servers shares, opened with the reply of "getFightListCross". Its list
// always begins at the top, and the tutorial never comes here.
class ArenaCrossView : public LadderView {
public:
    explicit ArenaCrossView(const ViewData& reply);
};
