/*
 * Ids of the texts about levelling up and what it brings.
 */
#pragma once

namespace Text {

constexpr int levelUp = 40235;
constexpr int thisLevelBrings = 40236;
constexpr int nextHeading = 40237;

}  // namespace Text
