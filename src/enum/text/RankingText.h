#pragma once

namespace Text {

constexpr int nobodyYet = 40151;
constexpr int rankingLeaders = 40255;
constexpr int rankNumber = 40256;  // No. %d
constexpr int atLeast = 40340;     // At least %s
constexpr int leaders = 40343;
constexpr int mySpending = 40472;
constexpr int eatingRanking = 40556;
constexpr int eaten = 40557;

}  // namespace Text
