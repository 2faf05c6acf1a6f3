#pragma once

#include <cstdint>
#include <string_view>

#include "engine/data/Value.h"

// One seal: the server's record of it, and what it adds to the hero at its team position.
class BloodObject {
public:
    void reflish(const Value& record);

    // The row of the table "blood".
    Value getConfig() const;
    // The seal's bonus for an attribute: its base values and those of its level.
    double getAttrByType(std::string_view attribute) const;

    std::int64_t uniqid = 0;
    std::int64_t blood_Id = 0;  // row of the table "blood"
    int inCard = 0;             // the team position that wears it, 0 for none
    int inCardPos = 0;          // the slot there
    int blv = 0;
};
