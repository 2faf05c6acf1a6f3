/*
 * Texts around a battle: its rounds, rewards, teams and damage figures.
 */
#pragma once

namespace Text {

// Write it as Text::round, since the C maths header has a global round too.
constexpr int round = 10004;
constexpr int gold = 40172;
constexpr int battleRewards = 40173;
constexpr int battleBonus = 40174;
constexpr int spoils = 40175;
constexpr int newRank = 40176;
constexpr int rankReward = 40177;
constexpr int enemy = 40497;
constexpr int myTeam = 40498;
constexpr int damageStatistics = 40499;
constexpr int noLoot = 990005;

}  // namespace Text
