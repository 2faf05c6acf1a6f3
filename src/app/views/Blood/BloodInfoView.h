#pragma once

#include <cstdint>

#include "src/display/View.h"

// A worn seal with its attributes, and what can be done with it: change it, take it off, raise it.
// It is opened with a list of the team position, the slot and the seal's unique id, and makes room
// for whatever it leads to.
class BloodInfoView : public View {
public:
    explicit BloodInfoView(const ViewData& data);

private:
    void levelUp();

    std::int64_t uid_;
};
