#pragma once

// The game's settings: rows of the table "system". A row is read with systemNumber, unless the
// form of its list stands beside it; that is read with systemList. Prices are in diamonds where
// no item is named.
namespace SystemRow {

// The player and the heroes.
constexpr int bonusPerSkin = 32;  // percent
constexpr int defaultFrame = 34;
constexpr int defaultSkin = 35;
constexpr int friendLimit = 36;
constexpr int secondSkillEvolution = 53;
constexpr int thirdSkillEvolution = 54;
constexpr int salvageYields = 55;      // [[aptitude, summon coins], ...]
constexpr int cloneCosts = 128;        // [[aptitude, diamonds, mystery coins], ...]
constexpr int seniorCloneCosts = 180;  // the same
constexpr int renamePrices = 129;      // [price, ...]
constexpr int salvageAllVip = 131;

// The player levels that open the assist slots 1 to 12.
constexpr int assistSlotLevels[] = {74, 75, 76, 77, 78, 79, 80, 81, 82, 83, 84, 85};

// Summons and shops.
constexpr int freeGoldDraws = 4;
constexpr int freeDiamondDraws = 5;
constexpr int diamondDrawPrice = 6;
constexpr int tenDiamondDrawsPrice = 7;
constexpr int mysteryRefreshPrice = 30;
constexpr int firstPayGift = 39;        // [[type, id, count], ...]; its number is the skin on show
constexpr int sealSummonByItem = 65;    // [item, count]
constexpr int sealSummonOnce = 66;      // [item, count]
constexpr int sealSummonTenTimes = 67;  // [item, count]

// Stages, tower and warfare.
constexpr int fiftySweepsVip = 107;
constexpr int eliteSweepAllVip = 134;
constexpr int towerRevivePrice = 8;
constexpr int towerSweepAllVip = 133;
constexpr int warfareFreeTries = 17;
constexpr int warfareFightPrice = 52;

// The world bosses.
constexpr int bossPurchaseLimit = 21;
constexpr int bossFightPrice = 22;
constexpr int bossInspirePrice = 23;
constexpr int bossInspiredDamage = 24;  // percent
constexpr int bossInspiredBonus = 25;   // percent
constexpr int crossBossFightPrice = 113;
constexpr int crossBossInspirePrice = 114;
constexpr int crossBossInspiredDamage = 115;  // percent

// Korvan.
constexpr int korvanHelperFights = 137;
constexpr int korvanFightPrice = 139;
constexpr int korvanServerGroups = 140;  // [[first server, last server], ...]
constexpr int korvanHelperPriceStep = 141;

// The arenas and the camp match.
constexpr int arenaFightPrice = 10;
constexpr int arenaFights = 11;
constexpr int crossArenaFightPrice = 121;
constexpr int crossArenaFights = 122;
constexpr int crossArenaServerGroups = 127;  // [[first server, last server], ...]
constexpr int campFightPrices = 143;         // [price, ...]
constexpr int campPurchaseLimit = 144;
constexpr int campFreeRefreshes = 145;
constexpr int campRefreshPrices = 146;  // [price, ...]
constexpr int campRefreshLimit = 147;
constexpr int campServerGroups = 149;  // [[first server, last server], ...]

// The guild.
constexpr int guildCreatePrice = 57;
constexpr int guildBuildReward = 58;  // [[item, count], ...]
constexpr int guildBuildExp = 59;
constexpr int guildBigBuildCost = 60;    // [[item, count], ...]
constexpr int guildBigBuildReward = 61;  // [[item, count], ...]
constexpr int guildBigBuildExp = 62;
constexpr int guildWishRules = 106;  // [[rarity, and three figures of a wish], ...]
constexpr int guildHuntPurchaseLimit = 156;
constexpr int guildHuntPrices = 157;        // [price, ...]
constexpr int guildHuntServerGroups = 158;  // [[first server, last server], ...]

// Activities.
constexpr int fundVip = 117;
constexpr int fundPrice = 118;
constexpr int wheelGuaranteeSpins = 161;
constexpr int bingoTicket = 170;  // an item id
constexpr int bingoDrawsPerDay = 171;
constexpr int bingoPointsForLitCell = 172;
constexpr int bingoPickCost = 173;  // points

// The carnival's chests in the order of claiming: the liveness that each needs, and its
// rewards as [[item, count], ...].
constexpr int livenessChestTargets[] = {42, 44, 46, 48, 86, 88, 90, 92, 94, 96, 98};
constexpr int livenessChestRewards[] = {43, 45, 47, 49, 87, 89, 91, 93, 95, 97, 99};

}  // namespace SystemRow
