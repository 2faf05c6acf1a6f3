#pragma once

#include "src/data/Attribute.h"

class DOEquipObject;

// What there is to tell about a piece of equipment, whether it is the player's own, another player's,
// or no more than a row of the table "equip".
struct EquipFacts {
    // An exclusive piece gives further bonuses, which grow with every fifth evolution.
    struct HiddenBonuses {
        int tier = 0;          // the evolution that gives them
        bool reached = false;  // before the first tier they are a preview of it
        Attributes bonuses;
    };

    // Health and the two attacks, those above 0.
    Attributes attributes() const;
    HiddenBonuses hiddenBonuses() const;
    // The names of the heroes that it is made for, with commas between; empty when it suits all.
    std::string owners() const;

    Value row;
    const DOEquipObject* piece = nullptr;
};
