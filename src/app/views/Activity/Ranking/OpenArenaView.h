#pragma once

#include "src/display/View.h"

// The arena ranking of a server's first days: its leaders, and the rewards by rank.
class OpenArenaView : public View {
public:
    OpenArenaView();
};

// The whole ranking, with the power of each player and robot.
class ActiveArenaRankNode : public View {
public:
    ActiveArenaRankNode();
};
