#include "src/enum/ServerEnum.h"

#include <algorithm>
#include <array>

namespace {

enum Mark { None, Task };

// A row as it is written below: the act is the command's own name unless a third text
// says otherwise, and `Task` marks the commands that can advance a task.
struct Row : ServerEnum::Request {
    constexpr Row(std::string_view name, std::string_view module, Mark mark = None)
        : Row(name, module, name, mark) {}
    constexpr Row(std::string_view name, std::string_view module, std::string_view serverAct,
                  Mark mark = None)
        : Request{name, module, serverAct, mark == Task} {}
};

// Modules are sent as written, case included: "FightActivity" and "fightActivity" are two.
constexpr Row rows[] = {
    {"Login", "Login", "login"},
    {"register", "Login"},

    {"roleInfo", "Player"},
    {"roleCreate", "Player"},
    {"getChangeTimes", "Player"},
    {"changeRoleName", "Player"},
    {"changeSpirit", "Player"},
    {"changeFrame", "Player"},
    {"useCDKEY", "Player"},
    {"getRoleDataById", "Player"},
    {"getRoleDataByMdId", "Player"},
    {"getRoleLevelRanking", "Player"},

    {"getNoticeCsv", "notice"},

    {"createPaySn", "Recharge"},
    {"getRechargeResult", "Recharge"},
    {"getRoleDiamond", "Recharge"},
    {"firstPayAward", "Recharge"},
    {"getContinuityFirstPay", "Recharge"},
    {"awdContinuityFirstPay", "Recharge"},

    {"fight", "Fight", Task},
    {"FightStart", "Fight", "fight"},

    {"saoDang", "FightSaodang", "saodang", Task},
    {"onekeyElite", "FightSaodang"},
    {"getOneKeyNum", "FightSaodang"},

    {"getStartEndTime", "FightActivity"},

    {"getFullStarStageId", "fightActivity"},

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
    {"getBsByCardUid", "RoleCard"},
    {"useBsItem", "RoleCard"},
    {"cardCopy", "RoleCard"},
    {"cardCopyFree", "RoleCard"},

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

    {"getResolubleList", "Resolve"},
    {"getResolveMaterials", "Resolve"},
    {"cardResolve", "Resolve"},
    {"getOneKeyNum2", "Resolve"},
    {"onekeyResolveWhiteCard", "Resolve"},
    {"resolveSkill", "Resolve"},
    {"getEquipResolubleList", "Resolve"},
    {"getEquipResolveMaterials", "Resolve"},
    {"equipResolve", "Resolve"},
    {"getEquipExclusiveResolubleList", "Resolve"},
    {"getEquipExclusiveResolveMaterials", "Resolve"},
    {"equipExclusiveResolve", "Resolve"},

    {"getTowerInfos", "Tower"},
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
    {"getTowerRankings", "Tower"},
    {"towerExchange", "Tower"},

    {"getWarfareInfos", "Warfare"},
    {"WarfareSaodang", "Warfare", Task},
    {"getWaiyuanList", "Warfare"},
    {"getWarfareTimesAward", "Warfare"},
    {"onekeyWarfareTimesAward", "Warfare"},
    {"getWarfareRanking", "Warfare"},

    {"getWorldInfos", "WorldBoss"},
    {"buyWorldFightTimes", "WorldBoss"},
    {"getWorldTimesAward", "WorldBoss"},
    {"onekeyWorldTimesAward", "WorldBoss"},
    {"getWorldRankings", "WorldBoss"},

    {"getWorldCrossInfos", "WorldBossCross"},
    {"buyWorldCrossFightTimes", "WorldBossCross"},
    {"getWorldCrossTimesAward", "WorldBossCross"},
    {"oneKeyWorldCrossTimesAward", "WorldBossCross"},
    {"getWorldCrossRankings", "WorldBossCross"},

    {"getKorvanInfos", "Korvan"},
    {"getKorvanTimesAward", "Korvan"},

    {"getArenaInfos", "Arena"},
    {"getFightList", "Arena"},
    {"buyFightTimes", "Arena"},
    {"getMoBaiAward", "Arena"},
    {"getTimesAward", "Arena"},
    {"onekeyTimesAward", "Arena"},
    {"getArenaRankings", "Arena"},
    {"arenaExchange", "Arena"},
    {"getReport", "Arena"},
    {"getReportDetail", "Arena"},

    {"getFightListCross", "ArenaCross"},
    {"buyFightTimesCross", "ArenaCross"},
    {"getMoBaiAwardCross", "ArenaCross"},
    {"getTimesAwardCross", "ArenaCross"},
    {"oneKeyTimesAwardCross", "ArenaCross"},
    {"getArenaCrossRankings", "ArenaCross"},
    {"ArenaCrossExchange", "ArenaCross"},
    {"getCrossReport", "ArenaCross"},
    {"getCrossReportDetail", "ArenaCross"},

    {"getStarWarInfos", "StarWar"},
    {"peacePillage", "StarWar"},
    {"quitPillage", "StarWar"},
    {"buyPillageFightTimes", "StarWar"},
    {"getPillageTimesAward", "StarWar"},
    {"oneKeyPillageTimesAward", "StarWar"},
    {"getPillageReport", "StarWar"},

    {"getMatchInfos", "MatchBattle"},
    {"chooseCamp", "MatchBattle"},
    {"refreshMatchList", "MatchBattle"},
    {"buyFightTimesMatch", "MatchBattle"},
    {"getMatchRankings", "MatchBattle"},
    {"getMatchPreviousChampions", "MatchBattle"},

    {"getWonderfulReport", "FightReport"},
    {"getKingReport", "FightReport"},
    {"getFightReportDetail", "FightReport"},
    {"getFightKingReportDetail", "FightReport"},

    {"getNomalFightRanking", "Ranking"},
    {"getTimesRanking", "Ranking"},

    {"getFamilyInfo", "Family"},
    {"getFamilyList", "Family"},
    {"getMemberList", "Family"},
    {"createFamily", "Family"},
    {"joinFamily", "Family"},
    {"leaveFamily", "Family"},
    {"familySignin", "Family"},
    {"familyAudit", "Family"},
    {"getApplyList", "Family"},
    {"updFamilyConfig", "Family"},
    {"updFamilyNotice", "Family"},
    {"buyFamilyGoods", "Family"},
    {"getFamilyRanking", "Family"},
    {"familyCrossRank", "Family"},

    {"getWishlist", "FamilyWish"},
    {"sendWish", "FamilyWish"},
    {"donate", "FamilyWish"},
    {"receiveDonation", "FamilyWish"},

    {"getFamilyCopyInfo", "FamilyCopy"},
    {"BuyFamilyFightTimes", "FamilyCopy"},
    {"getDuplicateAward", "FamilyCopy"},
    {"getDuplicateTimesAward", "FamilyCopy"},
    {"onekeyDuplicateTimesAward", "FamilyCopy"},
    {"getRoleFamilyCopyHarmRank", "FamilyCopy"},

    {"queryFriend", "Friend"},
    {"getRecommend", "Friend"},
    {"askForFriend", "Friend"},
    {"queryAskDB", "Friend"},
    {"agreeAskFor", "Friend"},
    {"fefuseAskFor", "Friend"},
    {"delFriend", "Friend"},
    {"sendMP", "Friend"},
    {"recvMp", "Friend"},
    {"onekeysendMP", "Friend"},
    {"onekeyRecvMP", "Friend"},

    {"getMailData", "Mail"},
    {"readSysRoleMail", "Mail"},
    {"readSysRoleMailNew", "Mail"},
    {"readAllSysRoleMailNew", "Mail"},

    {"getBuyGoods", "Shop"},
    {"getBuySummon", "Shop", Task},
    {"exchange", "Shop"},

    {"getMysteryInfos", "MysteryShop"},
    {"refreshShopList", "MysteryShop"},
    {"mysteryExchange", "MysteryShop"},

    {"getTaskInfos", "Task"},
    {"mainTaskAward", "Task"},
    {"dailyTaskAward", "Task"},

    {"receiveSign", "SignIn"},

    {"getTaskInfoSeven", "SevenDay"},
    {"sevenDaysTaskAward", "SevenDay"},
    {"sevenDaysLiveAward", "SevenDay"},
    {"sevenDaysLoginAward", "SevenDay"},
    {"buyDiscountGoods", "SevenDay"},

    {"getSevenDayLoginInfos", "SevenDayLogin"},
    {"sevenDayLoginAward", "SevenDayLogin"},

    {"getSevenDayPayInfos", "SevenDayPay"},
    {"sevenDayPayAward", "SevenDayPay"},

    {"getCsvActive", "Active"},

    {"getActiveArenaRanking", "ActiveArena"},

    {"getBBTInfo", "ActiveBBT"},

    {"activeBingoInfo", "ActiveBingo"},
    {"beginActiveBingo", "ActiveBingo"},
    {"getActiveBingoLineAward", "ActiveBingo"},
    {"getActiveBingoBox", "ActiveBingo"},

    {"getActiveCostInfos", "ActiveCost"},
    {"activeCostAward", "ActiveCost"},

    {"getActiveCostRankInfos", "ActiveCostRank"},

    {"getActiveFundInfos", "ActiveFund"},
    {"buyFund", "ActiveFund"},
    {"getFundAward", "ActiveFund"},

    {"activeGetEnergyAward", "ActiveGetEnergy"},

    {"getActiveLoginInfos", "ActiveLogin"},
    {"activeLoginAward", "ActiveLogin"},

    {"getActiveLuckyCatInfos", "ActiveLuckyCat"},
    {"activeLuckyCatAward", "ActiveLuckyCat"},

    {"getActivePayInfos", "ActivePay"},
    {"activePayAward", "ActivePay"},

    {"getactivePayOpenServerInfos", "ActivePayOpenServer"},
    {"getCsvActivePayOpenServer", "ActivePayOpenServer"},
    {"activePayOpenServerAward", "ActivePayOpenServer"},

    {"getActiveScoreShopInfos", "ActiveScoreShop"},
    {"activeScoreShop", "ActiveScoreShop"},

    {"getActiveShopInfos", "ActiveShop"},
    {"activeShop", "ActiveShop"},

    {"getTurnTableInfo", "ActiveTurnTable"},
    {"getActiveTurnTableLuckDraw", "ActiveTurnTable"},
    {"getActiveTurnTableBox", "ActiveTurnTable"},
    {"ActiveWheelShopExchange", "ActiveTurnTable"},
};

// The rows in the order that the look-up needs.
constexpr auto sorted = [] {
    std::array<ServerEnum::Request, std::size(rows)> result;
    std::copy(std::begin(rows), std::end(rows), result.begin());
    std::ranges::sort(result, {}, &ServerEnum::Request::command);
    return result;
}();

static_assert(std::ranges::adjacent_find(sorted, {}, &ServerEnum::Request::command) == sorted.end());

}  // namespace

const ServerEnum::Request* ServerEnum::requestCmd(std::string_view command) {
    const auto row = std::ranges::lower_bound(sorted, command, {}, &Request::command);
    return row != sorted.end() && row->command == command ? &*row : nullptr;
}

std::span<const ServerEnum::Request> ServerEnum::requests() {
    return sorted;
}
