#pragma once

namespace Text {

constexpr int buysGrowthFund = 40422;
constexpr int paysBackInAll = 40423;
constexpr int needsVip = 40424;     // Needs VIP %d, you have VIP %d
constexpr int levelNumber = 40425;  // Level %d
constexpr int growthFund = 40426;

}  // namespace Text
