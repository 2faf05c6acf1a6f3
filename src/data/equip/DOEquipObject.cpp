#include "src/data/equip/DOEquipObject.h"

#include <algorithm>

#include "src/common/JsonManager.h"
#include "src/data/Columns.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/equip/EquipModeData.h"

void DOEquipObject::updateEquipData(const Value& record) {
    roleEquipId = record["uniqid"].integer(roleEquipId);
    equip_Id = record["equip_Id"].integer(equip_Id);
    equipLv = toInt(record["equipLv"], equipLv);
    equipJinjie = toInt(record["equipJinjie"], equipJinjie);
    inCard = record["inCard"].integer();
    wakeLv = toInt(record["wakeLv"]);
}

Value DOEquipObject::getConfig() const {
    return JsonManager::getJsonById("equip", equip_Id);
}

std::int64_t DOEquipObject::madeFor() const {
    return std::max<std::int64_t>(getConfig()["exclusive"].integer(), 0);
}

int DOEquipObject::milestone() const {
    if (equipJinjie < milestoneDistance || !isExclusive()) return 0;
    return equipJinjie / milestoneDistance * milestoneDistance;
}

double DOEquipObject::getValue(std::string_view attribute, int level, int evolution, int awakening) const {
    Value row = getConfig();
    // The first entry of each list belongs to step 0. A step that a list lacks changes nothing.
    double evolved = JsonManager::cell(row, "evoChange").entry(equipJinjie + evolution + 1).number(1);
    double awakened = JsonManager::cell(row, "wakeChange").entry(wakeLv + awakening + 1).number(1);
    double value = row[attribute].number() * evolved;
    if (!isExclusive()) value *= equipLv + level;
    return value * awakened;
}

bool DOEquipObject::isQianghua() const {
    if (madeFor() != 0 || equipLv == roleInfoModeData.level) return false;
    Value cost = JsonManager::getJsonById("level", equipLv + 1)["equipUp"];
    return cost.present() && cost.number() <= roleInfoModeData.gold;
}

bool DOEquipObject::isJuexing() const {
    if (!isFeatureOpen("equipWake") || isExclusive()) return false;
    Value cost = JsonManager::getJsonById("equipWake", wakeLv + 1);
    if (cost.isAbsent() || cost["goldCost"].number() > roleInfoModeData.gold) return false;
    if (itemModeData.getItemNumberById(cost["need1"].integer()) < cost["num1"].number()) return false;
    return cost["needEquip"].integer() <= 0 || equipModeData.hasSpare(equip_Id);
}

bool DOEquipObject::isJinjie() const {
    if (!isFeatureOpen("equipEvole")) return false;
    const char* table = isExclusive() ? "equipExclusiveUpgrade" : "equipEvo";
    Value cost = JsonManager::getJsonById(table, equipJinjie + 1);
    if (cost.isAbsent() || cost["goldCost"].number() > roleInfoModeData.gold || !holdsNeeds(cost))
        return false;
    return cost["needEquip"].integer() != 1 || equipModeData.getCardNumByConfigData(equip_Id, 0) > 0;
}

int DOEquipObject::isOnEquip() const {
    if (roleEquipId == 0) return 0;
    for (int position = 1; position <= Team::positions; ++position) {
        const auto& worn = equipModeData.equipBattleAry[position].pos;
        if (std::find(worn.begin(), worn.end(), roleEquipId) != worn.end()) return position;
    }
    return 0;
}
