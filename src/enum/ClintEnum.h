#pragma once

#include <string_view>

// The constants that the client shares with the server and its tables: kinds of rewards and
// fights, the items that serve as money, the keys by which features are opened.
namespace ClintEnum {

// Kinds of rewards, as award lists and shop rows carry them.
constexpr int item = 0;
constexpr int card = 1;
constexpr int equip = 2;
constexpr int zhouyin = 3;  // a seal

// Kinds of fights, as a fight request and its report carry them. Some name features too.
constexpr int fightNormal = 1;
constexpr int fightHard = 2;
constexpr int fightActivity = 3;
constexpr int challengTown = 4;
constexpr int jingjichang = 5;
constexpr int zhanyi = 6;
constexpr int worldBoss = 7;
constexpr int starWar = 8;
constexpr int worldBossCross = 9;
constexpr int arenaCross = 10;
constexpr int korvan = 11;
constexpr int matchBattle = 12;
constexpr int familyStage = 13;
constexpr int jinbiaosai = 14;
constexpr int powerMatch = 15;
constexpr int zhanbao = 100;  // a replay of an arena defence
constexpr int newBee = 101;   // the fight before a new player's role is made
constexpr int bestBee = 102;  // a replay of a featured fight

// Item ids of currencies and tickets.
constexpr int exp = 1010000;
constexpr int diamond = 1010001;
constexpr int gold = 1010002;
constexpr int energy = 1010003;
constexpr int arenaCoin = 1010004;
constexpr int worldBossCoin = 1010005;
constexpr int towerCoin = 1010006;
constexpr int warFareCoin = 1010007;
constexpr int familyCoin = 1010008;
constexpr int mysteryCoin = 1010010;
constexpr int bloodCoin = 1010011;
constexpr int SummonCoin = 1010013;
constexpr int scoreCoin = 1010014;
constexpr int starWarCoin = 1010015;
constexpr int worldCrossBossCoin = 1010016;
constexpr int matchCoin = 1010018;
constexpr int matchKingCoin = 1010019;
constexpr int wheelCoin = 1010020;
constexpr int commonDrawTicket = 9030000;
constexpr int diamondDrawTicket = 9030001;
constexpr int wheelTicket = 9030003;

// The attributes' keys in the tables, in the order in which screens list them.
constexpr std::string_view attributeKeys[] = {"hp",      "atk1",  "atk2", "crit",   "critDamage",
                                              "cirtRes", "dodge", "hit",  "defend", "penetration"};
// The text id of an attribute's name; 0 for a key that names no attribute.
int attributeText(std::string_view key);

// The text id of an equipment type's name, for the types 1 to 8; 0, no text, for others.
int equipTypeStr(int type);

// Features, for the `moudle` of ViewsManager::startModule. familyStage above opens the guild's
// boss stages; korvan, matchBattle, jinbiaosai and powerMatch name features that stay closed.
constexpr char moudleFight[] = "fight";
constexpr char moudlecChallengeTown[] = "challengeTown";
constexpr char moudleArena[] = "arena";
constexpr char moudleArenaCross[] = "arenaCross";
constexpr char moudleWorldBoss[] = "worldBoss";
constexpr char moudleWorldBossCross[] = "worldBossCross";
constexpr char moudleWarFare[] = "warFare";
constexpr char moudleMysteryShop[] = "mysteryShop";
constexpr char moudleReport[] = "report";
constexpr char family[] = "moudlefamily";
constexpr char moudleResolveView[] = "resolveView";
constexpr char moudleStarWar[] = "starWar";
constexpr char moudleRecharge[] = "recharge";
constexpr char moudleActiveArena[] = "activeArena";
constexpr char moudleActiveEnergy[] = "moudleActiveEnergy";
constexpr char moudleSevenDayLogin[] = "sevenDayLogin";
constexpr char moudleActiveLogin[] = "ActiveLogin";
constexpr char moudleActiveLuckyCat[] = "activeLuckyCat";
constexpr char moudleActivePointShop[] = "activePointShop";
constexpr char moudleActiveShop[] = "activeShop";
constexpr char moudleActiveCostAcross[] = "activeCostAcross";
constexpr char moudleActivePay[] = "activePay";
constexpr char moudleActiveCost[] = "activeCost";
constexpr char moudleActiveFund[] = "activeFund";
constexpr char moudleActivePayOpenServer[] = "activePayOpenServer";
constexpr char moudleActiveWheel[] = "activeWheel";
constexpr char moudleActiveBingo[] = "activeBingo";
// No route opens these.
constexpr char moudleVip[] = "vip";
constexpr char moudleFirstPay[] = "firstPay";
constexpr char moudleItemShop[] = "itemShop";
constexpr char moudleMail[] = "moudleMail";
constexpr char moudleMatchBattle[] = "MatchBattle";
constexpr char moudleContinuePay[] = "continuePay";
constexpr char moudleActivePayAcross[] = "activePayAcross";
constexpr char moudleActiveEatPower[] = "activeEatPower";
constexpr char moudleFamilyStage[] = "familyStage";
constexpr char moudleActiveDiscountShop[] = "activeDiscountShop";
constexpr char moudleDrawCard[] = "drawCard";

// Chat channels.
constexpr int chatFriend = 1;
constexpr int chatFamily = 2;
constexpr int chatWorld = 3;
constexpr int chatWorldMyChannel = 4;

// Events that belong to no data model, but for the last, which FBModeData raises. The first six are
// also the names of events inside the skill animations.
constexpr char vebrate1Begin[] = "vebrate1Begin";
constexpr char vebrate1End[] = "vebrate1End";
constexpr char vebrate2Begin[] = "vebrate2Begin";
constexpr char vebrate2End[] = "vebrate2End";
constexpr char mapScaleBegin[] = "mapScaleBegin";
constexpr char mapScaleEnd[] = "mapScaleEnd";
constexpr char EVENTFIGHTHERODEPTH[] = "EVENTFIGHTHERODEPTH";
constexpr char EVENTFIGHTHERORETURN[] = "EVENTFIGHTHERORETURN";
constexpr char eventHardDayNum[] = "eventHardDayNum";

// The tip for an answer of the server that makes no sense. Fixed, since texts may be missing too.
constexpr char serverTrouble[] = "服务器异常，请稍后再尝试登录";

// The resource counters of the title bars.
constexpr int mainTitleTextScale = 20;  // font size
constexpr float mainIconScale = 0.6f;

}  // namespace ClintEnum
