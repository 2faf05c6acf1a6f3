#include "src/data/ModelRegistry.h"

#include <algorithm>
#include <stdexcept>

#include "engine/data/Guard.h"

ModelRegistry models;

namespace {

// Which model takes the reply to which act.
struct Routes {
    const char* model;
    const char* acts;
};
constexpr Routes routes[] = {
    {"LoginModeData", "login"},
    {"RoleInfoModeData", "roleInfo changeRoleName useCDKEY getChangeTimes"},
    {"HeroFrameModeData", "changeSpirit getMedalInfos changeFrame"},
    {"ItemModeData", "useItem"},
    {"CardModeData",
     "cardTupo exchangeCardListAll exchangeCard cardLvUp cardSkillUp criskillLv addChangeCriSkill useBsItem "
     "exchangeSkin resolveSkill"},
    {"RoleFateModeData", "assistList"},
    {"EquipModeData",
     "equipByBattleAry equipBattleAryXie equipLvUp equipEvo equipWake equipAllLvUp oneKeyEquip"},
    {"BloodModeData", "bloodBattleAry bloodBattleAryXie summonBloodAward sellBloodByAry bloodLvUp"},
    {"ResolveModeData",
     "getResolubleList getResolveMaterials cardResolve getOneKeyNum getOneKeyNum2 onekeyResolveWhiteCard "
     "getEquipResolubleList getEquipResolveMaterials equipResolve getEquipExclusiveResolubleList "
     "getEquipExclusiveResolveMaterials equipExclusiveResolve"},
    {"FBModeData", "fight getBoxAward getStartEndTime"},
    {"WorldBossModeData", "getWorldInfos buyWorldFightTimes getWorldTimesAward onekeyWorldTimesAward"},
    {"ChallengeTownData",
     "getTowerInfos getTowerBox getTowerBuff buyTowerBuff getTowerBoxTimesAward towerRevive "
     "onekeyTowerBoxTimesAward saodangTower onekeySaodang openOnekeyBox closeOnekeyBox"},
    {"WarfareModeData", "getWarfareInfos getWarfareTimesAward onekeyWarfareTimesAward"},
    {"WorldBossCorssModeData",
     "getWorldCrossInfos buyWorldCrossFightTimes getWorldCrossTimesAward oneKeyWorldCrossTimesAward"},
    {"StrongestKorvanModeData", "getKorvanInfos getKorvanTimesAward"},
    {"ArenaModeData",
     "getArenaInfos getMoBaiAward buyFightTimes getFightList getTimesAward onekeyTimesAward"},
    {"ArenaCrossModeData",
     "getFightListCross getMoBaiAwardCross buyFightTimesCross ArenaCrossExchange getTimesAwardCross "
     "oneKeyTimesAwardCross getCrossReport"},
    {"StarWarModeData",
     "getStarWarInfos peacePillage quitPillage buyPillageFightTimes getPillageTimesAward "
     "oneKeyPillageTimesAward getPillageReport"},
    {"ReportModeData", "getWonderfulReport getKingReport"},
    {"MatchBattleModeData",
     "getMatchInfos chooseCamp getTimesAwardMatch onekeyTimesAwardMatch getWinsAwardMatch "
     "onekeyWinsAwardMatch buyFightTimesMatch buyRefreshTimesMatch refreshMatchList"},
    {"MailModeData",
     "getMailData readSysRoleMail readAllSysRoleMail readSysRoleMailNew readAllSysRoleMailNew"},
    {"FriendModeData", "queryFriend sendMP onekeysendMP queryAskDB recvMp delFriend"},
    {"FamilyModeData",
     "getFamilyInfo getFamilyList getMemberList familySignin updFamilyConfig updFamilyNotice joinFamily "
     "leaveFamily buyFamilyGoods"},
    {"FamilyStageModeData",
     "onekeyDuplicateTimesAward getDuplicateAward getFamilyCopyInfo BuyFamilyFightTimes "
     "getDuplicateTimesAward"},
    {"FamilyGiftModeData", "getWishlist sendWish donate receiveDonation"},
    {"ShopModeData", "getBuyGoods freeTimesByClint getBuySummon"},
    {"MysteryShopModeData", "getMysteryInfos refreshShopList mysteryExchange"},
    {"FirstPayModeData",
     "getRoleDiamond getRechargeResult getKyFirstInfos getByFirstById getContinuityFirstPay "
     "awdContinuityFirstPay"},
    {"TaskModeData", "getTaskInfos dailyTaskAward mainTaskAward"},
    {"SignInModeData", "receiveSign"},
    {"SevenDayModeData",
     "sevenDaysTaskAward getTaskInfoSeven buyDiscountGoods sevenDaysLiveAward sevenDaysLoginAward"},
    {"ActiveArenaModeData", "getActiveArenaRanking"},
    {"ActiveEnergyModeData", "getActiveGetEnergyInfos activeGetEnergyAward"},
    {"SevenDayLoginModeData", "getSevenDayLoginInfos sevenDayLoginAward"},
    {"SevenDayPayModeData", "getSevenDayPayInfos sevenDayPayAward"},
    {"ActiveFundModeData", "getActiveFundInfos buyFund getFundAward"},
    {"DailyLoginModeData", "getCsvActiveLogin getActiveLoginInfos activeLoginAward"},
    {"ActiveCatModeData", "getActiveLuckyCatInfos activeLuckyCatAward"},
    {"ActivePointShopModeData", "getActiveScoreShopInfos activeScoreShop getCsvActiveScoreShop"},
    {"ActiveShopModeData", "getCsvActiveShop getActiveShopInfos activeShop"},
    {"ActiveCostRankModeData", "getCsvActiveCostRank getActiveCostRankInfos"},
    {"ActivePayModeData", "getCsvActivePay getActivePayInfos activePayAward"},
    {"ActiveCostModeData", "getCsvActiveCost getActiveCostInfos activeCostAward"},
    {"ActivePayOpenServerModeData",
     "getCsvActivePayOpenServer getactivePayOpenServerInfos activePayOpenServerAward"},
    {"WheelModeData",
     "getActiveTurnTableCsv getTurnTableInfo getActiveTurnTableLuckDraw getActiveTurnTableBox "
     "ActiveWheelShopExchange"},
    {"BingoModeData",
     "getActiveBingoAwardCSV activeBingoInfo beginActiveBingo getActiveBingoLineAward getActiveBingoBox"},
    {"ActiveBBTModeData", "getBBTInfo"},
};

// The blocks of the player's state that any reply may carry. Gains are shown in this order.
struct Block {
    const char* key;
    const char* model;
};
constexpr Block blocks[] = {
    {"roleInfo", "RoleInfoModeData"}, {"roleItem", "ItemModeData"},   {"roleCard", "CardModeData"},
    {"roleEquip", "EquipModeData"},   {"roleBlood", "BloodModeData"}, {"skin", "HeroFrameModeData"},
    {"points", "CardModeData"},       {"taskRed", "TaskModeData"},    {"totalPay", "VipModeData"},
    {"vip", "VipModeData"},
};

// One step of the snapshot: which model takes what.
struct Step {
    const char* key;
    const char* model;
    // Always: also when the reply lacks the block, which then reads as empty. Steps without
    // a block of their own are of this kind. IfSent: a flag, for which false counts too.
    enum { IfPresent, IfSent, Always } when = IfPresent;
    // The block goes out as the reply to this act.
    const char* mod = nullptr;
    // The block lies inside this one; "" hands on the whole reply instead of the block.
    const char* inside = nullptr;
};

// The order matters. The role comes before the campaign, which copies its progress; the
// formation and the emptied display order before the heroes, who are sorted by them; the
// bonuses of the formation after everything that feeds them.
constexpr Step steps[] = {
    {"isGuideOver", "RoleInfoModeData"},
    {"2day", "RoleInfoModeData"},
    {"7Saveday", "RoleInfoModeData"},
    {"rD", "RoleInfoModeData", Step::Always},
    {"bD", "CardModeData", Step::Always},
    {"bD", "EquipModeData", Step::Always},
    {"cardSortAry", "CardModeData", Step::Always},
    {"rCSkill", "CardModeData"},
    {"rC", "CardModeData", Step::Always},
    {"rE", "EquipModeData", Step::Always},
    {"rB", "FBModeData", Step::Always},
    {"fE", "FBModeData", Step::Always},
    {"sD", "ShopModeData", Step::Always},
    {"freeTimesByClint", "ShopModeData", Step::Always},
    {"roleItem", "ItemModeData", Step::Always},
    {"sK", "HeroFrameModeData", Step::Always},
    {"freeBlood", "BloodModeData", Step::IfSent},
    {"activeFund", "ActiveFundModeData", Step::IfPresent, "getActiveFundInfos"},
    {"bianshen", "CardModeData"},
    {"worldBoss", "WorldBossModeData"},
    {"worldCross", "WorldBossCorssModeData"},
    {"arena", "ArenaModeData"},
    {"arenaCross", "ArenaCrossModeData", Step::IfPresent, "getArenaCrossInfos"},
    {"starWar", "StarWarModeData", Step::IfPresent, "getStarWarInfos"},
    {"korva", "StrongestKorvanModeData", Step::IfPresent, "getKorvanInfos"},
    {"roleTower", "ChallengeTownData"},
    {"warfare", "WarfareModeData"},
    {"singIn", "SignInModeData"},
    {"bloodBattle", "BloodModeData"},
    {"roleBlood", "BloodModeData"},
    {"roleFate", "RoleFateModeData"},
    {"task", "TaskModeData"},
    {"family", "FamilyModeData", Step::IfPresent, nullptr, ""},
    {"points", "CardModeData", Step::IfPresent, nullptr, "cardPoint"},
    {"photoFrame", "HeroFrameModeData"},
    {"fightActivity", "FBModeData", Step::IfPresent, nullptr, ""},
    {"sevenDay", "SevenDayModeData"},
    {"mail", "MailModeData", Step::IfPresent, "getMailData"},
    {"shopEndList", "RoleInfoModeData", Step::Always},
    {"costRankCsv", "RoleInfoModeData", Step::Always},
    {"activeGetEnergy", "ActiveEnergyModeData"},
    {"friend", "FriendModeData"},
    {"vip", "VipModeData", Step::Always},
    {"firstPayState", "VipModeData"},
    {"updateAllEnhance", "EnhanceModeData", Step::Always},
    {"activeLogin", "DailyLoginModeData"},
    {"activeCost", "ActiveCostModeData"},
    {"mysteryShopCt", "MysteryShopModeData"},
    {"kyFirstPay", "FirstPayModeData"},
    {"create_time", "RoleInfoModeData"},
    {"familyInfo", "FamilyObject", Step::Always, nullptr, "family"},
    {"FamilyCopyInfo", "FamilyStageModeData", Step::IfPresent, nullptr, "familyStage"},
};

// Gives a block to the function that takes it, and returns what was gained.
AwardList take(const std::map<std::string, ModelRegistry::TakeBlock, std::less<>>& takers,
               std::string_view key, const Value& content) {
    auto place = takers.find(key);
    if (place == takers.end()) throw std::logic_error("its model does not take this block");
    return place->second(content);
}

}  // namespace

const std::map<std::string_view, std::string_view>& ModelRegistry::allMode() {
    static const auto map = [] {
        std::map<std::string_view, std::string_view> modelOfAct;
        for (const Routes& route : routes) {
            std::string_view acts = route.acts;
            while (!acts.empty()) {
                std::string_view act = acts.substr(0, acts.find(' '));
                modelOfAct[act] = route.model;
                acts.remove_prefix(std::min(act.size() + 1, acts.size()));
            }
        }
        return modelOfAct;
    }();
    return map;
}

const ModelRegistry::Member& ModelRegistry::member(std::string_view name) const {
    auto place = members_.find(name);
    if (place == members_.end()) throw std::logic_error(std::string(name) + " has not joined");
    return place->second;
}

void ModelRegistry::parse(const Value& reply) const {
    auto route = allMode().find(reply["mod"].view());
    if (route == allMode().end()) return;
    guarded(route->second, [&] { member(route->second).parstServer(reply); });
}

// Here and in the snapshot, a block that cannot be read ends with a log line, and the others
// still apply.
AwardList ModelRegistry::takeBlocks(const Value& reply) const {
    AwardList gains;
    for (const Block& block : blocks) {
        Value content = reply[block.key];
        if (!content.present()) continue;
        guarded(block.key, [&] {
            const AwardList seen = take(member(block.model).blocks, block.key, content);
            gains.insert(gains.end(), seen.begin(), seen.end());
        });
    }
    return gains;
}

void ModelRegistry::takeSnapshot(const Value& reply) const {
    for (const Step& step : steps) {
        bool whole = step.inside && !*step.inside;
        Value content = (step.inside && !whole ? reply[step.inside] : reply)[step.key];
        bool present = step.when == Step::IfSent ? !content.isAbsent() : content.present();
        if (!present && step.when != Step::Always) continue;
        if (whole) content = reply;
        if (step.mod) content = Record(content).set("mod", step.mod);
        guarded(step.key, [&] { take(member(step.model).snapshots, step.key, content); });
    }
}

void ModelRegistry::reset() const {
    for (const auto& [name, member] : members_) member.reset();
}
