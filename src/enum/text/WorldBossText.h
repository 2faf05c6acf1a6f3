/*
 * Ids of the texts about inspiration, damage and coins against the boss.
 */
#pragma once

namespace Text {

constexpr int inspired = 40143;
constexpr int myDamage = 40154;
constexpr int extraCoins = 40260;
constexpr int soQuiet = 40409;

}  // namespace Text
