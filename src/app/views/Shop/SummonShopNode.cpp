/*
 * Shows the goods that summon coins buy and exchanges them one unit at a time. Each row keeps its
 * table row for its button, which checks the prices and then sends the request.
 */
#include "src/app/views/Shop/SummonShopNode.h"

#include "src/app/widgets/GoodsRow.h"
#include "src/app/widgets/PropTitleCtrl.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/shop/ShopModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ShopText.h"

namespace {

constexpr Size cellSize{640, 140};

}  // namespace

SummonShopNode::SummonShopNode() {
    addBackground(this, "uiShop/shop_bgIntelligence.png");
    add<PropTitleCtrl>(ClintEnum::SummonCoin, true)->setPosition(110, 1020);
    addHeadline(this);

    addSprite9(this, "public_twoFrame.png", {680, 630}, {Display::cx, 455});
    addBoxText(this, text(Text::summonShopExplained), 22, {70, 665, 500, 90}, Align::Center, COLOR_GRAYBROWN);
    addList(this, {0, 165, cellSize.width, 490}, cellSize.height, ShopModeData::coinShopGoods(),
            [this](Node* cell, const Value& row) { addRow(cell, row); });
}

void SummonShopNode::addRow(Node* cell, const Value& row) {
    Goods goods(row);
    // The handler takes a copy of the table row, since the reference is only lent to this call and
    // the tap comes later.
    cell->add<GoodsRow>(
        goods, text(Text::exchange), [this, row] { exchange(row); },
        GoodsStyle{.row = cellSize, .barter = true, .iconScale = 0.8f, .priceScale = 0.8f});
    addBoxText(cell, goods.name, 20, {400, 14, 215, 36}, Align::Right, rewardColor(goods.thing));
}

void SummonShopNode::exchange(const Value& row) {
    // Stops at the first price that the player cannot pay, so the request goes out only when all
    // of them are covered.
    if (auto lacking = firstLacking(pricesOf(row))) return display.showTip(lacking->lackText());
    // No success handler is passed, so the rows stay as they were built.
    request(this, "exchange", {{"goodsNum", 1}, {"jsonName", "JSONSummonShop"}, {"goodsId", row["id"]}});
}
