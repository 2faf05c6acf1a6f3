#pragma once

#include "src/display/View.h"

class PriceLine;
class SweepList;

// What the sweeps of a warfare stage gave, and the buttons that sweep it again, each over what it
// costs. It is opened with a sweep record.
class WarFareSaodangNode : public View {
public:
    explicit WarFareSaodangNode(const ViewData& record);

private:
    // Gives the line for its cost.
    PriceLine* addSweepButton(std::string_view picture, int title, int times, Vec2 place);
    void redraw(const Value& record);
    void sweep(int times);

    Value stageCsv_;
    SweepList* list_;
    PriceLine* costOfOne_;
    PriceLine* costOfTen_;
};
