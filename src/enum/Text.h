#pragma once

// The texts that several features show: rows of the table "translation", named for what they say.
// Where a text has places to fill, its English wording stands beside it.
//
//     display.showTip(text(Text::notEnoughOf, itemName));
//
// An edit here rebuilds half the program. What one feature alone says stands in a list of its own,
// src/enum/text/FEATUREText.h, and what only the server's error codes say in ErrorText.h there.
namespace Text {

// In the order of their ids. Where two say the same, the name tells the place.
constexpr int notOpenYet = 10000;
constexpr int fight = 10006;
constexpr int sweep = 10008;
constexpr int rewards = 10009;
constexpr int tooLittleEnergy = 10012;
constexpr int sweepRun = 10013;  // Run %d
constexpr int sweepOnce = 10023;
constexpr int sweepTenTimes = 10024;
constexpr int claimed = 10027;
constexpr int claim = 10029;
constexpr int putOn = 10031;
constexpr int buy = 10035;
constexpr int weeklyLimit = 10036;
constexpr int monthlyLimit = 10037;
constexpr int lifetimeLimit = 10038;
constexpr int dailyLimit = 10039;
constexpr int confirm = 10040;
constexpr int highestLevelReached = 10047;
constexpr int enterName = 19327;
constexpr int nameMissing = 19485;

// Attributes, in the order of ClintEnum::attributeText.
constexpr int hp = 30000;
constexpr int attack = 30001;
constexpr int magic = 30002;
constexpr int crit = 30003;
constexpr int critDamage = 30004;
constexpr int critResistance = 30005;
constexpr int dodge = 30006;
constexpr int hit = 30007;
constexpr int defence = 30008;
constexpr int pierce = 30009;

constexpr int changeHero = 30010;
constexpr int skins = 30011;
constexpr int trainHero = 30012;
constexpr int seals = 30013;
constexpr int remove = 30025;
constexpr int heroLevel = 30026;
constexpr int tooFewMaterials = 30027;
constexpr int dataError = 40009;
constexpr int forbiddenWords = 40032;
constexpr int noPurchasesLeft = 40037;
constexpr int tooFewDiamonds = 40038;
constexpr int limitReached = 40040;
constexpr int tooLittleGold = 40041;
constexpr int tooFewDiamondsForGoods = 40042;
constexpr int tooFewItems = 40044;
constexpr int claimAll = 40055;
constexpr int back = 40061;
constexpr int towerStars = 40062;
constexpr int heroes = 40065;
constexpr int fragments = 40066;
constexpr int gear = 40067;
constexpr int aptitude = 40069;
constexpr int owned = 40072;
constexpr int use = 40073;
constexpr int normal = 40079;
constexpr int elite = 40080;
constexpr int timesLeft = 40081;
constexpr int freeTries = 40082;
constexpr int whereToGet = 40090;
constexpr int exclusiveGear = 40094;
constexpr int exchange = 40095;
constexpr int freeRefreshes = 40101;
constexpr int refresh = 40102;
constexpr int untilVip = 40107;  // To VIP %d:
constexpr int vipPerks = 40108;
constexpr int recharge = 40112;
constexpr int myRank = 40113;
constexpr int fightsLeft = 40115;
constexpr int power = 40116;
constexpr int times = 40117;
constexpr int ranking = 40118;
constexpr int replay = 40120;

// The kinds of equipment, in the order of ClintEnum::equipTypeStr.
constexpr int weapon = 40124;
constexpr int helm = 40125;
constexpr int armour = 40126;
constexpr int boots = 40127;
constexpr int amulet = 40128;
constexpr int ring = 40129;
constexpr int keepsake = 40130;
constexpr int relic = 40131;

constexpr int once = 40137;
constexpr int free = 40139;
constexpr int noTriesLeftToday = 40140;
constexpr int challenge = 40141;
constexpr int damage = 40142;
constexpr int arena = 40145;
constexpr int time = 40148;
constexpr int stageNumber = 40150;  // Stage %s
constexpr int notEnoughOf = 40155;  // Not enough %s
constexpr int details = 40158;
constexpr int hundredMillionUnit = 40159;  // a billion in English
constexpr int tenThousandUnit = 40160;
constexpr int tapToGoOn = 40171;
constexpr int damageDone = 40178;
constexpr int friends = 40182;
constexpr int accept = 40186;
constexpr int decline = 40187;
constexpr int dailySignIn = 40195;
constexpr int soldOut = 40202;
constexpr int go = 40205;
constexpr int hoursUnit = 40209;
constexpr int costCaption = 40216;
constexpr int requirement = 40217;
constexpr int opensAtLevel = 40232;   // Opens at level %d
constexpr int madeForHeroes = 40234;  // Made for %s
constexpr int notReachedYet = 40249;  // "Not reached yet: ", with its colon
constexpr int choose = 40267;
constexpr int drawTimes = 40269;  // Draw x%s
constexpr int serverTime = 40273;
constexpr int guild = 40274;
constexpr int manuals = 40286;
constexpr int notices = 40287;
constexpr int signedInToday = 40328;
constexpr int daysUnit = 40331;
constexpr int minutesUnit = 40332;
constexpr int secondsUnit = 40333;
constexpr int ago = 40334;  // %s ago
constexpr int chooseOneOfThese = 40345;
constexpr int askSpendDiamonds = 40346;  // Spend %s diamonds?
constexpr int needsLevel = 40347;        // Needs level %s
constexpr int noTriesLeft = 40360;
constexpr int remaining = 40362;
constexpr int planetHeldAlready = 40374;
constexpr int friendRequestSent = 40380;
constexpr int triesLeft = 40419;
constexpr int tries = 40420;
constexpr int sweepResults = 40429;
constexpr int activityEnded = 40431;
constexpr int crossArena = 40475;
constexpr int notReached = 40479;
constexpr int sweepAll = 40486;
constexpr int done = 40491;
constexpr int noHigherLevel = 40502;
constexpr int clearReward = 40512;
constexpr int allStagesCleared = 40515;
constexpr int campMatch = 40539;
constexpr int askLeaveGame = 40597;
constexpr int nothingHereYet = 990004;  // in place of an empty list

}  // namespace Text
