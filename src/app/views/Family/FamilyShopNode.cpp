/*
 * Sells the goods of a table, each row keeping its own count of what may still be bought. The
 * constructor sorts the rows and fillRow() makes a GoodsRow for each. Pressing the button sends a
 * purchase, while the shown limit follows the model's numbers instead of being changed by the
 * press.
 */
#include "src/app/views/Family/FamilyShopNode.h"

#include "src/app/views/Family/FamilyParts.h"
#include "src/app/widgets/GoodsRow.h"
#include "src/app/widgets/PropTitleCtrl.h"
#include "src/data/family/FamilyModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/FamilyText.h"

namespace {

constexpr GoodsStyle style{.row = {familyRow.width, 148}, .iconScale = 0.8f, .priceScale = 0.55f};

// In the order of FamilyModeData::Limit.
constexpr int limitTexts[] = {Text::lifetimeLimit, Text::monthlyLimit, Text::weeklyLimit, Text::dailyLimit};

}  // namespace

FamilyShopNode::FamilyShopNode() {
    addBoard(this, {620, 890}, text(Text::guildShop));
    add<PropTitleCtrl>(ClintEnum::familyCoin)->setPosition(Display::cx, 958);

    const auto& table = JsonManager::getJson("familyShop");
    // The rows are put into an array of their own for sorting, as the table is shared and const.
    Array<Value> rows(table.begin(), table.end());
    rows.sortByKey([](const Value& row) { return row["sequence"].number(); });
    addList(this, familyTabList, style.row.height, rows, fillRow);
}

void FamilyShopNode::fillRow(Node* cell, const Value& row) {
    Goods goods(row);
    goods.discount = row["Discount"].present() ? "text_off99" : "";
    std::int64_t id = row["id"].integer();
    auto* shown = cell->add<GoodsRow>(goods, text(Text::buy), Handler<>(), style);
    // The handler needs the row itself, which exists only after add(), so an empty one is passed
    // first and replaced here.
    shown->button()->setButtonEndEvent([shown, row, id, prices = goods.prices] {
        // The limit is checked before the price, so sold-out goods show that tip even to a player
        // who is short of coins.
        if (familyModeData.isSoldOut(id)) return display.showTip(text(Text::noTriesLeft));
        if (auto lacking = firstLacking(prices)) return display.showTip(lacking->lackText());
        request(shown, "buyFamilyGoods", {{"buyNum", 1}, {"goodsID", row["id"]}});
    });
    follow(
        shown, [id] { return std::pair(FamilyModeData::getLimitStr(id), familyModeData.boughtOf(id)); },
        [shown](const std::pair<FamilyModeData::GoodsLimit, int>& state) {
            auto [limit, most] = state.first;
            if (limit == FamilyModeData::Limit::noLimit) return;
            // With a limit of 5 and 3 bought, this shows 2/5. At 0 or below the row is told that
            // the limit is reached.
            std::int64_t remaining = std::int64_t{most} - state.second;
            shown->showLimit(captionOf(limitTexts[static_cast<int>(limit)]) + std::to_string(remaining) +
                                 "/" + std::to_string(most),
                             remaining <= 0);
        });
}
