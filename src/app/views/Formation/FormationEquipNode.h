#pragma once

#include "engine/scene/Node.h"

// The eight equipment slots of the chosen team position. A tap leads to the piece that is worn, to
// those that could be, or to where one can be had.
class FormationEquipNode : public Node {
public:
    void reflishNode();
};
