#pragma once

#include <string_view>

// The numbers by which the older game names its kinds of things. Each group is a vocabulary of
// its own: a value means one thing within a group, but comes up in others too. They are no enums
// because tables, replies and sums of ids use them as plain numbers.
namespace earlier {

// The kind of a thing, which is its id divided by 10000.
constexpr int T_PET = 1;
constexpr int T_SPIRITE = 2;  // a pet's soul stone
constexpr int T_EQUIP = 3;
constexpr int T_ITEM = 4;
constexpr int T_EQUIP_FRAGMENT = 5;
constexpr int T_HOLY = 6;
constexpr int T_HOLY_FRAGMENT = 7;
constexpr int T_AWAKE_ITEM = 8;
constexpr int T_MACHA = 10;
constexpr int T_BATTLE_PET = 11;
constexpr int T_BATTLE_PET_FRAGMENT = 12;
constexpr int T_TITLE_ITEM = 16;

// The ids under which prizes and costs name currencies and special items.
constexpr int ITEM_GOLD = 43001;
constexpr int ITEM_DIAMOND = 43501;
constexpr int ITEM_STAR = 44001;  // star coins
constexpr int ITEM_HONOR = 44501;
constexpr int ITEM_TITAN = 46001;     // energy
constexpr int ITEM_WARFEATS = 47001;  // the player's prestige
constexpr int ITEM_SPIRIT = 47501;
constexpr int ITEM_ORDER = 46501;
constexpr int ITEM_ORDER_VALUE = 43551;
constexpr int ITEM_EXP = 43552;
constexpr int ITEM_HP = 42005;
constexpr int ITEM_MP = 42505;
constexpr int ITEM_DONATE = 43553;  // the player's honour in the guild
constexpr int ITEM_GUILD_EXP = 43554;
constexpr int ITEM_AWAKE_PILL = 40551;
constexpr int ITEM_MEDAL = 43555;
constexpr int ITEM_JINGSHI = 43556;  // crystal stones
constexpr int ITEM_ESSENCE_EQU = 45061;
constexpr int ITEM_ESSENCE_SPR = 45071;
constexpr int ITEM_BTTALEPETCOIN = 43557;
constexpr int ITEM_STAR_ENERGY = 45120;
constexpr int ITEM_WAR_MEDAL = 45605;
constexpr int ITEM_PURIFY1 = 45505;  // purify stones, by grade
constexpr int ITEM_PURIFY2 = 45510;
constexpr int ITEM_PURIFY3 = 45515;
constexpr int ITEM_PURIFY4 = 45520;
constexpr int ITEM_TRAIN = 40531;
constexpr int ITEM_REFRESH = 45021;
constexpr int ITEM_JUNIOR_CALL = 45001;  // summon items
constexpr int ITEM_MEDIUM_CALL = 45002;
constexpr int ITEM_CONSTELLATE_STAR = 45051;

// Attributes, ...
constexpr int TYP_ATK = 1;
constexpr int TYP_HP = 2;
constexpr int TYP_DEF1 = 3;
constexpr int TYP_DEF2 = 4;
constexpr int TYP_DEF = 5;     // both defences
constexpr int TYP_ANG = 6;     // rage
constexpr int TYP_ANGADD = 7;  // rage gained
// ... the same in percent, ...
constexpr int TYP_ATKPER = 51;
constexpr int TYP_HPPER = 52;
constexpr int TYP_DEF1PER = 53;
constexpr int TYP_DEF2PER = 54;
constexpr int TYP_DEFPER = 55;
// ... what changes hits, ...
constexpr int TYP_EXACT = 101;
constexpr int TYP_DODGE = 102;
constexpr int TYP_CRIT = 103;
constexpr int TYP_UNCRIT = 104;
constexpr int TYP_SUBHURT = 105;
constexpr int TYP_SUBCURE = 106;
constexpr int TYP_ADDHURT = 106;  // the data uses one number for both
// ... and states.
constexpr int TYP_DIZZ = 301;
constexpr int TYP_INVIN = 302;
constexpr int TYP_POISON = 303;
constexpr int TYP_CLEARSUB = 304;  // ends what weakens
constexpr int TYP_CLEARADD = 305;  // ends what strengthens

// The numbers that float up in a battle.
constexpr int T_DODGE = 1000;
constexpr int T_CRIT = 1001;

// The conditions of tasks: the hundreds name the feature. 5 and 1 in a name count pets.
constexpr int T_NOR_BARRIRER_CNT = 101;  // normal stages
constexpr int T_NOR_BARRIRER_STAR = 102;
constexpr int T_NOR_BARRIRER = 103;
constexpr int T_DUNGEON_CHALLENGE = 201;
constexpr int T_DUNGEON_BARRIER = 202;
constexpr int T_EXPEDITION_CNT = 301;
constexpr int T_EXPEDITION_RESET = 302;
constexpr int T_EXPEDITION_RANK = 303;
constexpr int T_EXPEDITION_STAR = 304;
constexpr int T_ARENA_CHALLENGE = 401;
constexpr int T_ARENA_RANK = 402;
constexpr int T_ARENA_WIN_CNT = 403;
constexpr int T_HOLY_COMPOSE = 501;
constexpr int T_HOLY_STRONG_CNT = 502;
constexpr int T_HOLY_QUALITY_COMPOSE = 503;
constexpr int T_HOLY_ROB_CNT = 504;
constexpr int T_EQUIP_STRONG_CNT = 601;
constexpr int T_EUIQP_PURIFY_CNT = 602;
constexpr int T_PET_TRAIN_CNT = 701;
constexpr int T_PET_CALL_CNT = 702;
constexpr int T_5_PET_LEVEL = 703;
constexpr int T_5_PET_POTENTIAL = 704;
constexpr int T_1_PET_POTENTIAL = 705;
constexpr int T_5_PET_FULL_EQUIP = 706;
constexpr int T_5_PET_FULL_HOLY = 707;
constexpr int T_5_PET_QUALITY_EQUIP = 708;
constexpr int T_5_PET_STRONG_EQUIP = 709;
constexpr int T_5_PET_PURIFY_EQUIP = 710;
constexpr int T_1_PET_PURIFY_EQUIP = 711;
constexpr int T_5_PET_PURIFY_HOLY = 712;
constexpr int T_1_PET_PURIFY_HOLY = 713;
constexpr int T_PET_AWAKE = 715;
constexpr int T_FRIEND_MP = 801;
constexpr int T_CORSAIR_CHALLENGE = 901;
constexpr int T_CORSAIR_SHARE = 902;
constexpr int T_CORSAIR_FINAL = 903;
constexpr int T_CORSAIR_WARFEATS = 904;
constexpr int T_CORSAIR_SUM_HURT = 905;
constexpr int T_BUY_ITEM = 1001;
constexpr int T_VIP_LEVEL = 1101;
constexpr int T_VIP_BUY = 1102;
constexpr int T_VIP_ONCE_BUY = 1103;
constexpr int T_VIP_FIRST = 1104;
constexpr int T_LOGIN = 1201;
constexpr int T_TEAM_LEVEL = 1301;
constexpr int T_TEAM_FIGHT_VALUE = 1302;
constexpr int T_PETSHOP_REFRESH = 1401;
constexpr int T_PETSHOP_BUY = 1402;
constexpr int T_ELITE_CHALLENGE_CNT = 1501;
constexpr int T_ELITE_CHALLENGE = 1503;

constexpr int CHARGE_NOT_AVALIABLE = 0;
constexpr int GLOBAL_MASK_OPACITY = 110;
constexpr int BIO_MAX_TIME = 5;
constexpr int T_DISCOUNT_BUY = 1;

// The numerals from one to ten, each in the place of its number.
constexpr std::string_view NUM_CHINESE[] = {"", "一", "二", "三", "四", "五", "六", "七", "八", "九", "十"};

}  // namespace earlier
