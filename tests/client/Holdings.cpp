#include "tests/client/Holdings.h"

#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"

namespace {

template <class Map, class Describe>
Value each(const Map& things, Describe describe) {
    Record all;
    for (const auto& [id, thing] : things) all.set(std::to_string(id), describe(thing));
    return all;
}

// An entry of 0 and none mean the same.
template <class Map>
Value numbers(const Map& map) {
    return each(map, [](auto number) { return number == 0 ? Value() : Value(number); });
}

template <class Range>
Value listOf(const Range& range) {
    return Value::list(std::vector<Value>(range.begin(), range.end()));
}

Value role() {
    const RoleInfoModeData& role = roleInfoModeData;
    return Record{{"name", role.roleName},       {"level", role.level},     {"exp", role.exp},
                  {"gold", role.gold},           {"diamond", role.diamond}, {"energy", role.energy},
                  {"power", role.honor},         {"avatar", role.spirit},   {"frame", role.medal},
                  {"stage", role.fbid},          {"eliteStage", role.jyid}, {"vip", vipModeData.vipLv},
                  {"paid", vipModeData.totalPay}};
}

Value hero(const std::shared_ptr<DOCardObject>& hero) {
    return Record{{"card", hero->cardId},
                  {"lv", hero->lv},
                  {"exp", hero->exp},
                  {"evoLv", hero->evoLv},
                  {"skin", hero->skin},
                  {"skills", Value::list({hero->skillLv1, hero->skillLv2, hero->skillLv3})},
                  {"uniqueSkill", hero->cris},
                  {"power", hero->getPowerPoint()}};
}

Value piece(const std::shared_ptr<DOEquipObject>& piece) {
    return Record{{"id", piece->equip_Id},
                  {"lv", piece->equipLv},
                  {"evolution", piece->equipJinjie},
                  {"awakening", piece->wakeLv},
                  {"worn", piece->inCard > 0}};
}

Value seal(const std::shared_ptr<BloodObject>& seal) {
    return Record{
        {"id", seal->blood_Id}, {"lv", seal->blv}, {"position", seal->inCard}, {"slot", seal->inCardPos}};
}

Value positions() {
    Record all;
    for (std::size_t position = 1; position <= 6; ++position) {
        all.set(std::to_string(position),
                Record{{"equipment", listOf(equipModeData.equipBattleAry[position].pos)},
                       {"seals", numbers(bloodModeData.bloodBattle[position])}});
    }
    return all;
}

}  // namespace

Record coreHoldings() {
    return {{"role", role()},
            {"items", numbers(itemModeData.item)},
            {"heroes", each(cardModeData.roleCardList, hero)},
            {"team", listOf(cardModeData.cardBattleAry)},
            {"uniqueSkills", each(cardModeData.criSkillNew, [](int level) { return level; })},
            {"transfigurations", numbers(cardModeData.biansheng)},
            {"equipment", each(equipModeData.equipList, piece)},
            {"seals", each(bloodModeData.blood, seal)},
            {"positions", positions()}};
}

std::vector<std::string> differences(const Value& actual, const Value& expected, const std::string& way) {
    if (!actual.isMap() || !expected.isMap()) {
        if (actual == expected) return {};
        const auto shown = [](const Value& value) { return value.isAbsent() ? "nothing" : value.toJson(); };
        return {way + ": " + shown(actual) + ", not " + shown(expected)};
    }
    std::set<std::string> keys;
    for (const Value& side : {actual, expected}) {
        for (const auto& [key, value] : side.members()) keys.insert(key);
    }
    std::vector<std::string> lines;
    for (const std::string& key : keys) {
        for (std::string& line : differences(actual[key], expected[key], way.empty() ? key : way + "." + key))
            lines.push_back(std::move(line));
    }
    return lines;
}
