#pragma once

#include "src/display/View.h"

// The town's title bar: how much gold, how many diamonds and how much energy the player has.
class MainTitleNode : public View {
public:
    MainTitleNode();
};
