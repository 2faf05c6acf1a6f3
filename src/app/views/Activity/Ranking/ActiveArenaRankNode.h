#pragma once

#include "src/display/View.h"

// The whole arena ranking of a server's first days, with the power of each player and robot.
class ActiveArenaRankNode : public View {
public:
    ActiveArenaRankNode();
};
