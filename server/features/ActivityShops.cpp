/*
 * Runs two activity shops with one pair of templates, told apart by the shop's name. That name
 * picks the activity, the table of goods and the purchase counts, so equal goods ids in the two
 * shops stay apart. Opening and buying both end in tellCounts, which reports what the player has
 * bought.
 */
#include "server/Activity.h"
#include "server/Command.h"
#include "server/Goods.h"

namespace server {

namespace {

// Each is also the name of the shop's purchase and, with "Info", that of its counts.
constexpr char activityShop[] = "activeShop";
constexpr char pointShop[] = "activeScoreShop";

// Counts purchases over two spans, since the day began and since the shop's round began; goods not
// bought in a span are left out of it.
void tellCounts(Call& call, const std::string& name, const Activity& shop) {
    const std::int64_t now = call.world.now();
    auto since = [&](std::int64_t time) {
        Record counts;
        for (const Value& goods : shop.rows) {
            if (const std::int64_t bought = boughtSince(call.player, name, goods, time))
                counts.set(goods["id"].text(), bought);
        }
        return mapBlock(counts);
    };
    call.reply.set(name + "Info",
                   Record{{"dayNum", Record{{dateText(now).substr(0, 10), since(dayStart(now))}}},
                          {"activeNum", since(shop.start)}});
}

// A string literal cannot be a template argument, so the names are arrays with static storage.
template <const char* name>
void open(Call& call) {
    const Activity shop(call.world, name);
    call.reply = shop.shown().set("serverData", dateText(call.world.now()));
    tellCounts(call, name, shop);
}

template <const char* name>
void buy(Call& call) {
    const Activity shop(call.world, name);
    shop.requireNamed(call);
    buyGoods(call.player, name, call.row(name, call.number("shopId")), 1, shop.start);
    tellCounts(call, name, shop);
}

constexpr Command commands[] = {{"getActiveShopInfos", open<activityShop>},
                                {activityShop, buy<activityShop>},
                                {"getActiveScoreShopInfos", open<pointShop>},
                                {pointShop, buy<pointShop>}};

}  // namespace

extern const Feature activityShopsFeature{.commands = commands};

}  // namespace server
