#pragma once

#include "src/display/View.h"

// The guild's shop: the goods of the table "familyShop", one at a press, each up to its tightest limit.
class FamilyShopNode : public View {
public:
    FamilyShopNode();

private:
    static void fillRow(Node* cell, const Value& row);
};
