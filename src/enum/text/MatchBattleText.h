/*
 * Ids of the texts for camps and their seasons. The text of seasonNumber has a %s place that must
 * be filled in.
 */
#pragma once

namespace Text {

constexpr int seasonEndsIn = 40523;
constexpr int campJoined = 40524;
constexpr int campIsFinal = 40525;
constexpr int campBonus = 40526;
constexpr int chooseCamp = 40527;
constexpr int opponentPoints = 40530;
constexpr int campPoints = 40531;
constexpr int campRank = 40534;
constexpr int seasonEnded = 40536;
constexpr int seasonStartsIn = 40538;
constexpr int seasonNumber = 40544;  // Season %s

}  // namespace Text
