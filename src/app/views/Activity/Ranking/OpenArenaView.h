#pragma once

#include "src/display/View.h"

// The arena ranking of a server's first days: its leaders, and the rewards by rank.
class OpenArenaView : public View {
public:
    OpenArenaView();
};
