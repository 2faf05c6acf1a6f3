/*
 * Works out what one piece of equipment is worth and whether it can grow. The object stores only
 * ids and steps; names of columns lead to everything else in its table row, which is fetched anew
 * on each call. The checks for awakening and evolution first ask whether the feature is open, then
 * have the next step built and ask whether its cost is held.
 */
#include "src/data/equip/DOEquipObject.h"

#include <algorithm>

#include "src/common/JsonManager.h"
#include "src/data/OpenFeatures.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/equip/EquipGrowth.h"
#include "src/data/equip/EquipModeData.h"
#include "src/enum/Unlock.h"

void DOEquipObject::updateEquipData(const Value& record) {
    roleEquipId = record["uniqid"].integer(roleEquipId);
    equip_Id = record["equip_Id"].integer(equip_Id);
    equipLv = toInt(record["equipLv"], equipLv);
    equipJinjie = toInt(record["equipJinjie"], equipJinjie);
    // Unlike the fields above, these two have no fallback, so a record that leaves them out does
    // not keep their old values.
    inCard = record["inCard"].integer();
    wakeLv = toInt(record["wakeLv"]);
}

Value DOEquipObject::getConfig() const {
    return JsonManager::getJsonById("equip", equip_Id);
}

std::int64_t DOEquipObject::madeFor() const {
    // A negative entry counts as 0, which means that all may wear the piece.
    return std::max<std::int64_t>(getConfig()["exclusive"].integer(), 0);
}

int DOEquipObject::milestone() const {
    if (equipJinjie < milestoneDistance || !isExclusive()) return 0;
    // Integer division drops the remainder: evolution 13 gives 13 / 5 * 5 = 10.
    return equipJinjie / milestoneDistance * milestoneDistance;
}

double DOEquipObject::getValue(std::string_view attribute, int level, int evolution, int awakening) const {
    Value row = getConfig();
    // The first entry of each list belongs to step 0. A step that a list lacks changes nothing.
    double evolved = JsonManager::cell(row, "evoChange").entry(equipJinjie + evolution + 1).number(1);
    double awakened = JsonManager::cell(row, "wakeChange").entry(wakeLv + awakening + 1).number(1);
    double value = row[attribute].number() * evolved;
    // The level is a factor, so a shift in level changes nothing for an exclusive piece. An
    // ordinary one with 20 in its row, multipliers 1.5 and 1.2 and level 10 gives 20 * 1.5 * 10 *
    // 1.2 = 360.
    if (!isExclusive()) value *= equipLv + level;
    return value * awakened;
}

bool DOEquipObject::isQianghua() const {
    // The level must be compared first: at the player's level getGold returns 0, which would pass
    // as affordable.
    return madeFor() == 0 && equipLv < roleInfoModeData.level && getGold(*this, 1) <= roleInfoModeData.gold;
}

bool DOEquipObject::isJuexing() const {
    if (!isFeatureOpen(Unlock::gearAwakening)) return false;
    auto next = nextAwakening(*this);
    return next && next->isHeld();
}

bool DOEquipObject::isJinjie() const {
    if (!isFeatureOpen(Unlock::gearEvolution)) return false;
    auto next = nextEvolution(*this);
    return next && next->isHeld();
}

int DOEquipObject::isOnEquip() const {
    // Empty places hold 0, so a piece without an id would otherwise be found in the first of them.
    if (roleEquipId == 0) return 0;
    for (int position = 1; position <= Team::positions; ++position) {
        const auto& worn = equipModeData.equipBattleAry[position].pos;
        if (std::find(worn.begin(), worn.end(), roleEquipId) != worn.end()) return position;
    }
    return 0;
}
