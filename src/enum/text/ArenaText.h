/*
 * Arena texts; victory and defeat lie far apart, at 40122 and 40250.
 */
#pragma once

namespace Text {

constexpr int myPower = 40114;
constexpr int reports = 40119;
constexpr int fought = 40121;
constexpr int victory = 40122;
constexpr int admire = 40134;
constexpr int defeat = 40250;

}  // namespace Text
