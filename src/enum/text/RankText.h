/*
 * Ids of the ranking titles, one for each kind of ranking, and of stageStars and the general
 * heading.
 */
#pragma once

namespace Text {

constexpr int levelRanking = 40375;
constexpr int towerRanking = 40376;
constexpr int bossRanking = 40377;
constexpr int warfareRanking = 40378;
constexpr int rankings = 40379;
constexpr int starsRanking = 40412;
constexpr int stageStars = 40414;
constexpr int crossBossRanking = 40437;

}  // namespace Text
