/*
 * Asks for a number of units of one shop row, keeps the total price in step with it and sends the
 * purchase. A changed count and a changed purchase limit both lead to updataTxt. buy checks the
 * limit before the money and closes the view once the request has succeeded.
 */
#include "src/app/views/Shop/ShopChooseNumberNode.h"

#include <algorithm>

#include "src/app/widgets/CountStepper.h"
#include "src/app/widgets/GoodsRow.h"
#include "src/app/widgets/Icon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/shop/ShopModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/ShopText.h"

namespace {

// Diamonds and gold have texts of their own; any other currency is treated as an item.
int shortageText(std::int64_t currency) {
    if (currency == ClintEnum::diamond) return Text::tooFewDiamondsForGoods;
    return currency == ClintEnum::gold ? Text::tooLittleGold : Text::tooFewItems;
}

}  // namespace

ShopChooseNumberNode::ShopChooseNumberNode(const ViewData& rowId)
    : goods_(tableRow("shop", rowId.integer())) {
    Rect board = addBoard(this, {500, 450}, text(Text::buy));
    Goods goods(goods_);
    addAwardIcon(this, goods.thing)->setPosition(Display::cx, board.y + 345);
    addBoxText(this, goods.name, 24, {board.x + 30, board.y + 250, board.width - 60, 38}, Align::Center,
               rewardColor(goods.thing));

    // updataTxt writes to total_, which is set just below, so the callback must not run before
    // that.
    number_ = add<CountStepper>(1, [this] { updataTxt(); });
    number_->setPosition(Display::cx, board.y + 205);
    total_ = addPrices(this, {}, {Display::cx, board.y + 140},
                       {.caption = captionOf(Text::totalPrice), .fontSize = 24, .anchorX = 0.5f});
    addButton(this, "btn_normalYello.png", text(Text::confirm), {Display::cx, board.y + 65},
              [this] { buy(); });
    // The floor of 1 keeps the stepper's range from becoming empty. If nothing more can be bought,
    // a most of 0 becomes 1 here, and buy refuses with the sold-out tip.
    follow(
        this, [this] { return std::max<std::int64_t>(shopModeData.mostToBuy(goods_), 1); },
        [this](std::int64_t most) {
            number_->setMost(most);
            updataTxt();
        });
    const std::int64_t currency = goods_["method"].integer();
    // The lambda keeps the amount held at opening. Opened with 500, isHeld turns false once fewer
    // than 500 are left, while a gain leaves it true.
    closeOnceChanged(this, [money = Price{currency, Price{currency}.held()}] { return money.isHeld(); });
}

void ShopChooseNumberNode::updataTxt() {
    total_->show(ShopModeData::totalPrice(goods_, number_->count()));
}

void ShopChooseNumberNode::buy() {
    if (shopModeData.mostToBuy(goods_) < 1) return display.showTip(text(Text::soldOut));
    Price total = ShopModeData::totalPrice(goods_, number_->count());
    if (!total.isHeld()) return display.showTip(text(shortageText(total.item)));
    request(this, "getBuyGoods", {{"goodsID", goods_["id"]}, {"buyNum", number_->count()}},
            [this] { display.closeView(this); });
}
