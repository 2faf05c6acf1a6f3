/*
 * Keeps a player's stall of up to six different goods, drawn at random from the table
 * "mysteryShop". Showing, refreshing and buying work on the same Stall of the player's day. A
 * refresh and a purchase both end in show, so the reply carries the stall as it stands after the
 * change.
 */
#include <algorithm>
#include <map>

#include "server/Command.h"
#include "server/Goods.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

constexpr std::size_t goodsOnOffer = 6;

// Of a player's day. Each of the goods is sold once.
struct Stall {
    std::map<std::int64_t, bool> sold;  // by row of "mysteryShop"
    std::int64_t refreshes = 0;
};

void restock(World& world, Stall& stall) {
    const Table& goods = world.tables["mysteryShop"];
    stall.sold.clear();
    // A repeated id adds nothing to the map, so the draws go on until enough different ids are in.
    // The smaller of the two sizes lets the loop end when the table has fewer than six rows.
    while (stall.sold.size() < std::min(goodsOnOffer, goods.size()))
        stall.sold[goods.at(world.pick(goods.size()))["id"].integer()] = false;
}

void show(Call& call) {
    Stall& stall = call.player.today<Stall>();
    // An empty map means that the stall has not been stocked yet.
    if (stall.sold.empty()) restock(call.world, stall);
    Record list;
    for (const auto& [id, sold] : stall.sold)
        list.set(std::to_string(id), Record{{"limit", sold ? 0 : 1}, {"owned", sold ? 1 : 0}});
    call.reply.set("mystery_list", mapBlock(list)).set("refresh_times", stall.refreshes);
}

void refresh(Call& call) {
    Stall& stall = call.player.today<Stall>();
    // The old count is compared: with a mysteryNum of 2 the first two refreshes are free and the
    // third is paid.
    if (stall.refreshes++ >= call.row("vip", call.player.vip())["mysteryNum"].integer())
        call.player.spend(ClintEnum::diamond, call.world.tables.systemNumber(SystemRow::mysteryRefreshPrice));
    restock(call.world, stall);
    show(call);
}

void exchange(Call& call) {
    const Value row = call.row("mysteryShop", call.digits("goodsId"));
    require(call.number("goodsNum") == 1, badRequest);
    auto& sold = call.player.today<Stall>().sold;
    const auto offer = sold.find(row["id"].integer());
    // An id that is not on the stall is refused like one already sold.
    require(offer != sold.end() && !offer->second, "mall_buy_object_max");
    offer->second = true;

    // Whoever lacks the coins pays as many diamonds.
    Record terms(row);
    // The price is not split: with 40 coins and a cost of 100, the terms ask for 100 diamonds.
    if (row["method"].integer() == ClintEnum::mysteryCoin &&
        call.player.owned(ClintEnum::mysteryCoin) < row["cost"].integer())
        terms.set("method", ClintEnum::diamond);
    buyGoods(call.player, "mysteryShop", terms, 1);
    show(call);
}

void snapshot(Call& call) {
    call.reply.set("mysteryShopCt", call.player.today<Stall>().refreshes);
}

constexpr Command commands[] = {
    {"getMysteryInfos", show}, {"refreshShopList", refresh}, {"mysteryExchange", exchange}};

}  // namespace

extern const Feature mysteryShopFeature{.commands = commands, .snapshot = snapshot};

}  // namespace server
