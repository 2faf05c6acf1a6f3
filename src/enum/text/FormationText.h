/*
 * Texts for arranging the team: heroes, assists, fates, mastery and gear.
 */
#pragma once

namespace Text {

constexpr int lineUp = 20063;
constexpr int putInTeam = 30024;
constexpr int addPrefix = 40275;
constexpr int fatesTitle = 40277;
constexpr int fatesExplained = 40278;
constexpr int fatesWithTeam = 40279;
constexpr int assistLevelBonus = 40290;
constexpr int theTeamGains = 40291;
// Removing a friend is worded in this list, while requests and energy gifts stand in FriendText.h.
constexpr int askRemoveFriend = 40391;
constexpr int friendRemoved = 40399;
constexpr int unfriend = 40400;
constexpr int mastery = 40450;
// The mastery rows from 40450 to 40468 stand six ids apart, so this text is not at 40451.
constexpr int everyHeroAt = 40456;
constexpr int masteryExplained = 40462;
constexpr int highestMasteryReached = 40468;
constexpr int totalMastery = 40480;
constexpr int assists = 40552;
constexpr int levelAllGear = 40598;
constexpr int equipAll = 40599;
constexpr int heroInTeamAlready = 40600;
constexpr int heroAssistsAlready = 40601;
constexpr int nobodyAssists = 990001;
constexpr int noGearToPutOn = 990007;

}  // namespace Text
