#pragma once

#include <cstdint>

#include "src/data/BagRules.h"
#include "src/display/View.h"

class CountStepper;
class Label;

// Combines pieces of an item into a finer one, as many times as the player chooses. It is opened
// with the id of the item that is used up.
class ItemCopmoseNode : public View {
public:
    explicit ItemCopmoseNode(const ViewData& item);

private:
    // Gives the line under the icon.
    Label* addItem(std::int64_t item, float y);
    void updataTxt();
    void confirm();

    Value oldItemId_;
    Recipe recipe_;
    Label* pieces_ = nullptr;
    CountStepper* counter_ = nullptr;
};
