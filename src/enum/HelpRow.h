#pragma once

// The rules behind the help buttons: rows of the table "help".
//
//     addHelpButton(this, HelpRow::arena, {70, 860});
namespace HelpRow {

// One text for all builds.
constexpr int heroGrowth = 100;
constexpr int arena = 101;
constexpr int worldBoss = 102;
constexpr int tower = 103;
constexpr int seals = 105;
constexpr int warfare = 106;
constexpr int guildWishes = 108;
constexpr int salvage = 110;
constexpr int mastery = 111;
constexpr int gearGrowth = 112;
constexpr int dailySignIn = 115;
constexpr int spendingRanking = 117;
constexpr int starWar = 119;
constexpr int assists = 120;
constexpr int crossWorldBoss = 121;
constexpr int loginActivity = 124;
constexpr int crossArena = 125;
constexpr int korvan = 126;
constexpr int campMatch = 127;
constexpr int eatingRanking = 128;
constexpr int guildHunt = 129;
constexpr int wheel = 130;
constexpr int clone = 131;
constexpr int bingo = 134;

// Three texts each. "Wz" is for the builds "wzSDK" and "wzSdkIOS", "Ky" for "wzKYSDK", "kyIOS"
// and "wzroSDK", the plain name for all others.
constexpr int mysteryShop = 104;
constexpr int mysteryShopWz = 139;
constexpr int mysteryShopKy = 140;
constexpr int luckyCat = 114;
constexpr int luckyCatWz = 136;
constexpr int luckyCatKy = 138;
constexpr int spendingGuarantee = 123;
constexpr int spendingGuaranteeWz = 135;
constexpr int spendingGuaranteeKy = 137;

}  // namespace HelpRow
