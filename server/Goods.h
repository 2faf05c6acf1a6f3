#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/data/Value.h"

namespace server {

class Player;

// Buys a row of any shop so many times. The shop's name keeps its purchases apart from others'.
//
//     buyGoods(call.player, "shop", call.row("shop", call.id("goodsID")), call.number("buyNum"));
//
// Refuses below the row's "needLv" or "needVip", and beyond its limits: "foreverMax", "activeMax",
// "monthMax", "weekMax", "dayMax", and "dayMaxVip" with the player's VIP level; 0 is no limit.
// The price stands in "method" and "cost", plain or numbered; the goods are rewardsOf the row.
// "activeMax" counts from `activityStart`.
//
// An act has one owner. "exchange" is the hub's for every shop that its "jsonName" can name, the
// summon-coin shop included.
void buyGoods(Player& player, std::string_view shop, const Value& row, std::int64_t count,
              std::int64_t activityStart = 0);

// How many the player has bought since a time (Calendar.h has the starts of day, week and month).
std::int64_t boughtSince(Player& player, std::string_view shop, const Value& row, std::int64_t since = 0);

// How many count against the limit that leaves the least; 0 for a row without limits.
std::int64_t boughtOfLimit(Player& player, std::string_view shop, const Value& row);

// The same for each row of a shop that is named after its table, by id; the zeros are left out.
Value purchasesOf(Player& player, const std::string& shop);

// Pays a list of [item, count], or its JSON text.
void spendAll(Player& player, const Value& costs);
// The n-th price, from 1, of a list whose last price goes on; a single number is the price of all.
std::int64_t nthPrice(const Value& prices, std::int64_t n);

}  // namespace server
