/*
 * Sells rows of shop tables and counts what was bought. buyGoods() checks the levels and limits
 * first, then takes the price, hands over the goods and notes a deed. The limits are worked out
 * from those same deeds, so no separate counters are kept.
 */
#include "server/Goods.h"

#include <algorithm>
#include <string>
#include <vector>

#include "server/Deeds.h"
#include "server/Refusal.h"
#include "server/Rewards.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::int64_t mostAtOnce = 999999999;
// Heroes, equipment and seals are made one by one.
constexpr std::int64_t mostObjectsAtOnce = 999;

struct Limit {
    std::int64_t left() const { return most - bought; }

    std::int64_t most;
    std::int64_t bought;
};

// A purchase is noted like any other deed.
std::string deedOf(std::string_view shop, const Value& row) {
    // Row 12 of "shop" becomes "bought shop 12". Buying and counting must build the same text, or
    // the limits would miss earlier purchases.
    return "bought " + std::string(shop) + " " + row["id"].text();
}

std::vector<Limit> limitsOf(Player& player, std::string_view shop, const Value& row,
                            std::int64_t activityStart) {
    const std::int64_t now = player.world().now();
    // Pairs each limit column with the time from which purchases count against it. A player of VIP
    // level 3 is held to "dayMaxVip3" as well as to "dayMax".
    const std::pair<std::string, std::int64_t> periods[] = {
        {"foreverMax", 0},
        {"activeMax", activityStart},
        {"monthMax", monthStart(now)},
        {"weekMax", weekStart(now)},
        {"dayMax", dayStart(now)},
        {"dayMaxVip" + std::to_string(player.vip()), dayStart(now)}};
    std::vector<Limit> limits;
    for (const auto& [column, since] : periods) {
        if (const std::int64_t most = row[column].integer(); most > 0)
            limits.push_back({most, boughtSince(player, shop, row, since)});
    }
    return limits;
}

}  // namespace

void buyGoods(Player& player, std::string_view shop, const Value& row, std::int64_t count,
              std::int64_t activityStart) {
    require(
        !row.isAbsent() && count >= 1 && count <= (row["toIdType"].isZero() ? mostAtOnce : mostObjectsAtOnce),
        badRequest);
    require(player.level >= row["needLv"].integer(), "role_common_level");
    require(player.vip() >= row["needVip"].integer(), "mall_buy_vip_none");
    for (const Limit& limit : limitsOf(player, shop, row, activityStart))
        require(count <= limit.left(), "mall_buy_object_max");

    // Reads "method" and "cost", then "method1" and "cost1" up to 10. Each slot with a currency is
    // charged, so a row can cost several currencies at once. A cost of 50 bought three times takes
    // 150.
    for (int n = 0; n <= 10; ++n) {
        const std::string slot = n == 0 ? "" : std::to_string(n);
        if (const std::int64_t currency = row["method" + slot].integer(); currency > 0)
            player.spend(currency, row["cost" + slot].integer() * count);
    }
    player.gainAll(rewardsOf(row), count);
    countDeed(player, deedOf(shop, row), count);
}

std::int64_t boughtSince(Player& player, std::string_view shop, const Value& row, std::int64_t since) {
    return deedsSince(player, deedOf(shop, row), since);
}

std::int64_t boughtOfLimit(Player& player, std::string_view shop, const Value& row) {
    const std::vector<Limit> limits = limitsOf(player, shop, row, 0);
    // With 4 of 10 bought this week and 2 of 5 today, 6 and 3 are left, so the result is 2. On a
    // tie the first limit in the order of limitsOf() counts.
    return limits.empty() ? 0 : std::ranges::min(limits, {}, &Limit::left).bought;
}

Value purchasesOf(Player& player, const std::string& shop) {
    Record counts;
    for (const Value& row : player.tables()[shop]) {
        if (const std::int64_t bought = boughtOfLimit(player, shop, row))
            counts.set(row["id"].text(), bought);
    }
    return mapBlock(counts);
}

void spendAll(Player& player, const Value& costs) {
    for (const Value& cost : costs.decoded()) player.spend(cost.entry(1).integer(), cost.entry(2).integer());
}

std::int64_t nthPrice(const Value& prices, std::int64_t n) {
    // For the prices [10, 20, 50] the second costs 20, and the seventh still costs 50.
    return (prices.isList() ? prices.entry(std::min<std::int64_t>(n, std::ssize(prices))) : prices).integer();
}

}  // namespace server
