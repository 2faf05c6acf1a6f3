/*
 * Adds to a value what the hero's position and the whole team give, in the order equipment, seals,
 * shared bonuses. Whether a base is given decides how bonuses count: with one they are percentages
 * of that base, rounded down, and without one they are added as they are. Percentages are taken
 * from the base and not from the running value, so they do not compound.
 */
#include "src/data/card/TeamBonus.h"

#include <cmath>

#include "src/common/JsonManager.h"
#include "src/data/Columns.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/equip/EquipModeData.h"

namespace {

// What the active fates, the assist heroes and the mastery give together.
double sharedBonus(std::string_view attribute, const DOCardObject& hero) {
    double sum = 0;
    for (std::int64_t id : roleFateModeData.fataList) {
        Value fate = JsonManager::getJsonById("fate", id);
        // Only the first card of a fate gains by it.
        if (JsonManager::cell(fate, "fateCard").entry(1).integer() == hero.cardId) {
            sum += typedBonus(fate, attribute);
        }
    }
    for (auto [slot, uid] : roleFateModeData.fataAssiset) {
        if (auto assist = cardModeData.roleCardList.get(uid)) {
            // Assist bonuses come in steps of ten levels: the integer division makes level 47 read
            // row 40.
            sum += typedBonus(JsonManager::getJsonById("assistBattleLvAddition", assist->lv / 10 * 10),
                              attribute);
        }
    }
    return sum + hero.getEnhanceByType(attribute);
}

}  // namespace

double addTeamBonus(double value, std::string_view attribute, const DOCardObject& hero,
                    std::optional<double> base) {
    int position = hero.getArrPos() + 1;
    for (std::int64_t uid : equipModeData.equipBattleAry[position].pos) {
        auto piece = equipModeData.equipList.get(uid);
        if (!piece) continue;
        // The piece's own value counts only when there is a base, and it is added whole, not as a
        // percentage.
        if (base) value += piece->getValue(attribute);
        int milestone = piece->milestone();
        if (milestone == 0) continue;
        Value row = piece->getConfig();
        // Each hidden bonus is rounded down by itself: 5 percent of a base of 1550 is 77.5 and
        // adds 77.
        ListedBonus hidden(row[column("hiddenLv", milestone, "Type")],
                           row[column("hiddenLv", milestone, "Value")]);
        while (auto bonus = hidden.next(attribute)) value += base ? std::floor(*base * *bonus / 100) : *bonus;
    }
    for (auto [slot, uid] : bloodModeData.bloodBattle[position]) {
        if (auto seal = bloodModeData.blood.get(uid)) value += seal->getAttrByType(attribute);
    }
    double shared = sharedBonus(attribute, hero);
    // The shared percentages are summed before the one rounding: 3 and 2.5 percent of 1550 add 85,
    // where rounding each would give 84.
    return value + (base ? std::floor(*base * (shared / 100)) : shared);
}
