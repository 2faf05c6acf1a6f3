/*
 * Serves two shops with one class; they differ only in the names of their commands and reply
 * fields. Opening a shop brings the server's day, the goods and the counts bought, while a
 * purchase renews the counts alone. What is left of an item is worked out on demand from its limit
 * and those counts, so the goods list is not changed by buying.
 */
#include "src/data/activity/ActiveShopModeData.h"

#include <algorithm>

#include "src/data/ModelRegistry.h"
#include "src/data/ReplyFields.h"
#include "src/data/activity/CalendarDay.h"
#include "src/enum/ClintEnum.h"

ActiveShopModeData activeShopModeData({"getActiveShopInfos", "activeShop", "activeShopInfo"});
ActiveShopModeData activePointShopModeData({"getActiveScoreShopInfos", "activeScoreShop",
                                            "activeScoreShopInfo"});

void ActiveShopModeData::join() {
    auto add = [](const char* name, ActiveShopModeData& shop, const char* unread) {
        models.add(name, shop)
            .reply(shop.names.info, &ActiveShopModeData::takeShop)
            .reply(shop.names.purchase,
                   [](ActiveShopModeData& model, const Value& reply) {
                       // The field's name is taken from the model that receives the reply, since
                       // this one handler serves both shops.
                       model.takeCounts(reply[model.names.counts]);
                   })
            .reply(unread);
    };
    add("ActiveShopModeData", activeShopModeData, "getCsvActiveShop");
    add("ActivePointShopModeData", activePointShopModeData, "getCsvActiveScoreShop");
}

void ActiveShopModeData::takeShop(const Value& reply) {
    // The server's day selects today's counts in leftCount, whatever the device's date says. It
    // changes only with a reply that brings the whole shop. An unreadable date gives the key of a
    // default CalendarDay.
    dayKey_ = CalendarDay::read(reply["serverData"].view()).value_or(CalendarDay()).key;
    activeConfig = ActivityInfo(reply["clintShowCsv"]);
    curActiveShopId = activeConfig.id;
    takeGoods(reply["clintShowList"]);
    takeCounts(reply[names.counts]);
}

void ActiveShopModeData::takeGoods(const Value& rows) {
    activeShopConfig.clear();
    for (const Value& row : rows) {
        // Of two limits, the one for the whole activity decides.
        std::optional<int> activeMax = readNumber(row["activeMax"]), dayMax = readNumber(row["dayMax"]);
        // With activeMax 5 and dayMax 2 the limit is 5 and not daily; with dayMax 2 alone it is 2
        // and daily; with neither there is no limit. The row itself is kept beside the values read
        // from it.
        activeShopConfig.push(
            {row["id"].integer(), activeMax ? activeMax : dayMax, dayMax && !activeMax, pricesOf(row), row});
    }
    std::ranges::sort(activeShopConfig, {}, &Goods::id);
}

void ActiveShopModeData::takeCounts(const Value& activeShopData) {
    // The two kinds of counts are independent: one that is missing from the reply keeps its
    // earlier values.
    if (activeShopData["activeNum"].present()) activeNum_ = readCounts(activeShopData["activeNum"]);
    if (!activeShopData["dayNum"].present()) return;
    // The reply's days replace all earlier ones, so a day it no longer names is forgotten.
    dayNum_.clear();
    for (const auto& [day, counts] : activeShopData["dayNum"].members()) dayNum_[day] = readCounts(counts);
}

// Gives nothing for goods without a limit, which is different from 0, sold out.
std::optional<int> ActiveShopModeData::leftCount(const Goods& goods) const {
    auto today = dayNum_.find(dayKey_);
    // A day without an entry means nothing bought yet, so the full limit is left. Returning here
    // also keeps the end iterator from being read below.
    if (!goods.limit || (goods.isDaily && today == dayNum_.end())) return goods.limit;
    const Counts& counts = goods.isDaily ? today->second : activeNum_;
    auto bought = counts.find(goods.id);
    // With a limit of 5 and 2 bought, 3 are left; goods without a count have not been bought.
    return *goods.limit - (bought == counts.end() ? 0 : bought->second);
}

Array<std::int64_t> ActiveShopModeData::getAllMethodList() const {
    // The set drops duplicates, as many goods may be paid for with the same item.
    IdSet items;
    for (const Goods& goods : activeShopConfig) {
        for (const Price& price : goods.prices) items.insert(price.item);
    }
    Array<std::int64_t> list(items.begin(), items.end());
    // Moves diamonds to the end and keeps the order of the rest: 3, diamond, 7 becomes 3, 7,
    // diamond.
    std::ranges::stable_partition(list, [](std::int64_t item) { return item != ClintEnum::diamond; });
    return list;
}
