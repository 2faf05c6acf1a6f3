#pragma once

#include "src/display/View.h"

// The item shop: the goods for everybody in one tab, and those for VIP levels in the other.
class ShopItemNode : public View {
public:
    ShopItemNode();
};
