#pragma once

namespace Text {

constexpr int limitedPrizeEvery = 40568;  // One limited prize within %d spins, while they last
constexpr int freeSpins = 40569;
constexpr int spinsMade = 40570;
constexpr int noneLeft = 40576;
constexpr int luck = 40595;
constexpr int luckExplained = 40596;

}  // namespace Text
