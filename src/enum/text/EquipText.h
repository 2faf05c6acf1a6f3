/*
 * Texts for wearing, levelling, evolving and awakening gear.
 */
#pragma once

namespace Text {

constexpr int tooLittleGoldToLevelUp = 10001;
// Its opposite, putOn, is 10031 in Text.h because several features show it.
constexpr int takeOff = 10030;
constexpr int currentValues = 10042;
constexpr int nextValues = 10043;
constexpr int gearLevelTab = 10044;
constexpr int raiseFiveLevels = 10045;
constexpr int evolveGear = 10048;
constexpr int gearEvolutionTab = 10049;
constexpr int awaken = 10050;
constexpr int resonance = 40264;

}  // namespace Text
