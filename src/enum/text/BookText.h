/*
 * Headings that group heroes by aptitude, gear by grade, manuals by kind and buffs by effect.
 */
#pragma once

namespace Text {

constexpr int aptitude15Heroes = 40243;
constexpr int aptitude16Heroes = 40244;
constexpr int aptitude17Heroes = 40245;
// Not 40243 + 3: the unbroken run ends at aptitude 17, so an id computed from the aptitude misses
// this one.
constexpr int aptitude18Heroes = 40280;
constexpr int basicGear = 40281;
constexpr int advancedGear = 40282;
constexpr int masterGear = 40283;
constexpr int strikeManuals = 40284;
constexpr int guardManuals = 40285;
constexpr int careManuals = 40341;
constexpr int controlManuals = 40342;
constexpr int goodBuffs = 40492;
constexpr int badBuffs = 40493;

}  // namespace Text
