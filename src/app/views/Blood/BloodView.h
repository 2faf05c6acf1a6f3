#pragma once

#include <vector>

#include "src/display/View.h"

class BloodListNode;
class Label;

// The seals of one team position, 1 to 6, with which it is opened: ten slots on a round board, the
// strength that they add up to, and the ways to the seal summon and the seal bag.
class BloodView : public View {
public:
    explicit BloodView(const ViewData& position);

private:
    void redraw();

    int position_;
    std::vector<BloodListNode*> slots_;
    Label* strength_;
};
