/*
 * Texts of the tower: boosts, chests, stars, sweeping floors and reviving a fallen team.
 */
#pragma once

namespace Text {

constexpr int towerBoosts = 40063;
constexpr int leaveTowerChest = 40076;
constexpr int openAgain = 40077;
constexpr int easy = 40078;
constexpr int boost = 40083;
constexpr int boostTaken = 40091;
// The amount goes in before the name of what is spent: 20 and "diamonds" give "Spend 20 diamonds
// to revive the team?"
constexpr int askRevive = 40104;  // Spend %d %s to revive the team?
constexpr int teamHasFallen = 40105;
constexpr int powerAdvised = 40215;
constexpr int revived = 40339;
constexpr int starsGained = 40427;
constexpr int close = 40428;
constexpr int noFloorToSweep = 40487;
constexpr int nextChest = 40490;

}  // namespace Text
