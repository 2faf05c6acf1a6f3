#pragma once

#include "src/display/View.h"

class GoodsRow;

// The guild's shop: the goods of the table "familyShop", one at a press, each up to its tightest limit.
class FamilyShopNode : public View {
public:
    FamilyShopNode();

private:
    static void fillRow(Node* cell, const Value& row);
    // Shows how many more of the goods may be bought.
    static void updateState(GoodsRow* shown, std::int64_t goods);
};
