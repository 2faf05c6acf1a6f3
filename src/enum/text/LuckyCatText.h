/*
 * Ids of the texts that explain the lucky cat and its price.
 */
#pragma once

namespace Text {

constexpr int luckyCatExplained = 40416;
constexpr int price = 40417;
constexpr int winUpTo = 40418;

}  // namespace Text
