/*
 * Ids of the texts for timed tasks and rewards, liveness, and goods at a discount.
 */
#pragma once

namespace Text {

constexpr int askBuy = 40099;
constexpr int liveness = 40218;
constexpr int tasksEnd = 40219;
constexpr int rewardsEnd = 40220;
constexpr int discount = 40221;
constexpr int fullPrice = 40222;
constexpr int priceNow = 40223;
constexpr int moreLivenessNeeded = 40224;

}  // namespace Text
