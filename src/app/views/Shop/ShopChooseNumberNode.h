#pragma once

#include "src/display/View.h"

class CountStepper;
class PriceLine;

// Asks how many units of a row of the item shop the player wants, and buys them. It is opened with
// the id of the row.
class ShopChooseNumberNode : public View {
public:
    explicit ShopChooseNumberNode(const ViewData& rowId);

private:
    void updataTxt();
    void buy();

    Value goods_;
    CountStepper* number_;
    PriceLine* total_;
};
