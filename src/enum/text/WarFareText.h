/*
 * Ids of the warfare texts about first clears and free tries.
 */
#pragma once

namespace Text {

constexpr int firstClear = 40152;
constexpr int warfareFreeTries = 40265;

}  // namespace Text
