#pragma once

#include "engine/scene/Node.h"

// One ranking of the planet plunder as the model holds it, above the player's own rank.
class StarWarRankCellNode : public Node {
public:
    // The type is 1 to 4.
    explicit StarWarRankCellNode(int type);
};
