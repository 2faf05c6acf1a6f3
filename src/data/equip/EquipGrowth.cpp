#include "src/data/equip/EquipGrowth.h"

#include <algorithm>

#include "src/common/Lookup.h"
#include "src/data/Columns.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/enum/ClintEnum.h"

namespace {

EquipStep stepOf(const DOEquipObject& piece, const Value& cost, int itemSlots, bool needsCopy) {
    return {.items = pricesInSlots(cost, itemSlots, "need", "num"),
            .needsCopy = needsCopy,
            .copies = needsCopy ? equipModeData.getCardNumByConfigData(piece.equip_Id, 0) : 0,
            .gold = {ClintEnum::gold, cost["goldCost"].integer()}};
}

}  // namespace

std::int64_t getGold(const DOEquipObject& piece, int count) {
    std::int64_t gold = 0;
    for (int level = piece.equipLv; level < std::min(piece.equipLv + count, roleInfoModeData.level); ++level)
        gold += tableRow("level", std::max(level, 1))["equipUp"].integer();
    return gold;
}

std::optional<EquipStep> nextEvolution(const DOEquipObject& piece) {
    // The list's first multiplier is that of a piece that has not evolved.
    if (JsonManager::cell(piece.getConfig(), "evoChange").entry(piece.equipJinjie + 2).isAbsent()) return {};
    Value cost = tableRow(piece.isExclusive() ? "equipExclusiveUpgrade" : "equipEvo", piece.equipJinjie + 1);
    EquipStep step = stepOf(piece, cost, 5, cost["needEquip"].integer() == 1);

    if (!step.gold.isHeld()) {
        step.lacking = Record{{"id", ClintEnum::gold}, {"needNum", step.gold.amount}};
    } else if (step.needsCopy && step.copies == 0) {
        step.lacking = Record{{"id", piece.equip_Id}, {"needNum", 1}, {"type", ClintEnum::equip}};
    } else if (auto item = firstLacking({step.items.rbegin(), step.items.rend()})) {
        step.lacking = Record{{"id", item->item}, {"needNum", item->amount}};
    }
    return step;
}

std::optional<EquipStep> nextAwakening(const DOEquipObject& piece) {
    Value cost = tableRow("equipWake", piece.wakeLv + 1);
    if (cost.isAbsent()) return {};
    EquipStep step = stepOf(piece, cost, 1, cost["needEquip"].integer() > 0);

    if (step.needsCopy && step.copies == 0) {
        step.lacking = Record{{"id", piece.equip_Id}, {"type", ClintEnum::equip}};
    } else if (auto item = firstLacking(step.items)) {
        step.lacking = Record{{"id", item->item}, {"needNum", item->amount}, {"type", ClintEnum::item}};
    } else if (!step.gold.isHeld()) {
        step.lacking = Record{{"id", ClintEnum::gold}, {"type", ClintEnum::item}};
    }
    return step;
}

Attributes statsOf(const DOEquipObject& piece, int level, int evolution, int awakening) {
    Attributes stats;
    for (const char* key : {"hp", "atk1", "atk2"}) {
        double value = piece.getValue(key, level, evolution, awakening);
        if (value > 0) stats.push_back({key, value});
    }
    return stats;
}

Milestone milestoneAt(const Value& row, int evolution) {
    return {evolution, listedAttributes(row[column("hiddenLv", evolution, "Type")],
                                        row[column("hiddenLv", evolution, "Value")])};
}

Milestone reachedMilestone(const DOEquipObject& piece) {
    return piece.milestone() > 0 ? milestoneAt(piece.getConfig(), piece.milestone()) : Milestone();
}

Milestone comingMilestone(const DOEquipObject& piece) {
    if (!piece.isExclusive()) return {};
    Value row = piece.getConfig();
    int evolution = piece.milestone() + DOEquipObject::milestoneDistance;
    // A piece whose evolutions end one short of a milestone has its last bonuses there.
    return milestoneAt(row, row.has(column("hiddenLv", evolution, "Type")) ? evolution : evolution - 1);
}

std::int64_t wornBeside(int position, int slot, int way) {
    for (slot += way; slot >= 1 && slot <= Team::equipSlots; slot += way) {
        auto piece = equipModeData.wornAt(position, slot);
        if (piece && piece->getConfig()["eType"].integer() <= Team::levelledSlots) return piece->roleEquipId;
    }
    return 0;
}
