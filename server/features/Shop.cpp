/*
 * Sells rows of the "shop" table: buy leaves the purchase to the shared buyGoods and answers with
 * that row's count, while the snapshot tells all purchases.
 */
#include "server/Command.h"
#include "server/Goods.h"

namespace server {

namespace {

void buy(Call& call) {
    const Value row = call.row("shop", call.number("goodsID"));
    buyGoods(call.player, "shop", row, call.number("buyNum"));
    call.reply.set("roleShop", Record{{row["id"].text(), boughtOfLimit(call.player, "shop", row)}});
}

void snapshot(Call& call) {
    call.reply.set("sD", purchasesOf(call.player, "shop"));
}

constexpr Command commands[] = {{"getBuyGoods", buy}};

}  // namespace

extern const Feature shopFeature{.commands = commands, .snapshot = snapshot};

}  // namespace server
