/*
 * Tells which module and act belong to a command, and whether it can advance a task or only asks.
 * The table is written in groups by module, then copied and sorted by command while the program is
 * compiled, so nothing is built at start-up and nothing changes afterwards. A check on the sorted
 * copy stops the build when a command stands there twice. requestCmd searches that copy by halves
 * and requests hands it out whole. A new command needs only its row, and the place of the row
 * among the others doesn't matter.
 */
#include "src/enum/ServerEnum.h"

#include <algorithm>
#include <array>

namespace {

// A row has exactly one of these, so it can't both advance a task and be a mere question. No text
// converts to this type, which lets the compiler tell a mark from an act when either stands third
// in a row.
enum Mark { None, Task, Ask };

// A row as it is written below: the act is the command's own name unless a third text
// says otherwise. `Task` marks the commands that can advance a task, `Ask` those that change
// nothing.
struct Row : ServerEnum::Request {
    // Serves rows of two texts, with or without a mark, and passes the name on twice, as command
    // and as act. {"register", "Login"} thus gets the act "register" in the module "Login", with
    // both flags false. The inner call has four arguments, which only the other constructor takes,
    // so this one never calls itself.
    constexpr Row(std::string_view name, std::string_view module, Mark mark = None)
        : Row(name, module, name, mark) {}
    // Serves rows whose act differs from the command: {"saoDang", "FightSaodang", "saodang", Task}
    // is looked up as "saoDang" but carries the act "saodang", with the task flag true. Request is
    // filled by position, so a new order of its fields must be followed here; the two flags are
    // both truth values, and swapping them would raise no error. Two commands may share module and
    // act: "fight" and "FightStart" both have "Fight" and "fight", but only the first can advance
    // a task.
    constexpr Row(std::string_view name, std::string_view module, std::string_view serverAct,
                  Mark mark = None)
        : Request{name, module, serverAct, mark == Task, mark == Ask} {}
};

// Modules are sent as written, case included: "FightActivity" and "fightActivity" are two.
constexpr Row rows[] = {
    {"Login", "Login", "login"},
    {"register", "Login"},

    {"roleInfo", "Player", Ask},
    {"roleCreate", "Player"},
    {"getChangeTimes", "Player", Ask},
    {"changeRoleName", "Player"},
    {"changeSpirit", "Player"},
    {"changeFrame", "Player"},
    {"useCDKEY", "Player"},
    {"getRoleDataById", "Player", Ask},
    {"getRoleDataByMdId", "Player", Ask},
    {"getRoleLevelRanking", "Player", Ask},

    {"getNoticeCsv", "notice", Ask},

    {"createPaySn", "Recharge"},
    {"getRechargeResult", "Recharge"},
    {"getRoleDiamond", "Recharge", Ask},
    {"firstPayAward", "Recharge"},
    {"getContinuityFirstPay", "Recharge", Ask},
    {"awdContinuityFirstPay", "Recharge"},

    {"fight", "Fight", Task},
    {"FightStart", "Fight", "fight"},

    {"saoDang", "FightSaodang", "saodang", Task},
    {"onekeyElite", "FightSaodang"},
    {"getOneKeyNum", "FightSaodang", Ask},

    {"getStartEndTime", "FightActivity", Ask},

    {"getFullStarStageId", "fightActivity", Ask},

    {"getbox", "FightBoxAward", "getBoxAward"},

    {"useItem", "Backpack"},
    {"compositeItem", "Backpack"},

    {"cardLvUp", "RoleCard", Task},
    {"cardTupo", "RoleCard", Task},
    {"cardSkillUp", "RoleCard"},
    {"exchangeSkin", "RoleCard"},
    {"exchangeCard", "RoleCard"},
    {"exchangeCardListAll", "RoleCard"},
    {"criskillLv", "RoleCard"},
    {"addChangeCriSkill", "RoleCard"},
    {"getBsByCardUid", "RoleCard", Ask},
    {"useBsItem", "RoleCard"},
    {"cardCopy", "RoleCard", Task},
    {"cardCopyFree", "RoleCard", Task},

    {"assistList", "CardFate"},

    {"equipByBattleAry", "RoleEquip"},
    {"equipBattleAryXie", "RoleEquip"},
    {"equipLvUp", "RoleEquip", Task},
    {"equipAllLvUp", "RoleEquip"},
    {"oneKeyEquip", "RoleEquip"},
    {"equipEvo", "RoleEquip", Task},
    {"equipWake", "RoleEquip", Task},
    {"equipCopy", "RoleEquip"},

    {"bloodBattleAry", "RoleBlood"},
    {"bloodBattleAryXie", "RoleBlood"},
    {"summonBloodAward", "RoleBlood"},
    {"sellBloodByAry", "RoleBlood"},
    {"bloodLvUp", "RoleBlood"},

    {"getResolubleList", "Resolve", Ask},
    {"getResolveMaterials", "Resolve", Ask},
    {"cardResolve", "Resolve"},
    {"getOneKeyNum2", "Resolve", Ask},
    {"onekeyResolveWhiteCard", "Resolve"},
    {"resolveSkill", "Resolve"},
    {"getEquipResolubleList", "Resolve", Ask},
    {"getEquipResolveMaterials", "Resolve", Ask},
    {"equipResolve", "Resolve"},
    {"getEquipExclusiveResolubleList", "Resolve", Ask},
    {"getEquipExclusiveResolveMaterials", "Resolve", Ask},
    {"equipExclusiveResolve", "Resolve"},

    {"getTowerInfos", "Tower", Ask},
    {"getTowerBox", "Tower"},
    {"getTowerBuff", "Tower"},
    {"buyTowerBuff", "Tower"},
    {"towerRevive", "Tower"},
    {"saodangTower", "Tower", Task},
    {"onekeySaodang", "Tower", Task},
    {"openOnekeyBox", "Tower"},
    {"closeOnekeyBox", "Tower"},
    {"getTowerBoxTimesAward", "Tower"},
    {"onekeyTowerBoxTimesAward", "Tower"},
    {"getTowerRankings", "Tower", Ask},
    {"towerExchange", "Tower"},

    {"getWarfareInfos", "Warfare", Ask},
    {"WarfareSaodang", "Warfare", Task},
    {"getWaiyuanList", "Warfare", Ask},
    {"getWarfareTimesAward", "Warfare"},
    {"onekeyWarfareTimesAward", "Warfare"},
    {"getWarfareRanking", "Warfare", Ask},

    {"getWorldInfos", "WorldBoss", Ask},
    {"buyWorldFightTimes", "WorldBoss"},
    {"getWorldTimesAward", "WorldBoss"},
    {"onekeyWorldTimesAward", "WorldBoss"},
    {"getWorldRankings", "WorldBoss", Ask},

    {"getWorldCrossInfos", "WorldBossCross", Ask},
    {"buyWorldCrossFightTimes", "WorldBossCross"},
    {"getWorldCrossTimesAward", "WorldBossCross"},
    {"oneKeyWorldCrossTimesAward", "WorldBossCross"},
    {"getWorldCrossRankings", "WorldBossCross", Ask},

    {"getKorvanInfos", "Korvan", Ask},
    {"getKorvanTimesAward", "Korvan"},

    {"getArenaInfos", "Arena", Ask},
    {"getFightList", "Arena", Ask},
    {"buyFightTimes", "Arena"},
    {"getMoBaiAward", "Arena"},
    {"getTimesAward", "Arena"},
    {"onekeyTimesAward", "Arena"},
    {"getArenaRankings", "Arena", Ask},
    {"arenaExchange", "Arena"},
    {"getReport", "Arena", Ask},
    {"getReportDetail", "Arena", Ask},

    {"getFightListCross", "ArenaCross", Ask},
    {"buyFightTimesCross", "ArenaCross"},
    {"getMoBaiAwardCross", "ArenaCross"},
    {"getTimesAwardCross", "ArenaCross"},
    {"oneKeyTimesAwardCross", "ArenaCross"},
    {"getArenaCrossRankings", "ArenaCross", Ask},
    {"ArenaCrossExchange", "ArenaCross"},
    {"getCrossReport", "ArenaCross", Ask},
    {"getCrossReportDetail", "ArenaCross", Ask},

    {"getStarWarInfos", "StarWar", Ask},
    {"peacePillage", "StarWar", Task},
    {"quitPillage", "StarWar"},
    {"buyPillageFightTimes", "StarWar"},
    {"getPillageTimesAward", "StarWar"},
    {"oneKeyPillageTimesAward", "StarWar"},
    {"getPillageReport", "StarWar", Ask},

    {"getMatchInfos", "MatchBattle", Ask},
    {"chooseCamp", "MatchBattle"},
    {"refreshMatchList", "MatchBattle"},
    {"buyFightTimesMatch", "MatchBattle"},
    {"getMatchRankings", "MatchBattle", Ask},
    {"getMatchPreviousChampions", "MatchBattle", Ask},

    {"getWonderfulReport", "FightReport", Ask},
    {"getKingReport", "FightReport", Ask},
    {"getFightReportDetail", "FightReport", Ask},
    {"getFightKingReportDetail", "FightReport", Ask},

    {"getNomalFightRanking", "Ranking", Ask},
    {"getTimesRanking", "Ranking", Ask},

    {"getFamilyInfo", "Family", Ask},
    {"getFamilyList", "Family", Ask},
    {"getMemberList", "Family", Ask},
    {"createFamily", "Family"},
    {"joinFamily", "Family"},
    {"leaveFamily", "Family"},
    {"familySignin", "Family", Task},
    {"familyAudit", "Family"},
    {"getApplyList", "Family", Ask},
    {"updFamilyConfig", "Family"},
    {"updFamilyNotice", "Family"},
    {"buyFamilyGoods", "Family"},
    {"getFamilyRanking", "Family", Ask},
    {"familyCrossRank", "Family", Ask},

    {"getWishlist", "FamilyWish", Ask},
    {"sendWish", "FamilyWish"},
    {"donate", "FamilyWish"},
    {"receiveDonation", "FamilyWish"},

    {"getFamilyCopyInfo", "FamilyCopy", Ask},
    {"BuyFamilyFightTimes", "FamilyCopy"},
    {"getDuplicateAward", "FamilyCopy"},
    {"getDuplicateTimesAward", "FamilyCopy"},
    {"onekeyDuplicateTimesAward", "FamilyCopy"},
    {"getRoleFamilyCopyHarmRank", "FamilyCopy", Ask},

    {"queryFriend", "Friend", Ask},
    {"getRecommend", "Friend", Ask},
    {"askForFriend", "Friend"},
    {"queryAskDB", "Friend", Ask},
    {"agreeAskFor", "Friend"},
    {"fefuseAskFor", "Friend"},
    {"delFriend", "Friend"},
    {"sendMP", "Friend", Task},
    {"recvMp", "Friend"},
    {"onekeysendMP", "Friend", Task},
    {"onekeyRecvMP", "Friend"},

    {"getMailData", "Mail", Ask},
    {"readSysRoleMail", "Mail"},
    {"readSysRoleMailNew", "Mail"},
    {"readAllSysRoleMailNew", "Mail"},

    {"getBuyGoods", "Shop"},
    {"getBuySummon", "Shop", Task},
    {"exchange", "Shop"},

    {"getMysteryInfos", "MysteryShop", Ask},
    {"refreshShopList", "MysteryShop"},
    {"mysteryExchange", "MysteryShop"},

    {"getTaskInfos", "Task", Ask},
    {"mainTaskAward", "Task"},
    {"dailyTaskAward", "Task"},

    {"receiveSign", "SignIn"},

    {"getTaskInfoSeven", "SevenDay", Ask},
    {"sevenDaysTaskAward", "SevenDay"},
    {"sevenDaysLiveAward", "SevenDay"},
    {"sevenDaysLoginAward", "SevenDay"},
    {"buyDiscountGoods", "SevenDay"},

    {"getSevenDayLoginInfos", "SevenDayLogin", Ask},
    {"sevenDayLoginAward", "SevenDayLogin"},

    {"getSevenDayPayInfos", "SevenDayPay", Ask},
    {"sevenDayPayAward", "SevenDayPay"},

    {"getCsvActive", "Active", Ask},

    {"getActiveArenaRanking", "ActiveArena", Ask},

    {"getBBTInfo", "ActiveBBT", Ask},

    {"activeBingoInfo", "ActiveBingo", Ask},
    {"beginActiveBingo", "ActiveBingo"},
    {"getActiveBingoLineAward", "ActiveBingo"},
    {"getActiveBingoBox", "ActiveBingo"},

    {"getActiveCostInfos", "ActiveCost", Ask},
    {"activeCostAward", "ActiveCost"},

    {"getActiveCostRankInfos", "ActiveCostRank", Ask},

    {"getActiveFundInfos", "ActiveFund", Ask},
    {"buyFund", "ActiveFund"},
    {"getFundAward", "ActiveFund"},

    {"activeGetEnergyAward", "ActiveGetEnergy"},

    {"getActiveLoginInfos", "ActiveLogin", Ask},
    {"activeLoginAward", "ActiveLogin"},

    {"getActiveLuckyCatInfos", "ActiveLuckyCat", Ask},
    {"activeLuckyCatAward", "ActiveLuckyCat"},

    {"getActivePayInfos", "ActivePay", Ask},
    {"activePayAward", "ActivePay"},

    {"getactivePayOpenServerInfos", "ActivePayOpenServer", Ask},
    {"getCsvActivePayOpenServer", "ActivePayOpenServer", Ask},
    {"activePayOpenServerAward", "ActivePayOpenServer"},

    {"getActiveScoreShopInfos", "ActiveScoreShop", Ask},
    {"activeScoreShop", "ActiveScoreShop"},

    {"getActiveShopInfos", "ActiveShop", Ask},
    {"activeShop", "ActiveShop"},

    {"getTurnTableInfo", "ActiveTurnTable", Ask},
    {"getActiveTurnTableLuckDraw", "ActiveTurnTable"},
    {"getActiveTurnTableBox", "ActiveTurnTable"},
    {"ActiveWheelShopExchange", "ActiveTurnTable"},
};

// The rows in the order that the look-up needs.
constexpr auto sorted = [] {
    // The length comes from rows, so adding a row needs no count to be changed. The elements are
    // not read until the copy has filled them all.
    std::array<ServerEnum::Request, std::size(rows)> result;
    // Row adds no fields to Request, so copying just that part loses nothing. The texts are views
    // of string literals, which last as long as the program, so the copies stay valid.
    std::copy(std::begin(rows), std::end(rows), result.begin());
    // Only the command decides the order. Texts are compared character by character with case
    // counting, so capitals come before small letters: "Login" stands before "activeShop".
    // requestCmd has to compare in the same way, or its search would miss rows that exist.
    std::ranges::sort(result, {}, &ServerEnum::Request::command);
    return result;
}();

// In sorted order equal commands are neighbours, so looking at adjacent pairs finds every
// duplicate. Without this check the search would give one of the two rows and the other could not
// be reached; which one would not be certain, since the sort doesn't promise to keep equal rows in
// their written order. Names that differ only in case are not duplicates.
static_assert(std::ranges::adjacent_find(sorted, {}, &ServerEnum::Request::command) == sorted.end());

}  // namespace

// Gives null for a command that has no row, so the caller has to test the result. The pointer
// leads into the constant table: it stays valid for the whole run, and nobody has to free it. The
// name is matched with its case, so "login" finds nothing although "Login" does.
const ServerEnum::Request* ServerEnum::requestCmd(std::string_view command) {
    // Finds the first row whose command is not less than the one asked for. That is the right row
    // if there is one, and otherwise the place where it would stand.
    const auto row = std::ranges::lower_bound(sorted, command, {}, &Request::command);
    // Both tests are needed, in this order. A name after the last command, such as "zzz", gives
    // the end, which must not be read. A name in between, such as "Fight", lands on its successor
    // "FightStart", and the comparison turns that into null.
    return row != sorted.end() && row->command == command ? &*row : nullptr;
}

// The rows come in the order of their commands, not in the groups written above, so the first is
// "ActiveWheelShopExchange". The span copies nothing, lets the reader change nothing, and may be
// kept, as the table lasts for the whole run.
std::span<const ServerEnum::Request> ServerEnum::requests() {
    return sorted;
}
