/*
 * Derives the team's minima from cardModeData.cardBattleAry and turns them into tiers of
 * "strengthenMaster". updateAllEnhance refills the three containers, getAddAttrLevel picks the
 * minimum that belongs to a type and hands it to getCurLevelConfig, and getAllLevel adds up the
 * levels of the tiers so found. Lookups read only what the last update stored, so a change of the
 * team shows up after the next one.
 */
#include "src/data/card/EnhanceModeData.h"

#include <algorithm>

#include "src/common/JsonManager.h"
#include "src/data/Columns.h"
#include "src/data/ModelRegistry.h"
#include "src/data/card/CardModeData.h"

EnhanceModeData enhanceModeData;

void EnhanceModeData::join() {
    models.add("EnhanceModeData", enhanceModeData)
        .snapshot("updateAllEnhance", &EnhanceModeData::updateAllEnhance);
}

void EnhanceModeData::updateAllEnhance() {
    setEquipEnhanceData();
    setCardEnhanceData();
    setSkillEnhanceData();
}

void EnhanceModeData::setEquipEnhanceData() {
    // Clearing first takes the entries, and with them the tiers, from heroes who have left the
    // team. An empty position, id 0, gets an entry here too.
    equipEnhanceData.clear();
    for (std::int64_t uid : cardModeData.cardBattleAry) equipEnhanceData[uid] = {};
}

void EnhanceModeData::setCardEnhanceData() {
    CardMinima minima{10000, 0};
    for (std::int64_t uid : cardModeData.cardBattleAry) {
        auto hero = cardModeData.roleCardList.get(uid);
        // A single empty position counts as level 0 and pulls the minimum of the whole team down
        // to 0.
        minima.lvMin = std::min(minima.lvMin, hero ? hero->lv : 0);
    }
    cardEnhanceData = minima;
}

void EnhanceModeData::setSkillEnhanceData() {
    skillEnhanceData.clear();
    for (std::int64_t uid : cardModeData.cardBattleAry) {
        if (uid != 0) skillEnhanceData[uid] = {};
    }
}

Value EnhanceModeData::getAddAttrLevel(std::string_view type, std::int64_t roleCardId) const {
    if (type == "cardLv" || type == "cardTransform") {
        if (!cardEnhanceData) return {};
        bool byLevel = type == "cardLv";
        // The hero's id plays no part in these two types. Levels count in whole tens, so a minimum
        // of 47 looks for the tier of 40.
        return getCurLevelConfig(type,
                                 byLevel ? cardEnhanceData->lvMin / 10 * 10 : cardEnhanceData->bianshenMin);
    }
    if (type == "cardSkillLv") {
        auto skill = skillEnhanceData.find(roleCardId);
        return skill == skillEnhanceData.end() ? Value() : getCurLevelConfig(type, skill->second.lvMin);
    }
    auto equip = equipEnhanceData.find(roleCardId);
    if (equip == equipEnhanceData.end()) return {};
    if (type == "equipAwaken") return getCurLevelConfig(type, equip->second.wakeMin);
    int reached = type == "equipLv" ? equip->second.lvMin : equip->second.evoMin;
    // Here the steps are fives: 13 becomes 10. A type that no test above names ends up with
    // evoMin.
    return getCurLevelConfig(type, reached / 5 * 5);
}

Value EnhanceModeData::getCurLevelConfig(std::string_view type, int level) {
    Value reached;
    for (const Value& tier : JsonManager::getJson("strengthenMaster")) {
        if (tier["type"].view() != type) continue;
        std::int64_t needed = tier["needLv"].integer();
        // The rows may stand in any order: with needs of 10, 30 and 20 and a level of 25, the
        // result moves from 10 to 20. Of equal needs the earlier row stays.
        if (needed <= level && (reached.isAbsent() || needed > reached["needLv"].integer())) reached = tier;
    }
    return reached;
}

double EnhanceModeData::getAddAttrByConfig(const Value& tier, std::string_view attribute) {
    return ListedBonus(tier["attributeType"], tier["attributeValue"]).next(attribute).value_or(0);
}

int EnhanceModeData::getAllLevel(std::int64_t roleCardId) const {
    int sum = 0;
    for (std::string_view type : masteries) sum += toInt(getAddAttrLevel(type, roleCardId)["level"]);
    return sum;
}
