#pragma once

#include "src/display/View.h"

class SweepList;

// What the sweeps of a warfare stage gave, and the buttons that sweep it again, each over what it
// costs. It is opened with a sweep record.
class WarFareSaodangNode : public View {
public:
    explicit WarFareSaodangNode(const ViewData& record);

private:
    void addSweepButton(std::string_view picture, int title, int times, Vec2 place);
    void sweep(int times);

    Value stageCsv_;
    SweepList* list_;
};
