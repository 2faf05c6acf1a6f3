/*
 * Fills a hero from its record and computes the figures and growth hints that screens show.
 * Attributes start from the card's table row, take in the growth step reached and, for a hero in
 * the formation, the team bonus. Where the hero stands is not stored here but looked up in the
 * card and fate models, by card for some questions and by unique id for others. The growth hints
 * combine the stored levels with the tables and with what HeroGrowth reports.
 */
#include "src/data/card/DOCardObject.h"

#include <algorithm>
#include <cmath>

#include "src/common/Lookup.h"
#include "src/data/Columns.h"
#include "src/data/OpenFeatures.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/EnhanceModeData.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/card/TeamBonus.h"
#include "src/enum/Unlock.h"

void DOCardObject::updateCardData(const Value& record) {
    // The ids, level, evolution and experience keep their old values when the record lacks them.
    // The skin, skill levels and unique skill below have no such fallback.
    roleCardId = record["uniqid"].integer(roleCardId);
    cardId = record["card_Id"].integer(cardId);
    lv = toInt(record["cardLv"], lv);
    evoLv = toInt(record["cardTupo"], evoLv);
    exp = record["cardExp"].integer(exp);
    skin = record["skin"].integer();
    // The default comes from the card's row, so the card id has to be set before this step.
    if (skin == 0) skin = getCSV()["skinDefault"].integer();
    Value equips = record["cardEquip"];
    cardEquipList = equips.isText() ? equips.text() : equips.toJson();
    skillLv1 = toInt(record["skillLv1"]);
    skillLv2 = toInt(record["skillLv2"]);
    skillLv3 = toInt(record["skillLv3"]);
    cris = record["cris"].integer();
    clv = toInt(record["clv"]);
}

Value DOCardObject::getCSV() const {
    return JsonManager::getJsonById("card", cardId);
}

int DOCardObject::levelCap(int evolution) const {
    // Entries count from 1 and evolutions from 0: evolution 0 reads entry 1.
    return toInt(JsonManager::cell(getCSV(), "heroEvoLevel").entry(evolution + 1), -1);
}

double DOCardObject::getExpProgress() const {
    double full = JsonManager::getJsonById("level", lv)["cardExp"].number();
    // A level without a positive requirement gives an empty bar, which also avoids a division by
    // zero.
    return full > 0 ? static_cast<double>(exp) / full : 0;
}

// The stand-in server reckons the same growth in strengthOf (server/Player.cpp).
double DOCardObject::scaled(std::string_view attribute, int evolutionShift) const {
    Value row = getCSV();
    // An unevolved hero has no entry of its own.
    double multiplier = JsonManager::cell(row, "evoChange").entry(evoLv + evolutionShift).number(1);
    double base = row[attribute].number() * multiplier * lv;
    // The growth step is a percentage of the base, and its share is rounded down. A table value of
    // 10, multiplier 1.5 and level 20 give a base of 300; a step of 2.5 adds floor(7.5) = 7, so
    // 307.
    double value = base + std::floor(base * (HeroGrowth::reachedStep(*this)[attribute].number() / 100));
    return isInBattleSelf() ? addTeamBonus(value, attribute, *this, base) : value;
}

double DOCardObject::flat(std::string_view attribute) const {
    // Unlike in scaled, the growth step is added as it stands, not as a percentage, and the level
    // plays no part.
    double value = getCSV()[attribute].number() + HeroGrowth::reachedStep(*this)[attribute].number();
    return isInBattleSelf() ? addTeamBonus(value, attribute, *this) : value;
}

double DOCardObject::getPowerPoint(int evolutionShift) const {
    return getHp(evolutionShift) + getAtk1(evolutionShift) + getAtk2(evolutionShift);
}

std::optional<double> DOCardObject::getFightPoint() const {
    // A card outside the team gives position 0. The points have entries from 1 to 6 only, so the
    // search then finds none.
    auto power = cardModeData.points.find(isInBattlePos());
    if (power == cardModeData.points.end()) return std::nullopt;
    return power->second;
}

int DOCardObject::isInBattlePos() const {
    return cardModeData.positionOf(cardId);
}

int DOCardObject::isInAssist() const {
    for (auto [slot, uid] : roleFateModeData.fataAssiset) {
        // An assist slot may name an id that the collection does not hold; such a slot is passed
        // over.
        auto other = cardModeData.roleCardList.get(uid);
        if (other && other->cardId == cardId) return slot;
    }
    return 0;
}

bool DOCardObject::isInAssistSelf() const {
    const auto& slots = roleFateModeData.fataAssiset;
    // Goes by the unique id, so a second copy of an assisting hero is not counted as placed
    // itself.
    return std::any_of(slots.begin(), slots.end(),
                       [this](const auto& slot) { return slot.second == roleCardId; });
}

int DOCardObject::getArrPos() const {
    // Empty positions hold 0, as does a hero without a record.
    return roleCardId == 0 ? -1 : cardModeData.cardBattleAry.indexOf(roleCardId);
}

std::int64_t DOCardObject::getSkinIdByLv(int evolution) const {
    Value row = getCSV();
    // The worn skin is the answer unless a skin of the card belongs to this very evolution. Skins
    // with evoNum 0 belong to none, and if several match, the last one listed wins.
    std::int64_t result = skin;
    for (const Value& id : JsonManager::cell(row, "skin")) {
        std::int64_t brought = JsonManager::getJsonById("skin", id)["evoNum"].integer();
        if (brought != 0 && brought == evolution) result = id.integer();
    }
    return result;
}

Array<std::int64_t> DOCardObject::getAllSkin() const {
    Value row = getCSV();
    Array<std::int64_t> skins{row["skinDefault"].integer()};
    // The list may begin with the base skin, too.
    for (const Value& skinId : JsonManager::cell(row, "skin")) {
        if (skinId.integer() != skins[0]) skins.push(skinId.integer());
    }
    return skins;
}

int DOCardObject::getUseSkinPos() const {
    return getAllSkin().indexOf(skin);
}

bool DOCardObject::isLvTupo() const {
    int cap = getEvoLevel();
    // A cap of -1 means that the table allows no evolution. With a cap of 40, level 39 stops here,
    // while level 40 goes on to the check of what the step needs.
    if (cap < 0 || lv < cap) return false;
    auto next = HeroGrowth::nextEvolution(*this, true);
    return next && next->isHeld();
}

bool DOCardObject::isSkillLv() const {
    Value look = JsonManager::getJsonById("skin", skin);
    // The skills hang on the worn skin, so without its row there is nothing to train.
    if (!isFeatureOpen(Unlock::skills) || look.isAbsent()) return false;
    for (int slot = 1; slot <= 3; ++slot) {
        // An empty skill slot is only skipped, so the slots after it are still checked.
        if (look[column("skill", slot)].integer() <= 0) continue;
        HeroGrowth::Training training = HeroGrowth::skillTraining(*this, slot);
        // A skill beyond the table of levels hides the ones behind it.
        if (training.row.isAbsent()) return false;
        if (training.isHeld()) return true;
    }
    return false;
}

bool DOCardObject::isCris() const {
    if (!isFeatureOpen(Unlock::uniqueSkill)) return false;
    // Without a unique skill the question is whether a free one exists for this card; with one,
    // whether that skill can be trained.
    if (cris == 0) return HeroGrowth::hasFreeUniqueSkill(cardId);
    return HeroGrowth::uniqueSkillTraining(cris).isHeld();
}

bool DOCardObject::reflisRed() const {
    return isLvTupo() || isSkillLv() || isCris();
}

double DOCardObject::getEnhanceByType(std::string_view attribute) const {
    // Goes by the unique id, so a spare copy of a card in the team gets 0.
    if (!isInBattleSelf()) return 0;
    double sum = 0;
    for (std::string_view type : EnhanceModeData::masteries) {
        sum +=
            EnhanceModeData::getAddAttrByConfig(enhanceModeData.getAddAttrLevel(type, roleCardId), attribute);
    }
    return sum;
}

int DOCardObject::getFateNum() const {
    int active = 0;
    // Reads the fates from the card's row, so copies of a card give the same count.
    for (const Value& fate : JsonManager::cell(getCSV(), "fate"))
        active += roleFateModeData.isFateById(fate.integer());
    return active;
}
