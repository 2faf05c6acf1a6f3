#include "server/Command.h"
#include "server/Goods.h"

namespace server {

namespace {

void buy(Call& call) {
    const Value row = call.row("shop", call.number("goodsID"));
    buyGoods(call.player, "shop", row, call.number("buyNum"));
    call.reply.set("roleShop", Record{{row["id"].text(), boughtOfLimit(call.player, "shop", row)}});
}

// The client only merges these counts, so one that a new day has put back to 0 is told too.
void snapshot(Call& call) {
    Record counts;
    for (const Value& row : call.world.tables["shop"]) {
        if (boughtSince(call.player, "shop", row) > 0)
            counts.set(row["id"].text(), boughtOfLimit(call.player, "shop", row));
    }
    call.reply.set("sD", mapBlock(counts));
}

constexpr Command commands[] = {{"getBuyGoods", buy}};

}  // namespace

extern const Feature shopFeature{.commands = commands, .snapshot = snapshot};

}  // namespace server
