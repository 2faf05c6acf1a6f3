/*
 * Keeps the units bought per shop row and the free draws of both summons, and answers what may be
 * bought, what it costs and whether a draw may go out. Server data flows through reflishShop and
 * getDrawData into buyList and the two FreeDraws. Limits and prices are worked out on each call
 * from the tables, the VIP level, the channel and the bag, so no derived value can go stale here.
 * A draw passes drawCard, which takes a lock that unlockDrawSoon opens again after a delay.
 */
#include "src/data/shop/ShopModeData.h"

#include <algorithm>
#include <utility>

#include "src/common/ChannelGroup.h"
#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/common/RewardSlot.h"
#include "src/common/SortedRows.h"
#include "src/common/TimeLiteA3.h"
#include "src/data/Columns.h"
#include "src/data/ItemModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/ReplyFields.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/enum/ClintEnum.h"

ShopModeData shopModeData;

namespace {

constexpr std::int64_t mostWithoutLimit = 999999999;
constexpr double drawLockSeconds = 2;
// A draw for diamonds is sent from here on, for one draw as for ten: the server knows the price.
constexpr std::int64_t fewestDiamondsToDraw = 201;
constexpr int rareAptitude = 16;

void takeFreeDraws(ShopModeData::FreeDraws& draws, const Value& entry) {
    // An absent entry leaves the draws alone; a present one replaces all three fields together.
    if (!entry.present()) return;
    draws = {readNumber(entry["free_times"]), entry["huifuTime"].integer(), entry["heroCt"].integer()};
}

}  // namespace

void ShopModeData::join() {
    // Both draw replies carry the same data under different keys. The handler keeps just the
    // pointer, which must outlive join, as a string literal does.
    auto takeDraws = [](const char* key) {
        return [key](ShopModeData& shop, const Value& reply) {
            shop.getDrawData(reply[key]);
            dataEvent.dispatchEventSync({freeTimesByClintEvent});
        };
    };
    models.add("ShopModeData", shopModeData)
        .reply("getBuyGoods",
               [](ShopModeData& shop, const Value& reply) {
                   if (reply["roleShop"].present()) shop.reflishShop(reply["roleShop"]);
                   dataEvent.dispatchEventSync({getBuyGoodsEvent});
               })
        .reply("getBuySummon", takeDraws("freeTimes"))
        .reply("freeTimesByClint", takeDraws("freeTime"))
        .snapshot("sD",
                  [](ShopModeData& shop, const Value& counts) {
                      // A present block holds the whole count, so the old rows go first, whereas a
                      // purchase reply is merged. When the block is absent the rows stay for
                      // reflishShop to set to zero.
                      if (counts.present()) shop.buyList.clear();
                      shop.reflishShop(counts);
                      dataEvent.dispatchEventSync({getBuyGoodsEvent});
                  })
        .snapshot("freeTimesByClint", &ShopModeData::getDrawData);
}

void ShopModeData::reflishShop(const Value& counts) {
    if (!counts.present()) {
        // The minimum turns 5 bought into 0 but leaves a stored -1 as it is. The rows themselves
        // stay in the map.
        for (auto& [id, bought] : buyList) bought = std::min<std::int64_t>(bought, 0);
    }
    for (const auto& [id, bought] : readCounts(counts)) buyList[id] = bought;
}

void ShopModeData::getDrawData(const Value& block) {
    takeFreeDraws(goldDrawCard, block.entry(TicketSummon));
    takeFreeDraws(diamondDrawCard, block.entry(DiamondSummon));
}

Array<Value> ShopModeData::goodsOfTab(int tab) {
    Array<Value> listed;
    for (const Value& goods : JsonManager::getJson("shop")) {
        // Tabs count from 0 on the screen and from 1 in the table, so tab 0 lists the rows with a
        // 1 there.
        if (goods["tab"].integer() == tab + 1 && goods["visibleVip"].integer() <= vipModeData.vipLv)
            listed.push(goods);
    }
    const char* order = tab == 0 && !LuaUtil::IS_CHECK ? "sequence" : "id";
    listed.sortByKey([order](const Value& goods) { return goods[order].number(); });
    return listed;
}

bool ShopModeData::needsHigherVip(const Value& goods) {
    constexpr int vipTab = 2;
    // A row can be listed and still be locked: with visibleVip 3 and needVip 5, a player of level
    // 4 sees it in the VIP tab but gets true here.
    return goods["tab"].integer() == vipTab && goods["needVip"].integer() > vipModeData.vipLv;
}

std::int64_t ShopModeData::buyNumberById(std::int64_t id) const {
    auto place = buyList.find(id);
    return place == buyList.end() ? -1 : place->second;
}

std::optional<ShopModeData::Limit> ShopModeData::limitOf(const Value& goods) const {
    // The order matters, because the first limit above 0 is the one reported: a row with a weekMax
    // of 10 and a daily limit of 3 yields the weekly 10. The daily column depends on the player's
    // VIP level.
    const std::pair<std::string, int> periods[] = {
        {"weekMax", Text::weeklyLimit},
        {"monthMax", Text::monthlyLimit},
        {"foreverMax", Text::lifetimeLimit},
        {column("dayMaxVip", vipModeData.vipLv), Text::dailyLimit}};
    // The -1 of a row that the server has not named must count as 0, or one unit too many would be
    // left.
    std::int64_t bought = std::max<std::int64_t>(buyNumberById(goods["id"].integer()), 0);
    for (const auto& [name, caption] : periods) {
        // What is left may fall below zero: a limit of 5 with 7 bought gives -2, and mostToBuy
        // passes that on, so callers must check for less than 1.
        if (std::int64_t most = goods[name].integer(); most > 0) return Limit{caption, most, most - bought};
    }
    return std::nullopt;
}

std::int64_t ShopModeData::mostToBuy(const Value& goods) const {
    std::optional<Limit> limit = limitOf(goods);
    return limit ? limit->left : mostWithoutLimit;
}

// The clamp makes a negative count cost 0 and bounds the product: 999999999 units at the highest
// 32-bit cost come to about 2.1e18, which still fits 64 bits.
Price ShopModeData::totalPrice(const Value& goods, std::int64_t units) {
    return {goods["method"].integer(),
            std::clamp<std::int64_t>(units, 0, mostWithoutLimit) * toInt(goods["cost"])};
}

bool ShopModeData::hasFreeDraw() const {
    // An empty optional compares as less than 1, so a summon that the server has not told about
    // adds no free draw.
    return goldDrawCard.free_times >= 1 || diamondDrawCard.free_times >= 1;
}

// Tries a free draw first, for single draws only, then tickets, then diamonds. The ticket summon
// has no diamond price: when the bag is short it still returns Tickets, with covered false.
ShopModeData::DrawPrice ShopModeData::drawPrice(Summon kind, int count) const {
    const bool byTicket = kind == TicketSummon;
    const std::optional<int> free = (byTicket ? goldDrawCard : diamondDrawCard).free_times;
    if (free && count == 1) {
        std::int64_t full = systemNumber(byTicket ? SystemRow::freeGoldDraws : SystemRow::freeDiamondDraws);
        // Only the ky channels hand the free ticket draws out one by one.
        bool counted = byTicket && channelGroup() == "ky";
        if (counted && *free > 0 && *free <= full) return {DrawPrice::CountedFree, 0, *free, true};
        // With a full count of 5, a ky ticket draw is free while 1 to 5 are left, but any other
        // free draw needs exactly 5.
        if (!counted && *free == full) return {DrawPrice::Free, 0, 0, true};
    }
    const int ticket = byTicket ? ClintEnum::commonDrawTicket : ClintEnum::diamondDrawTicket;
    const bool covered = itemModeData.getItemNumberById(ticket) >= count;
    if (covered || byTicket) return {DrawPrice::Tickets, ticket, count, covered};
    const int price = count == 1 ? SystemRow::diamondDrawPrice : SystemRow::tenDiamondDrawsPrice;
    // covered stays false even for a player with enough diamonds, which is why drawCard looks at
    // the balance itself.
    return {DrawPrice::Diamonds, ClintEnum::diamond, systemNumber(price), false};
}

ShopModeData::Draw ShopModeData::drawCard(Summon kind, int count) {
    // Reads and closes the lock in one step, so a second press gets Locked. The lock stays closed
    // after a refusal for tickets or diamonds too.
    if (!std::exchange(canDrawCard, false)) return Draw::Locked;
    if (drawPrice(kind, count).covered) return Draw::Send;
    if (kind == TicketSummon) return Draw::TooFewTickets;
    return roleInfoModeData.diamond >= fewestDiamondsToDraw ? Draw::Send : Draw::TooFewDiamonds;
}

void ShopModeData::unlockDrawSoon() {
    // The callback holds this, so the model must outlive the delay, as the global one does.
    TimeLiteA3::delayCall(drawLockSeconds, [this] { canDrawCard = true; });
}

Record ShopModeData::getDrawCard(Summon kind, int count) {
    return {{"summonType", static_cast<int>(kind)}, {"summonNum", count}};
}

AwardList ShopModeData::drawnThings(const Value& awardList) {
    AwardList drawn;
    for (const Value& id : awardList)
        drawn.push(RewardSlot::single(tableRow("summon", id), RewardSlot::drawn));
    return drawn;
}

std::optional<std::int64_t> ShopModeData::firstRareHero(const AwardList& drawn) {
    for (const AwardEntry& thing : drawn) {
        // The type is tested first, so the id of another kind of thing is not looked up among the
        // cards. The first match wins, not the rarest: aptitudes 14, 16 and 18 give the 16.
        if (thing.type == ClintEnum::card && tableRow("card", thing.id)["aptitude"].integer() >= rareAptitude)
            return thing.id;
    }
    return std::nullopt;
}

Array<Value> ShopModeData::coinShopGoods() {
    Array<Value> goods = rowsById("summonShop");
    goods.sortByKey([](const Value& row) { return row["sequence"].number(); });
    return goods;
}
