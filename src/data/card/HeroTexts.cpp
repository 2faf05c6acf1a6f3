#include "src/data/card/HeroTexts.h"

#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/data/Columns.h"

std::string heroTitle(const Value& card, int evolution, int level) {
    std::string name = JsonManager::getJsonById("card", card)[LuaUtil::languageColumn("name_")].text();
    return (level > 0 ? "Lv." + std::to_string(level) + " " : "") + name + LuaUtil::tupoAddText(evolution);
}

bool isPassiveSkill(const Value& skill) {
    return skill.text().size() > 7;
}

Value skillRow(const Value& skill) {
    return JsonManager::getJsonById(isPassiveSkill(skill) ? "skillPassive" : "skill", skill);
}

std::string skillName(const Value& skill) {
    return skillRow(skill)[LuaUtil::languageColumn("name_")].text();
}

std::string skillDescription(const Value& skill, int level) {
    Value row = skillRow(skill);
    std::string text = row[LuaUtil::languageColumn("info_")].text();
    if (isPassiveSkill(skill)) return LuaUtil::getInfoPassiveByCsv(text, level);
    return LuaUtil::getInfoStringByCsv(text, 1, row["upDamagePer"].number() * level);
}

std::vector<std::int64_t> skillsInSlot(const Value& skinRow, int slot) {
    Value cell = skinRow[column("skill", slot)];
    if (slot == 1 && !skinRow["skill1Random"].isZero()) cell = skinRow["skill1Random"];
    std::vector<std::int64_t> skills;
    for (const std::string& id : CsvStrSplit(cell.text(), ",")) {
        if (std::int64_t skill = Value(id).integer(); skill > 0) skills.push_back(skill);
    }
    return skills;
}
