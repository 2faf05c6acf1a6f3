/*
 * Works out what the seal screens list and show from the seal collection, the slots of each team
 * position and the table rows. Nothing is stored here, so each call reflects the models as they
 * are. The two lists share one ranking of the unworn seals.
 */
#include "src/data/blood/SealRules.h"

#include "src/common/Lookup.h"
#include "src/data/Columns.h"
#include "src/data/HighestFirst.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/CardModeData.h"

namespace {

constexpr int shownAttributes = 3;

// The seals that nobody wears, by falling (1) or rising (-1) rarity.
Array<std::int64_t> freeSeals(int way) {
    HighestFirst ranked;
    for (const auto& [uid, seal] : bloodModeData.blood) {
        // The sign turns the ranking round: with -1, rarities 20 and 15 rank as -20 and -15, so 15
        // comes first.
        if (seal->inCard <= 0) ranked.add(way * toInt(seal->getConfig()["aptitude"]), uid);
    }
    return ranked.ids();
}

}  // namespace

int sealStrength(const Value& row) {
    // Rarity 15 gives 15 - 14 = 1 and 20 gives 6; a row without a rarity falls back on 14 and
    // gives 0.
    return toInt(row["aptitude"], commonestSeal - 1) - (commonestSeal - 1);
}

bool isSealSlotOpen(int position, int slot) {
    auto hero = cardModeData.heroAt(position);
    return hero && hero->lv >= tableRow("bloodPosition", slot)["openLv"].integer();
}

std::int64_t sealInSlot(int position, int slot) {
    const auto& worn = bloodModeData.bloodBattle.at(position);
    auto place = worn.find(slot);
    // A slot may name a seal that the collection does not hold; it then counts as empty.
    return place != worn.end() && bloodModeData.blood.contains(place->second) ? place->second : 0;
}

Array<std::int64_t> sealsToWear(int position, int slot) {
    Array<std::int64_t> uids = freeSeals(1);
    // The worn seal has a team position above 0, so freeSeals left it out and it cannot appear
    // twice.
    for (const auto& [uid, seal] : bloodModeData.blood) {
        if (seal->inCard == position && seal->inCardPos == slot) uids.unshift(uid);
    }
    return uids;
}

Array<std::int64_t> sealsToSell() {
    return freeSeals(-1);
}

Attributes sealAttributes(const Value& row) {
    return attributesInSlots(row, shownAttributes);
}

Attributes sealBonuses(const Value& row, int level) {
    Attributes bonuses;
    for (int n = 1; n <= shownAttributes; ++n) {
        Value type = row[column("evolutionType", n)];
        // An unused column is skipped and does not end the loop, so later ones still count.
        if (type.isZero()) continue;
        bonuses.push_back(
            {type.text(), JsonManager::cell(row, column("evolutionValue", n)).entry(level).number()});
    }
    return bonuses;
}

std::optional<std::int64_t> nextSealLevelCost(const BloodObject& seal) {
    // A seal at level 3 reads entry 4; no such entry means there is no further level.
    Value cost = JsonManager::cell(seal.getConfig(), "evolutionCost").entry(seal.blv + 1);
    if (cost.isAbsent()) return {};
    return cost.integer();
}
