/*
 * Joins tabs to a goods list on a board. The list is empty when created and gets its rows only
 * through reflishByTab.
 */
#include "src/app/views/Shop/ShopItemNode.h"

#include "src/app/views/Shop/ShopScrollNode.h"
#include "src/display/Kit.h"
#include "src/enum/text/ShopText.h"

ShopItemNode::ShopItemNode() {
    Rect board = addBoard(this, {590, 870}, text(Text::itemShop));
    auto* goods = add<ShopScrollNode>();
    goods->setPosition(board.x + 20, board.y + 20);
    addTabs(this, {board.x + 80, board.y + 785}, {text(Text::normalGoods), "vip"}, [goods](int tab) {
        goods->reflishByTab(tab);
        return true;
    });
}
