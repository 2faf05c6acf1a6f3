#pragma once

#include "src/display/View.h"

class SweepList;

// What the sweeps of a campaign stage gave, and the buttons that sweep it again. It is opened with
// the reply to a sweep, to which the caller may add the item that the player is collecting
// (`needItemShowId`) and how many he needs (`needItemNumber`).
class FBSandangNode : public View {
public:
    explicit FBSandangNode(const ViewData& record);

private:
    void addButtons(float y);
    void addWanted(float y);
    void takeStage(const Value& record);
    void redraw(const Value& record);
    void sweep(int times);

    Value stageCsv_;
    std::int64_t needItemShowId_;
    std::int64_t needItemNumber_;
    SweepList* list_;
};
