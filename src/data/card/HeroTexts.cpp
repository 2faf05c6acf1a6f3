/*
 * Builds the display strings and colours for heroes, skills and skins from table rows, keeping no
 * state. The skill functions share skillRow, which chooses the table by the length of the id, so
 * names and descriptions of active and passive skills take the same path.
 */
#include "src/data/card/HeroTexts.h"

#include "src/common/Grades.h"
#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/common/TableText.h"
#include "src/data/Columns.h"
#include "src/enum/text/CardText.h"

std::string heroTitle(const Value& card, int evolution, int level) {
    std::string name = rowName(tableRow("card", card));
    return (level > 0 ? "Lv." + std::to_string(level) + " " : "") + name + LuaUtil::tupoAddText(evolution);
}

std::vector<std::string> heroRoles(const Value& cardRow) {
    return CsvStrSplit(cardRow[LuaUtil::languageColumn("position_")].text(), ",");
}

bool isPassiveSkill(const Value& skill) {
    // The length of the id as text decides: seven characters are still an active skill, eight a
    // passive one.
    return skill.text().size() > 7;
}

Value skillRow(const Value& skill) {
    return tableRow(isPassiveSkill(skill) ? "skillPassive" : "skill", skill);
}

std::string skillName(const Value& skill) {
    return rowName(skillRow(skill));
}

std::string skillDescription(const Value& skill, int level) {
    Value row = skillRow(skill);
    std::string text = rowInfo(row);
    if (isPassiveSkill(skill)) return LuaUtil::getInfoPassiveByCsv(text, level);
    // The growth is multiplied by the stored level, so level 0 adds nothing and a growth of 5 at
    // level 4 adds 20.
    return LuaUtil::getInfoStringByCsv(text, 1, row["upDamagePer"].number() * level);
}

Color skillColor(int level) {
    // Stored level 4 is shown as 5 and already takes grade 2, whereas a unique skill at 4 is still
    // in grade 1.
    return uniqueSkillColor(level + 1);
}

Color uniqueSkillColor(int level) {
    return LuaUtil::getColorByBasic(level / 5 + 1);
}

std::vector<std::int64_t> skillsInSlot(const Value& skinRow, int slot) {
    Value cell = skinRow[column("skill", slot)];
    // A filled "skill1Random" replaces the ordinary first skill instead of adding to it.
    if (slot == 1 && !skinRow["skill1Random"].isZero()) cell = skinRow["skill1Random"];
    std::vector<std::int64_t> skills;
    for (const std::string& id : CsvStrSplit(cell.text(), ",")) {
        // Drops the 0 of an empty slot.
        if (std::int64_t skill = Value(id).integer(); skill > 0) skills.push_back(skill);
    }
    return skills;
}

std::string skinBonusText(std::int64_t skins) {
    double perSkin = tableRow("system", SystemRow::bonusPerSkin)["value2"].number();
    return text(Text::skinBonus, skins, perSkin * static_cast<double>(skins), "%");
}

std::string voiceOf(std::int64_t skin) {
    std::string voice = tableRow("skin", skin)["lines"].text();
    return voice.empty() ? "" : "res/sound/" + voice + ".mp3";
}

std::string stepTitle(const Value& step) {
    return rowName(step) + rowInfo(step);
}
