#pragma once

#include "src/data/shop/MysteryShopModeData.h"
#include "src/display/View.h"

class GoodsRow;

// The mystery shop: the goods that the server has picked for the player, above the button that asks
// for others. A purchase changes its own row alone.
class MysteryShopView : public View {
public:
    MysteryShopView();

private:
    using Offer = MysteryShopModeData::Goods;

    void updata();
    void addRow(Node* cell, const Offer& offer);
    void buy(GoodsRow* row, const Offer& offer);
    // Spends diamonds in the place of the coins that the player lacks.
    void buyFun(GoodsRow* row, const Offer& offer, const Prices& prices);
    static void send(GoodsRow* row, const Offer& offer);
    static void refresh(GoodsRow* row, const Offer& bought);

    Node* list_ = nullptr;
};
