/*
 * Lists the goods on offer and takes a purchase through its steps. buy looks for the first price
 * that the player cannot pay: if there is none, the exchange is sent at once, and if it is not
 * coins, the way leads to recharging. Missing coins may be replaced by diamonds after a question,
 * which continues in buyFun. A successful exchange alters just the bought row, while a refresh
 * builds the whole list anew through updata.
 */
#include "src/app/views/Shop/MysteryShopView.h"

#include "src/app/widgets/GoodsRow.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/PropTitleCtrl.h"
#include "src/common/ChannelGroup.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/ViewsManager.h"
#include "src/enum/text/ShopText.h"

namespace {

constexpr Size cellSize{550, 140};
constexpr Rect listPlace{45, 270, cellSize.width, 620};
constexpr float refreshLine = 220;

void sendToRecharge(const Price& lacking) {
    display.showTip(lacking.lackText());
    ViewsManager::startModule(ClintEnum::moudleRecharge);
}

}  // namespace

MysteryShopView::MysteryShopView() {
    addBoard(this, {590, 840}, text(Text::mysteryShop),
             helpRowOfBuild(HelpRow::mysteryShop, HelpRow::mysteryShopWz, HelpRow::mysteryShopKy));
    add<PropTitleCtrl>(ClintEnum::mysteryCoin)->setPosition(140, 925);

    Label* free = addText(this, {}, 22, {55, refreshLine});
    Node* price = addPrice(this, {ClintEnum::diamond, MysteryShopModeData::refreshPrice()},
                           {415, refreshLine}, {.fontSize = 22, .anchorX = 1});
    // The pair holds the free refreshes left and their full number. With 2 of 3 left the label
    // ends in 2/3 and the diamond price is hidden; at 0/3 the price appears.
    follow(
        this,
        [] {
            return std::pair(mysteryShopModeData.freeRefreshesLeft(), MysteryShopModeData::freeRefreshes());
        },
        [free, price](const std::pair<int, int>& refreshes) {
            free->setText(captionOf(Text::freeRefreshes) + std::to_string(refreshes.first) + "/" +
                          std::to_string(refreshes.second));
            price->setVisible(refreshes.first == 0);
        });
    addButton(this, "btn_normalBlue.png", text(Text::refresh), {510, refreshLine}, [this] {
        request(this, "refreshShopList", {}, [this] { updata(); });
    })->price = [] {
        // Must agree with the visibility of the price line above: as long as a free refresh is
        // left, the button costs nothing.
        return mysteryShopModeData.freeRefreshesLeft() > 0 ? 0 : MysteryShopModeData::refreshPrice();
    };
    updata();
}

void MysteryShopView::updata() {
    // The first call comes from the constructor, when there is no list yet. Later the old list has
    // to go, or the new one would lie on top of it.
    if (list_) list_->remove();
    ScrollCellTable* list = addList(this, listPlace, cellSize.height, mysteryShopModeData.shopList,
                                    [this](Node* cell, const Offer& offer) { addRow(cell, offer); });
    list->scrollView()->setBounce(true);
    list_ = list;
}

void MysteryShopView::addRow(Node* cell, const Offer& offer) {
    Value config = tableRow("mysteryShop", offer.id);
    Goods goods(config);
    goods.name = rowName(config);
    goods.showsCount = goods.thing.num > 1;
    // Only items keep their discount mark.
    if (goods.thing.type != ClintEnum::item) goods.discount.clear();

    // The row is made with an empty handler, because buying needs the pointer to the row, which
    // exists only once add has returned. The real handler follows on the next line.
    auto* row = cell->add<GoodsRow>(goods, text(Text::exchange), Handler<>(), GoodsStyle{.row = cellSize});
    row->button()->setButtonEndEvent([this, row, offer] { buy(row, offer); });
    row->showFragments(true);
    if (offer.limit == 0) row->replaceButton(text(Text::soldOut));
}

void MysteryShopView::buy(GoodsRow* row, const Offer& offer) {
    const Prices prices = pricesOf(tableRow("mysteryShop", offer.id));
    const std::optional<Price> lacking = firstLacking(prices);
    if (!lacking) return send(row, offer);
    // Diamonds can stand in for mystery coins alone; a lack of anything else ends here.
    if (lacking->item != ClintEnum::mysteryCoin) return sendToRecharge(*lacking);
    if (!MysteryShopModeData::takesDiamondsForCoins()) return display.showTip(lacking->lackText());
    const Prices instead = MysteryShopModeData::inDiamonds(prices);
    // The converted prices are captured by copy, so the check after the answer uses the same
    // amounts that the question was built from.
    ask(
        row, lacking->lackText() + ".\n" + text(Text::askSpendDiamonds, instead.front().amount),
        [this, row, offer, instead] { buyFun(row, offer, instead); }, text(Text::mysteryShop));
}

// Checks again with the converted prices, as a player short of coins may be short of diamonds too.
void MysteryShopView::buyFun(GoodsRow* row, const Offer& offer, const Prices& prices) {
    if (const std::optional<Price> lacking = firstLacking(prices)) return sendToRecharge(*lacking);
    send(row, offer);
}

void MysteryShopView::send(GoodsRow* row, const Offer& offer) {
    request(row, "mysteryExchange", {{"goodsNum", 1}, {"goodsId", offer.id}},
            [row, offer] { refresh(row, offer); });
}

// Goods that are not sold out yet can be bought again only when the list has been built anew.
void MysteryShopView::refresh(GoodsRow* row, const Offer& bought) {
    // The limit dates from before this purchase. A limit of 1 means that the last unit has just
    // gone, while 3 leaves the row with an empty text.
    row->replaceButton(bought.limit == 1 ? text(Text::soldOut) : "");
}
