#pragma once

#include "src/display/View.h"

// The screen behind the town's shop button. Its three entries lead to the summons, to the item shop
// and to the exchange for summon coins.
class ShopView : public View {
public:
    ShopView();

    // The entry to the exchange, which the summon hub has too.
    static void addCoinShopEntry(Node* parent, Vec2 place, float scale);

private:
    void addSummonEntry();
};
