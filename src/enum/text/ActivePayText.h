/*
 * Captions of three tabs, with ids in one unbroken run from 40238.
 */
#pragma once

namespace Text {

constexpr int totalTab = 40238;
constexpr int singleTab = 40239;
constexpr int byDayTab = 40240;

}  // namespace Text
