#pragma once

#include <vector>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

class GoodsRow;

// The goods of one tab of the item shop, each with what is left of its limit. A purchase changes
// the rows where they stand, so the list keeps its place.
class ShopScrollNode : public Node {
public:
    ShopScrollNode();

    // 0 for the normal goods, 1 for those of the VIP levels.
    void reflishByTab(int tab);

private:
    struct Row {
        Value goods;
        GoodsRow* node;
    };

    void addRow(Node* cell, const Value& goods);
    void refreshState();
    static void showLimit(const Row& row);

    std::vector<Row> rows_;  // those that have been built
};
