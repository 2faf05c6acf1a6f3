#pragma once

#include "src/display/View.h"

// The summon hub: the tickets that the player holds, the card of the ticket summon above that of
// the diamond summon, and the way to the exchange for summon coins.
class ShopDrawNode : public View {
public:
    ShopDrawNode();
};
