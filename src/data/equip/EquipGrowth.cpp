/*
 * Works out what the next growth of a piece costs, whether the player can pay, and what the growth
 * brings. nextEvolution and nextAwakening choose the cost row, or return nothing when the piece
 * cannot go further. The EquipStep they build keeps that row and compares it with the player's
 * stock on each call. isHeld and lacking read the same needs, so a change to one must be made in
 * the other too.
 */
#include "src/data/equip/EquipGrowth.h"

#include <algorithm>

#include "src/common/Lookup.h"
#include "src/data/Columns.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/enum/ClintEnum.h"

namespace {

constexpr int itemSlots = 5;

}  // namespace

EquipStep::EquipStep(const DOEquipObject& piece, Kind kind, const Value& cost)
    : gold{ClintEnum::gold, cost["goldCost"].integer()},
      needsCopy(cost["needEquip"].integer() > 0),
      equip_(piece.equip_Id),
      kind_(kind),
      cost_(cost) {}

Prices EquipStep::items() const {
    return pricesInSlots(cost_, itemSlots, "need", "num");
}

bool EquipStep::isHeld() const {
    if (!gold.isHeld()) return false;
    // As items() reads them, but without a list: badges ask this of every piece.
    for (int slot = 1; slot <= itemSlots; ++slot) {
        const std::int64_t item = cost_[column("need", slot)].integer();
        // An item of 0 marks an unused slot, which costs nothing.
        if (item > 0 && !Price{item, cost_[column("num", slot)].integer()}.isHeld()) return false;
    }
    // The copies are counted last, and only for a step that needs one.
    return !needsCopy || copies() > 0;
}

int EquipStep::copies() const {
    return needsCopy ? equipModeData.getCardNumByConfigData(equip_, 0) : 0;
}

// Names one missing thing at a time, or returns an absent value when nothing is missing. An
// awakening looks at the copy, the items and then the gold; an evolution looks at the gold, the
// copy and then the items.
Value EquipStep::lacking() const {
    const bool lacksCopy = needsCopy && copies() == 0;
    const Prices needed = items();
    if (kind_ == Awakening) {
        if (lacksCopy) return Record{{"id", equip_}, {"type", ClintEnum::equip}};
        if (auto item = firstLacking(needed))
            return Record{{"id", item->item}, {"needNum", item->amount}, {"type", ClintEnum::item}};
        return gold.isHeld() ? Value() : Record{{"id", ClintEnum::gold}, {"type", ClintEnum::item}};
    }
    if (!gold.isHeld()) return Record{{"id", ClintEnum::gold}, {"needNum", gold.amount}};
    if (lacksCopy) return Record{{"id", equip_}, {"needNum", 1}, {"type", ClintEnum::equip}};
    // The items are searched from the last slot back. If those in slots 1 and 3 are lacking, an
    // evolution names the one in slot 3, an awakening the one in slot 1.
    auto item = firstLacking({needed.rbegin(), needed.rend()});
    return item ? Record{{"id", item->item}, {"needNum", item->amount}} : Value();
}

std::int64_t getGold(const DOEquipObject& piece, int count) {
    std::int64_t gold = 0;
    // The player's level is the cap: a piece at 28 raised by 5 for a player at 30 pays for levels
    // 28 and 29 only. At or above the cap the sum is 0. Level 0 pays the price of row 1.
    for (int level = piece.equipLv; level < std::min(piece.equipLv + count, roleInfoModeData.level); ++level)
        gold += tableRow("level", std::max(level, 1))["equipUp"].integer();
    return gold;
}

// At evolution 3 the current multiplier is entry 4, so entry 5 must exist for another step. The
// cost row carries the number of the evolution to be reached, here 4.
std::optional<EquipStep> nextEvolution(const DOEquipObject& piece) {
    // The list's first multiplier is that of a piece that has not evolved.
    if (JsonManager::cell(piece.getConfig(), "evoChange").entry(piece.equipJinjie + 2).isAbsent()) return {};
    const char* table = piece.isExclusive() ? "equipExclusiveUpgrade" : "equipEvo";
    return EquipStep(piece, EquipStep::Evolution, tableRow(table, piece.equipJinjie + 1));
}

std::optional<EquipStep> nextAwakening(const DOEquipObject& piece) {
    Value cost = tableRow("equipWake", piece.wakeLv + 1);
    // Awakening ends where "equipWake" has no further row, and exclusive pieces have none at all.
    if (cost.isAbsent() || piece.isExclusive()) return {};
    return EquipStep(piece, EquipStep::Awakening, cost);
}

Attributes statsOf(const DOEquipObject& piece, int level, int evolution, int awakening) {
    Attributes stats;
    for (const char* key : {"hp", "atk1", "atk2"}) {
        double value = piece.getValue(key, level, evolution, awakening);
        if (value > 0) stats.push_back({key, value});
    }
    return stats;
}

// The evolution is part of the column names, so it must be one for which the row has columns.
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
    // A piece at evolution 7 has reached 5 and looks ahead to 10, or to 9 when the row has no
    // columns for 10.
    int evolution = piece.milestone() + DOEquipObject::milestoneDistance;
    // A piece whose evolutions end one short of a milestone has its last bonuses there.
    return milestoneAt(row, row.has(column("hiddenLv", evolution, "Type")) ? evolution : evolution - 1);
}

// The way must be -1 or 1, since a way of 0 would never leave the slot. The search starts beside
// the given slot and stops at the ends without going round.
std::int64_t wornBeside(int position, int slot, int way) {
    for (slot += way; slot >= 1 && slot <= Team::equipSlots; slot += way) {
        auto piece = equipModeData.wornAt(position, slot);
        // Empty slots and pieces of a type above the levelled ones are passed over.
        if (piece && piece->getConfig()["eType"].integer() <= Team::levelledSlots) return piece->roleEquipId;
    }
    return 0;
}
