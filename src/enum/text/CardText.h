/*
 * Texts for raising a hero: levels, evolution, skills, talents and looks. Wider words such as
 * trainHero and skins come from Text.h, which opens the same namespace, so a name defined in both
 * lists fails to compile where both are included.
 */
#pragma once

namespace Text {

constexpr int heroAttributes = 30014;
constexpr int skillsTab = 30015;
constexpr int uniqueSkillTab = 30016;
constexpr int talentTab = 30017;
constexpr int transfigurationTab = 30018;
constexpr int neededToEvolve = 30020;
constexpr int experienceItems = 30021;
constexpr int raiseLevels = 30022;  // Lv. +%s
constexpr int evolveHero = 30023;
constexpr int heroLevelTooLow = 40051;
constexpr int cost = 40052;
constexpr int trainSkill = 40053;
constexpr int skinSkills = 40157;
constexpr int skinNotOwned = 40165;
constexpr int skinWornAlready = 40166;
constexpr int noUniqueSkill = 40168;
constexpr int whereManualsComeFrom = 40169;
constexpr int usePotion = 40179;
constexpr int potential = 40180;
constexpr int orWord = 40181;
constexpr int skinSource = 40207;  // "From: ", with its colon
// Three places in a fixed order: a whole number first, then two strings with nothing between them.
constexpr int skinBonus = 40208;   // Looks owned: %d. Team attributes +%s%s
constexpr int trainingFailed = 40212;
constexpr int skinChanged = 40233;
constexpr int opensAtBlue = 40247;
constexpr int opensAtPurple = 40248;
constexpr int evolved = 40251;
constexpr int trainingSucceeded = 40327;

}  // namespace Text
