/*
 * Bag texts: combining fragments, recruiting, and unlocking skins and frames.
 */
#pragma once

namespace Text {

constexpr int bag = 40064;
constexpr int items = 40068;
constexpr int recruit = 40070;
constexpr int findFragments = 40071;
constexpr int combine = 40075;
constexpr int count = 40189;
constexpr int combineTitle = 40500;
constexpr int youGet = 40501;
constexpr int skinOwnedAlready = 40540;
constexpr int frameOwnedAlready = 40541;
// The order turns here: skin then frame above, frame then skin below, so no fixed offset joins the
// pairs.
constexpr int frameUnlocked = 40542;
constexpr int skinUnlocked = 40543;
constexpr int notOwned = 40575;  // You do not own %s

}  // namespace Text
