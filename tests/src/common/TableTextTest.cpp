/*
 * Checks two ways of filling texts: placeholders in the style of printf, and references to table
 * cells between dollar signs. The second way can raise numbers by a level before they are
 * inserted. Values that are missing leave an empty place.
 */
#include "src/common/TableText.h"

#include <gtest/gtest.h>

#include "src/common/JsonManager.h"

TEST(TableText, TextsAreFilledWithoutEverTouchingAFormatCall) {
    struct {
        const char* text;
        std::vector<Value> values;
        const char* filled;
    } cases[] = {{"%s has %d", {"Ann", 7}, "Ann has 7"},
                 {"100%% %s", {"%s"}, "100% %s"},
                 {"5% off, %n %5d %", {1}, "5% off, %n %5d %"},
                 {"%s and %s", {0.1}, "0.1 and "},
                 {"", {1}, ""}};
    for (const auto& c : cases) EXPECT_EQ(LuaUtil::fillText(c.text, c.values), c.filled) << c.text;
}

TEST(TableText, DescriptionsTakeTheirNumbersFromTables) {
    JsonManager::setTable("skill", Table::parse(R"([{"id": 7, "damage": 150, "name": "Fire"}])"));
    JsonManager::setTable("skillPassive",
                          Table::parse(R"([{"id": 1, "attributeValue1": 5, "upAttributeValue1": 0.5,
        "triggerConditionValue1": "20", "upTriggerConditionValue1": 1, "other": "x"}])"));
    JsonManager::setTable("buff", Table::parse(R"([{"id": 7, "value": 10, "up": 2}])"));
    constexpr char skill[] = "$skill&&7&&name$ deals $skill&&7&&damage$%$skill&&8&&damage$";
    EXPECT_EQ(LuaUtil::getInfoStringByCsv(skill), "Fire deals 150%");
    // The name stays as it is because it is no number, while the damage comes out 1.5 higher. Row
    // 8 does not exist and adds nothing.
    EXPECT_EQ(LuaUtil::getInfoStringByCsv(skill, 3, 1.5), "Fire deals 151.5%");
    // Growth per level comes from the matching up column: 5 + 3 * 0.5 = 6.5 and 20 + 3 * 1 = 23.
    // The reference that starts with any takes row 7 of buff, 10 + 3 * 2 = 16, and finds no row 9.
    EXPECT_EQ(LuaUtil::getInfoPassiveByCsv("+$skillPassive&&1&&attributeValue1$, at $skillPassive&&1&&"
                                           "triggerConditionValue1$$skillPassive&&1&&other$, $any&&7&&value$ "
                                           "$any&&9&&value$",
                                           3),
              "+6.5, at 23x, 16 ");
}
