#pragma once

#include <cstdint>

#include "src/display/View.h"

// The seals that a slot can take, behind the one that is in it. It is opened with a list of the
// team position and the slot.
class BloodChooseView : public View {
public:
    explicit BloodChooseView(const ViewData& data);

private:
    void createCell(Node* cell, std::int64_t uid);

    int position_;
    int slot_;
};
