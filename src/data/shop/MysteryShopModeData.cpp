/*
 * Holds the goods and the refreshes used, and derives free refreshes and prices from the VIP table
 * and the system rows. Three acts share one parser that rebuilds the list, while the snapshot sets
 * the refresh count alone and leaves the list as it was.
 */
#include "src/data/shop/MysteryShopModeData.h"

#include <algorithm>

#include "src/common/ChannelGroup.h"
#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/VipModeData.h"
#include "src/enum/ClintEnum.h"

MysteryShopModeData mysteryShopModeData;

void MysteryShopModeData::join() {
    models.add("MysteryShopModeData", mysteryShopModeData)
        .reply("getMysteryInfos refreshShopList mysteryExchange", &MysteryShopModeData::parstServer)
        .snapshot("mysteryShopCt",
                  [](MysteryShopModeData& shop, const Value& used) { shop.refreshTimes = toInt(used); });
}

void MysteryShopModeData::parstServer(const Value& reply) {
    if (reply["refresh_times"].present()) {
        refreshTimes = toInt(reply["refresh_times"]);
        dataEvent.dispatchEventSync({redEvent});
    }
    shopList.clear();
    for (const auto& [id, goods] : reply["mystery_list"].members())
        shopList.push({id, toInt(goods["limit"])});
    // Ids compare as text, so "10" would stand before "9"; ids of equal length sort as numbers do.
    std::ranges::sort(shopList, {}, &Goods::id);
}

int MysteryShopModeData::freeRefreshes() {
    return toInt(tableRow("vip", vipModeData.vipLv)["mysteryNum"]);
}

int MysteryShopModeData::freeRefreshesLeft() const {
    // Held at 0 because the count can pass the allowance: 3 free and 5 used give 0, not -2.
    return std::max(freeRefreshes() - refreshTimes, 0);
}

std::int64_t MysteryShopModeData::refreshPrice() {
    return systemNumber(SystemRow::mysteryRefreshPrice);
}

bool MysteryShopModeData::takesDiamondsForCoins() {
    return channelGroup() != "wz" && channelGroup() != "ky";
}

Prices MysteryShopModeData::inDiamonds(const Prices& prices) {
    // The diamond entry goes in first, so front() is there to add to, and it stays even at 0.
    // Coins count one for one: 30 coins, 20 diamonds and 5 of another item become 50 diamonds and
    // those 5.
    Prices result{{ClintEnum::diamond, 0}};
    for (const Price& price : prices) {
        if (price.item == ClintEnum::mysteryCoin || price.item == ClintEnum::diamond)
            result.front().amount += price.amount;
        else
            result.push_back(price);
    }
    return result;
}
