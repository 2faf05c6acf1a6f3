#pragma once

#include "src/display/View.h"

// The exchange for the coins that summons leave: heroes, their fragments and equipment, one unit
// with each press.
class SummonShopNode : public View {
public:
    SummonShopNode();

private:
    void addRow(Node* cell, const Value& row);
    void exchange(const Value& row);
};
