/*
 * Ids of the shops' texts, covering ordinary goods, the mystery shop and summoning.
 */
#pragma once

namespace Text {

constexpr int itemShop = 10033;
constexpr int normalGoods = 10034;
constexpr int totalPrice = 10041;
constexpr int mysteryShop = 40100;
constexpr int summon = 40135;
constexpr int tenTimes = 40138;
constexpr int summonShopExplained = 40373;

}  // namespace Text
