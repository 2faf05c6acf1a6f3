#pragma once

#include "src/display/View.h"

// What a seal's next level brings and costs in seal coins. It is opened with the seal's unique id.
class BloodUpView : public View {
public:
    explicit BloodUpView(const ViewData& uid);

private:
    void addBonuses(const Value& row, int level, float top);
};
