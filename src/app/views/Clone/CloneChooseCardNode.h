#pragma once

#include "src/display/View.h"

// The choice of the hero to be cloned, from all that the player has. The call-back `chosen` gets
// its unique id.
class CloneChooseCardNode : public View {
public:
    explicit CloneChooseCardNode(const ViewData& data);
};
