/*
 * Checks that random player names combine a surname and a name from the table within a length
 * limit, and that names with slashes are refused.
 */
#include "src/common/PlayerName.h"

#include <gtest/gtest.h>

#include <set>

#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"

TEST(PlayerName, IsDrawnFromAllPairsThatFit) {
    LuaUtil::language = "cn";
    JsonManager::setTable("randName", Table::parse(R"([{"id": 1, "surname_cn": "李", "name_cn": "小明"},
        {"id": 2, "surname_cn": "欧阳", "name_cn": "风"}, {"id": 3, "surname_cn": "爱新觉罗"}])"));
    std::set<std::string> drawn;
    // Length counts characters, not bytes. With three fitting pairs, 200 draws practically never
    // miss one, while a pair such as 欧阳小明 has four characters and must not appear.
    for (int i = 0; i < 200; ++i) drawn.insert(PlayerName::draw(3));
    EXPECT_EQ(drawn, (std::set<std::string>{"李小明", "李风", "欧阳风"}));
    EXPECT_EQ(PlayerName::draw(1), "");
}

TEST(PlayerName, NamesHoldNoSlashes) {
    EXPECT_FALSE(UiUtil::stringHandle("a/b") || UiUtil::stringHandle("a\\b"));
    EXPECT_TRUE(UiUtil::stringHandle("龙之队"));
}
