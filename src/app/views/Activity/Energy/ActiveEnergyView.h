#pragma once

#include "src/display/View.h"

// The energy hand-out: a card for each of the day's meals, which is claimed during its hours or made
// up for diamonds after them.
class ActiveEnergyView : public View {
public:
    ActiveEnergyView();

private:
    void addSlot(Node* card, const Value& slot, int number);
    void showState(Node* area, const Value& slot);
};
