#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

// An amount of one currency, which may be any item. What a thing costs is a list of them.
//
//     if (auto lacking = firstLacking(pricesOf(row))) return display.showTip(lacking->lackText());
struct Price {
    std::int64_t item = 0;
    std::int64_t amount = 0;

    // How many of the currency the player has now, and whether that is enough.
    std::int64_t held() const;
    bool isHeld() const { return held() >= amount; }
    // The tip that there is too little of this currency.
    std::string lackText() const;

    bool operator==(const Price&) const = default;
};

using Prices = std::vector<Price>;

// The prices of a row of goods: the plain columns "method" and "cost" if it has them, then the
// numbered ones up to the first that names no currency.
Prices pricesOf(const Value& row);
// For rows with a fixed number of slots, any of which may be empty: those in use of 1 to `last`.
//
//     pricesInSlots(evolution, 3, "need", "num")
Prices pricesInSlots(const Value& row, int last, std::string_view item = "method",
                     std::string_view amount = "cost");
// From a list, or the JSON text of one, of pairs [item, count].
Prices pricesInList(const Value& list);

// From a list of prices that rise with each purchase: the next one after so many purchases. The last
// price holds for all further ones.
std::int64_t priceAfter(const Value& prices, int bought);

// The first price that the player cannot pay now.
std::optional<Price> firstLacking(const Prices& prices);
