#pragma once

#include "src/display/View.h"

// Tells what a seal gives, by its row of the table "blood": {id}.
class BloodInfoNode : public View {
public:
    explicit BloodInfoNode(const ViewData& data);
};
