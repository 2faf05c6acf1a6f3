/*
 * Shows the goods of one tab and keeps their limits current. Choosing a tab replaces the list, and
 * each row is recorded in rows_ as it is built, so that a change of data can update the limits
 * without a new list.
 */
#include "src/app/views/Shop/ShopScrollNode.h"

#include "src/app/widgets/GoodsRow.h"
#include "src/data/shop/ShopModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"

class ShopChooseNumberNode;

namespace {

void chooseNumber(const Value& goods) {
    if (ShopModeData::needsHigherVip(goods))
        return display.showTip(text(Text::notEnoughOf, "vip"), LuaUtil::getColorByBasic(6));
    display.pushView<ShopChooseNumberNode>(goods["id"]);
}

}  // namespace

ShopScrollNode::ShopScrollNode() {
    // After a purchase, at midnight and with a new VIP level.
    onChange(this, [this] { refreshState(); });
}

void ShopScrollNode::reflishByTab(int tab) {
    removeAllChildren();
    // The records hold bare pointers to the rows just removed, so they must go too, or
    // refreshState would use them.
    rows_.clear();
    ScrollCellTable* list = addList(this, {0, 0, 550, 735}, 148, ShopModeData::goodsOfTab(tab),
                                    [this](Node* cell, const Value& goods) { addRow(cell, goods); });
    list->scrollView()->setBounce(true);
}

void ShopScrollNode::addRow(Node* cell, const Value& goods) {
    rows_.push_back(
        {goods, cell->add<GoodsRow>(Goods(goods), text(Text::buy), [goods] { chooseNumber(goods); })});
    showLimit(rows_.back());
}

void ShopScrollNode::refreshState() {
    for (const Row& row : rows_) showLimit(row);
}

void ShopScrollNode::showLimit(const Row& row) {
    std::optional<ShopModeData::Limit> limit = shopModeData.limitOf(row.goods);
    if (!limit) return row.node->showLimit({}, false);
    bool soldOut = limit->left <= 0;
    // With 3 of 5 left the text ends in 3/5 and the button stays. At 0/5 the row counts as sold
    // out and loses its button.
    row.node->showLimit(
        captionOf(limit->caption) + std::to_string(limit->left) + "/" + std::to_string(limit->most), soldOut);
    row.node->button()->setVisible(!soldOut);
}
