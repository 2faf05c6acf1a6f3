/*
 * Texts of the activities: dates, sign-in, spending and reward chests.
 */
#pragma once

namespace Text {

constexpr int dayNumber = 40199;  // Day %d
constexpr int bought = 40225;
constexpr int activityStarts = 40241;
constexpr int activityEnds = 40242;
constexpr int spent = 40293;
constexpr int makeUpSignIn = 40386;
constexpr int won = 40421;
// The ids just before this one, 40568 to 40570, stand in ActiveWheelText.h.
constexpr int wheelChest = 40571;
constexpr int moreSpinsNeeded = 40572;
constexpr int lineChest = 40590;
constexpr int moreLinesNeeded = 40591;

}  // namespace Text
