#pragma once

// What opens at a player's level: words of the column "playingMethod" in the table "level".
//
//     if (isOpenOrTell(Unlock::eliteStages)) ...
//
// A key that no level names counts as open to everybody, so only these are asked for.
namespace Unlock {

constexpr char activityStages[] = "pveActive";
constexpr char arena[] = "arena";
constexpr char campMatch[] = "matchBattle";
constexpr char crossArena[] = "universeArena";
constexpr char crossWorldBoss[] = "worldBossCross";
constexpr char eliteStages[] = "pveElite";
constexpr char gearAwakening[] = "equipWake";
constexpr char gearEvolution[] = "equipEvole";
constexpr char guild[] = "family";
constexpr char korvan[] = "strongestKorvan";
constexpr char seals[] = "blood";
constexpr char skills[] = "skill";
constexpr char starWar[] = "starWar";
constexpr char teamPlace[] = "zhengrong";  // with the place's number behind it
constexpr char tower[] = "tower";
constexpr char transfiguration[] = "transfiguration";
constexpr char uniqueSkill[] = "skillUnique";
constexpr char warfare[] = "warfare";
constexpr char worldBoss[] = "worldBoss";

}  // namespace Unlock
