#pragma once

#include "src/display/View.h"

// The point shop: a second exchange shop, with a counter of the player's score coins.
class ActivePointShopView : public View {
public:
    ActivePointShopView();
};
