/*
 * Builds the shop's list from the server's goods, prices and purchase counts, and answers whether
 * summons, gifts or fresh data are due. Replies end in updateData, which makes all items anew, so
 * pointers to items from before no longer belong to the list. An item's price depends on how often
 * it has been bought, because the price rows cover ranges of purchases. Questions of time are
 * measured against the server's clock, not the device's.
 */
#include "src/earlier/managers/MallManager.h"

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/outside/SvrManager.h"
#include "src/earlier/services/lazy.h"
#include "src/earlier/start/Tables.h"

namespace earlier {

namespace {

constexpr int freeJuniorSummons = 3;
constexpr int gmCurrencyAmount = 10000;

bool playerHolds(TypeId item) {
    const GameObjectPtr held = g_clientDB->getDataByID(item);
    return held && held->getCount() > 0;
}

// The summon data says how long the wait was at its own time.
bool waitIsOver(const Value& draws, std::string_view wait) {
    // With a "serverTime" of 1000 and a wait of 300, this holds from server time 1300 on. Without
    // summon data it is false.
    return !draws.empty() &&
           g_svrManager->getNowServerTime() - draws["serverTime"].integer() >= draws[wait].integer();
}

bool isToday(std::int64_t time) {
    return lazy::getIntervalDay(time, g_svrManager->getNowServerTime()) == 0;
}

}  // namespace

void MallManager::setShopItemData(const Value& reply) {
    goods_ = reply["goods"];
    prices_ = reply["prices"];
    // Comes last, because setMallDB rebuilds the list from the goods and prices stored above.
    setMallDB(reply["mallDB"]);
}

void MallManager::setMallDB(Value purchases) {
    mallDB_ = std::move(purchases);
    updateData();
}

void MallManager::updateData() {
    shopItemList_.clear();
    listedAt_ = g_svrManager->getNowServerTime();
    // All items must exist before the prices are gone through, as these look their item up by
    // index.
    for (const Value& row : goods_) shopItemList_.emplace_back(createShopItem())->setJDData(row);
    for (const Value& price : prices_) {
        const std::int64_t index = price["jdIndex"].integer();
        const ShopItemPtr item = getShopItemByJDIndex(index);
        // A price whose goods are not on offer is passed over.
        if (!item) continue;
        const int bought = getBuyTimesByIndex(mallDB_, index);
        item->setPriceData(price);
        item->setTimesValue(bought);
        // The price shown is that of the next purchase, hence one more than the number bought. An
        // item with several price rows passes here once for each, with the same result.
        item->setPriceValue(getShopItemCurrentPrice(index, bought + 1));
    }
    std::ranges::stable_sort(shopItemList_, sortItemForShop);
}

ShopItemPtr MallManager::getShopItemByJDIndex(std::int64_t index) const {
    for (const ShopItemPtr& item : shopItemList_) {
        if (item->getJDData()["index"].integer() == index) return item;
    }
    return nullptr;
}

bool MallManager::sortItemForShop(const ShopItemPtr& first, const ShopItemPtr& second) {
    return ClientDB::sortConfigForShop(first->getJDData(), second->getJDData());
}

int MallManager::getBuyTimesByIndex(const Value& purchases, std::int64_t index) {
    return toInt(purchases["data"].entry(index));
}

Rows MallManager::getJDConstDataByJDIndex(std::int64_t index) const {
    return sortedBy("timeMin", rowsWhere(prices_, columnIs("jdIndex", index)));
}

std::int64_t MallManager::getShopItemCurrentPrice(std::int64_t index, int purchase) const {
    std::int64_t price = 0;
    for (const Value& row : getJDConstDataByJDIndex(index)) {
        const std::int64_t last = row["timeMax"].integer();
        // A "timeMax" of 0 leaves the range open at its end. With rows 1 to 2 at 10 diamonds and 3
        // to 0 at 20, the third purchase costs 20. The rows are sorted by "timeMin", so where
        // ranges overlap the later start wins; where none fits, the price is 0.
        if (row["timeMin"].integer() <= purchase && (purchase <= last || last == 0))
            price = row["diamond"].integer();
    }
    return price;
}

void MallManager::setShopItemListViewPos(Vec2 place) {
    log("p==", place.x, place.y);
    listPlace_ = place;
}

bool MallManager::canCallPet(Summon kind) {
    const Value draws = g_selfModel->getDrawDB();
    // A kind that is neither Junior nor Medium asks about both, and either is enough.
    if (kind != Summon::Medium) {
        if (playerHolds(ITEM_JUNIOR_CALL)) return true;
        // A free junior summon needs both a count below 3 and a wait that is over; holding the
        // item needs neither.
        if (draws["juniorFreeCount"].integer() < freeJuniorSummons && waitIsOver(draws, "juniorFreeTime"))
            return true;
    }
    return kind != Summon::Junior && (playerHolds(ITEM_MEDIUM_CALL) || waitIsOver(draws, "mediumFreeTime"));
}

bool MallManager::hasVipGift() {
    // A player without a known VIP level counts as level 0, so gifts that need 0 still count.
    const int vip = g_selfModel->getMyVipLevel().value_or(0);
    return std::ranges::any_of(g_selfModel->getGiftList(true),
                               [vip](const Value& gift) { return gift["needVip"].integer() <= vip; });
}

bool MallManager::hasShopDBUpdatedToday() const {
    // The time is that of the last rebuild, which a change of purchases alone also renews.
    return !shopItemList_.empty() && isToday(listedAt_);
}

void MallManager::setCurTime(std::int64_t time) {
    log("setCurTime=== ", time);
    curTime_ = time;
}

bool MallManager::IsNeedSendGetDrawData() const {
    // True until setCurTime is given a time on the server's current day.
    return !isToday(curTime_);
}

std::vector<ShopItemPtr> MallManager::gmGoods(const Value& ids) {
    std::vector<ShopItemPtr> goods;
    for (const Value& id : ids) {
        // Gold and diamonds come in lots of 10000, anything else singly. These items are returned
        // and do not enter the shop's list.
        const int amount = id.integer() == ITEM_GOLD || id.integer() == ITEM_DIAMOND ? gmCurrencyAmount : 1;
        goods.push_back(createShopItem());
        goods.back()->setJDData(Record{{"index", 0}, {"itemNum", amount}, {"maxTime", 0}, {"itemId", id}});
    }
    return goods;
}

}  // namespace earlier
