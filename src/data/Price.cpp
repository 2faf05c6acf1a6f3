/*
 * Turns the cost columns and lists of table rows into Prices and compares them with what the
 * player holds. RewardSlot reads the columns, append keeps the entries with a positive item id,
 * and firstLacking walks the result in order, asking itemModeData anew for each amount held.
 */
#include "src/data/Price.h"

#include <algorithm>

#include "src/common/JsonManager.h"
#include "src/common/RewardSlot.h"
#include "src/data/ItemModeData.h"
#include "src/enum/Text.h"

namespace {

void append(Prices& prices, const AwardList& items) {
    for (const AwardEntry& item : items) {
        if (item.id > 0) prices.push_back({item.id, item.num});
    }
}

}  // namespace

std::int64_t Price::held() const {
    return itemModeData.getItemNumberById(item);
}

std::string Price::lackText() const {
    return JsonManager::getText(Text::notEnoughOf, {ItemModeData::getItemNameById(item)});
}

Prices pricesOf(const Value& row) {
    constexpr RewardSlot::Columns columns{"", "method", "cost"};
    Prices prices;
    append(prices, {RewardSlot::single(row, columns)});
    append(prices, RewardSlot::whileInUse(row, columns));
    return prices;
}

Prices pricesInSlots(const Value& row, int last, std::string_view item, std::string_view amount) {
    Prices prices;
    append(prices, RewardSlot::inPlace(row, last, {"", item, amount}));
    return prices;
}

Prices pricesInList(const Value& list) {
    Prices prices;
    append(prices, RewardSlot::fromList(list));
    return prices;
}

std::int64_t priceAfter(const Value& prices, int bought) {
    if (prices.size() == 0) return 0;
    // With prices 10, 20 and 50, one purchase gives 20, and seven are cut to index 2, which gives
    // 50; a negative count is read as 0.
    return prices.at(std::min<std::size_t>(std::max(bought, 0), prices.size() - 1)).integer();
}

std::optional<Price> firstLacking(const Prices& prices) {
    for (const Price& price : prices) {
        if (!price.isHeld()) return price;
    }
    return {};
}
