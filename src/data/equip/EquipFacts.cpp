/*
 * Describes a piece of equipment from the piece itself when there is one, and from its table row
 * alone when there is not. Without a piece the values are the bare columns, with no level,
 * evolution or awakening applied, and the hidden bonuses are those of the first tier.
 */
#include "src/data/equip/EquipFacts.h"

#include "src/common/Lookup.h"
#include "src/data/equip/DOEquipObject.h"
#include "src/data/equip/EquipGrowth.h"

namespace {

// What the column "wholly" says.
enum { ForAll, Special, Exclusive };

std::string heroName(const Value& card) {
    return rowName(tableRow("card", card));
}

}  // namespace

Attributes EquipFacts::attributes() const {
    Attributes found;
    for (const char* key : {"hp", "atk1", "atk2"}) {
        double value = piece ? piece->getValue(key) : row[key].number();
        if (value > 0) found.push_back({key, value});
    }
    return found;
}

EquipFacts::HiddenBonuses EquipFacts::hiddenBonuses() const {
    if (row["wholly"].integer() != Exclusive) return {};
    int reached = piece ? piece->milestone() : 0;
    // Evolution 12 has reached tier 10 and shows that one. Evolution 3 has reached 0, which is
    // raised to 5 and marked as not reached.
    int tier = std::max(reached, DOEquipObject::milestoneDistance);
    return {tier, reached > 0, milestoneAt(row, tier).bonuses};
}

std::string EquipFacts::owners() const {
    if (row["wholly"].integer() == Exclusive) return heroName(row["exclusive"]);
    std::string names;
    if (row["wholly"].integer() == Special) {
        for (const Value& card : JsonManager::cell(row, "specialEquip"))
            names += (names.empty() ? "" : ", ") + heroName(card);
    }
    return names;
}
