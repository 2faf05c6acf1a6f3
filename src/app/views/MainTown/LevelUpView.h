#pragma once

#include "src/display/View.h"

class SkeletonNode;

// Celebrates a new level, and tells what it brings and what comes next. A tap closes it once
// the first animation is over; then the tutorial may go on.
class LevelUpView : public View {
public:
    LevelUpView();

protected:
    void onEnter() override;

private:
    void update();

    int lv_;
    SkeletonNode* effect_;
};
