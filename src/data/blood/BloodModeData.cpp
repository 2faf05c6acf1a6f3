/*
 * Keeps the player's seals and which of them each position wears, in step with the server, and
 * derives prices, colours and strengths from them. join ties the server's messages to their
 * handlers, several of which end in reflishAllBlood for the seals or reflishBloodBattle for what
 * is worn. What is worn is held as uids, so getBloodLv looks each seal up in blood and passes over
 * one that is not there.
 */
#include "src/data/blood/BloodModeData.h"

#include "src/common/Grades.h"
#include "src/common/JsonManager.h"
#include "src/data/Columns.h"
#include "src/data/ModelRegistry.h"
#include "src/data/OpenFeatures.h"
#include "src/data/blood/SealRules.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Unlock.h"

BloodModeData bloodModeData;

void BloodModeData::join() {
    models.add("BloodModeData", bloodModeData)
        .reply("bloodBattleAry bloodBattleAryXie", &BloodModeData::takeWorn)
        .reply("bloodLvUp", &BloodModeData::takeLevel)
        .reply("summonBloodAward", &BloodModeData::takeSummoned)
        .reply("sellBloodByAry",
               [](BloodModeData& model, const Value& reply) {
                   for (const Value& uid : reply["delList"]) model.blood.erase(uid.integer());
               })
        .block("roleBlood", &BloodModeData::reflishAllBlood)
        .snapshot("freeBlood",
                  [](BloodModeData& model, const Value& free) { model.freeSummon = free.boolean(); })
        .snapshot("bloodBattle", &BloodModeData::reflishBloodBattle)
        .snapshot("roleBlood", [](BloodModeData& model, const Value& block) {
            // A snapshot stands for the full list, so the store is cut down to it before the
            // merge; the block of the same name above merges without this step.
            model.blood.keepListed(block);
            model.reflishAllBlood(block);
        });
}

void BloodModeData::takeWorn(const Value& reply) {
    reflishAllBlood(reply["roleBloodDB"]);
    reflishBloodBattle(reply["bloodBattle"]);
}

void BloodModeData::takeLevel(const Value& reply) {
    // An unknown uid is ignored, and a reply without bloodLv leaves the level as it was.
    if (auto seal = blood.get(reply["bloodUId"].integer())) seal->blv = toInt(reply["bloodLv"], seal->blv);
}

void BloodModeData::takeSummoned(const Value& reply) {
    freeSummon = reply["freeBlood"].boolean();
    reflishAllBlood(reply["roleBlood"]);
}

AwardList BloodModeData::reflishAllBlood(const Value& block) {
    AwardList gains;
    blood.mergeRecords(block, &BloodObject::reflish, [&](const BloodObject& seal) {
        // Each seal that the merge hands to this callback becomes one award. takeWorn,
        // takeSummoned and the snapshot ignore the returned list.
        gains.push({ClintEnum::zhouyin, seal.blood_Id, 1});
        return true;
    });
    return gains;
}

void BloodModeData::reflishBloodBattle(const Value& block) {
    // Without a block, what is worn stays. A block that is there replaces each position, so one
    // that it gives no seals ends up empty.
    if (!block.present()) return;
    for (int position = 1; position <= Team::positions; ++position) {
        auto& worn = bloodBattle[position];
        worn.clear();
        for (const auto& [place, uid] : block[column("blood", position)].decoded().members()) {
            worn[toInt(place)] = uid.integer();
        }
    }
}

std::int64_t BloodModeData::getBloodSellSum(std::int64_t uid) const {
    auto seal = blood.get(uid);
    if (!seal) return 0;
    Value row = seal->getConfig();
    Value costs = JsonManager::cell(row, "evolutionCost");
    std::int64_t spent = 0;
    // Adds up the costs of the levels reached, stopping where the table ends. Half of them comes
    // back, rounded down: at level 2 with costs of 100 and 201 and a price of 50, the sum is 50 +
    // 301 / 2 = 200.
    for (int level = 1; level <= seal->blv && level <= static_cast<int>(costs.size()); ++level) {
        spent += costs.entry(level).integer();
    }
    return row["sellingPrice"].integer() + spent / 2;
}

std::optional<Color> BloodModeData::getColorByRare(int rarity) const {
    if (rarity < commonestSeal || rarity > rarestSeal) return std::nullopt;
    // Shifts the scale so that the commonest seal has colour 1.
    return LuaUtil::getColorByBasic(rarity - commonestSeal + 1);
}

int BloodModeData::getBloodLv(int position) const {
    int strength = 0;
    for (auto [place, uid] : bloodBattle[position]) {
        if (auto seal = blood.get(uid)) strength += sealStrength(seal->getConfig());
    }
    return strength;
}

bool BloodModeData::isNeedBloodLv() const {
    constexpr int neededStrength = 50;
    for (int position = 1; position <= Team::positions; ++position) {
        // One position below 50 is enough for false, however strong the others are: the strengths
        // are not added together.
        if (getBloodLv(position) < neededStrength) return false;
    }
    return true;
}

bool BloodModeData::showsBadge() const {
    return isFeatureOpen(Unlock::seals) && freeSummon;
}
