/*
 * Texts for cloning heroes and gear, each with an explanation of its own.
 */
#pragma once

namespace Text {

constexpr int heroCloneExplained = 40439;
constexpr int chooseHowToPay = 40440;
constexpr int clone = 40441;
constexpr int gearCloneExplained = 40573;
constexpr int gearCloneTitle = 40574;
constexpr int freeOfCharge = 40594;

}  // namespace Text
