/*
 * Texts of the guild: finding or founding one, joining, the members and their ranks, settings,
 * buildings and wishes. The bare word has two rows, Text::guild at 40274 and guildWord at 40295,
 * so a change to one leaves the other as it was.
 */
#pragma once

namespace Text {

constexpr int exp = 40170;
constexpr int guildWord = 40295;
constexpr int guildList = 40296;
constexpr int joinGuild = 40297;
constexpr int applyToGuild = 40298;
constexpr int members = 40301;
constexpr int create = 40302;
constexpr int bigBuild = 40303;
constexpr int build = 40304;
constexpr int guildLeader = 40305;
constexpr int guildRequests = 40306;
constexpr int guildNotice = 40307;
constexpr int guildSettings = 40308;
constexpr int anyoneMayJoin = 40309;
constexpr int askToJoin = 40310;
constexpr int levelNeeded = 40311;
constexpr int save = 40312;
constexpr int asksToJoin = 40314;
constexpr int contributed = 40316;
constexpr int removeMember = 40319;
constexpr int nameYourGuild = 40320;
// The four buildings, in the order of their tiles.
constexpr int guildHall = 40322;
// The ids follow the tiles without a gap: the third tile is 40322 + 2 = 40324, guildShop.
constexpr int wishingWall = 40323;
constexpr int guildShop = 40324;
constexpr int guildHunt = 40325;
// Next in number after guildHunt but not one of the four buildings, so their run ends at 40325.
constexpr int guildRanking = 40326;
constexpr int settings = 40329;
constexpr int deputy = 40335;
constexpr int leaveGuild = 40336;
constexpr int writeNotice = 40392;
constexpr int wishesFor = 40401;
constexpr int donorsGet = 40402;
constexpr int donate = 40403;
constexpr int toCollect = 40404;
constexpr int chooseHeroToWishFor = 40405;
constexpr int nothingToCollect = 40406;

}  // namespace Text
