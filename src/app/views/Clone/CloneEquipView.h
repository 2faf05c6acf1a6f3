#pragma once

#include "src/display/View.h"

// The use of the clone item `itemId`, which names a piece of equipment and the price of its copy.
// Whether the player can pay is left to the server.
class CloneEquipView : public View {
public:
    explicit CloneEquipView(const ViewData& data);
};
