/*
 * Ids of the texts about holding, raiding and leaving planets, and of the counts of what was done
 * there. The text of sectorNumber has a %d place for the sector's number.
 */
#pragma once

namespace Text {

constexpr int triesToday = 40352;
constexpr int timeLeft = 40353;
constexpr int sectorNumber = 40354;  // Sector %d
constexpr int planetFree = 40355;
constexpr int planetYields = 40356;
constexpr int planetHoldsFor = 40357;
constexpr int planetSafeAtFirst = 40358;
constexpr int planetHeld = 40361;
constexpr int leavePlanet = 40363;
constexpr int planetProtected = 40364;
constexpr int raid = 40365;
constexpr int settle = 40366;
constexpr int strikeBack = 40367;
constexpr int occupy = 40368;
constexpr int timesSettled = 40369;
constexpr int timesRaided = 40370;
constexpr int timesStruckBack = 40371;
constexpr int timesDefended = 40372;

}  // namespace Text
