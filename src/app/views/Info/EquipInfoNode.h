#pragma once

#include "src/display/View.h"

// Tells about a piece of equipment: its attributes, the hidden bonuses of an exclusive piece, its
// skills, and the heroes that it belongs to. It is opened by an EquipIcon, with that icon's fields.
class EquipInfoNode : public View {
public:
    explicit EquipInfoNode(const ViewData& icon);
};
