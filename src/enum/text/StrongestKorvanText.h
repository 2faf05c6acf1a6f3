/*
 * Ids of the texts for choosing, hiring and cancelling a helper in fights.
 */
#pragma once

namespace Text {

constexpr int helperFights = 40507;
constexpr int chooseHelper = 40508;
constexpr int timesHired = 40509;
constexpr int hire = 40510;
constexpr int cancel = 40511;
constexpr int helper = 40513;

}  // namespace Text
