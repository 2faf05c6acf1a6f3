#pragma once

#include "src/display/View.h"

class ScrollCellTable;

// The growth fund: its terms and the way to buy it, above the levels at which it pays back.
class ActiveFundMainNode : public View {
public:
    ActiveFundMainNode();

private:
    void addTerms();
    void updateBtn();
    void showSteps();
    void addStep(Node* cell, const Value& step);

    Node* action_ = nullptr;
    ScrollCellTable* steps_ = nullptr;
};
