/*
 * Checks how JsonManager finds and reads the game's tables. Most tests install small tables
 * through setTable, and the last one loads files from a scratch folder to see which faults are
 * reported. Rows are looked up by id, with the language and IS_CHECK deciding which column or
 * table is used. Both of those settings are static, as are the installed tables, so tests restore
 * the settings they change.
 */
#include "src/common/JsonManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "src/common/LuaUtil.h"
#include "tests/support/ScratchFolder.h"

namespace {

void table(const char* name, const char* rows) {
    JsonManager::setTable(name, Table::parse(rows));
}

}  // namespace

// The tower feature is named at levels 20 and 12 and opens at 20, although the row for 12 comes
// later. A name may be one of several between commas or a bare number. The feature named at level
// 120 answers 0, just like one that no row names.
TEST(JsonManager, FeaturesOpenAtTheHighestLevelThatNamesThem) {
    table("level", R"([{"id": 20, "playingMethod": "tower"}, {"id": 12, "playingMethod": "arena,tower"},
                       {"id": 30, "playingMethod": 7}, {"id": 120, "playingMethod": "late"}])");
    struct {
        const char* feature;
        int level;
    } cases[] = {{"arena", 12}, {"tower", 20}, {"7", 30}, {"late", 0}, {"none", 0}};
    for (const auto& c : cases) EXPECT_EQ(JsonManager::moudel(c.feature), c.level) << c.feature;
}

TEST(JsonManager, TextsFollowTheLanguageAndNeverEndInNothing) {
    table("translation", R"([{"id": 10000, "info_cn": "未开放", "info_en": "Not open yet"},
                             {"id": 5, "info_cn": "%s战力", "info_en": "Power %s"}])");
    EXPECT_EQ(JsonManager::getText(5, {120.5}), "120.5战力");
    LuaUtil::language = "en";
    EXPECT_EQ(JsonManager::getText("5", {12}), "Power 12");
    // An id without a row falls back to the text of row 10000.
    EXPECT_EQ(JsonManager::getText(6), "Not open yet");
    EXPECT_EQ(JsonManager::getText(990001), "") << "the game's table need not have the client's own";
    LuaUtil::language = "tw";
    // Row 5 exists but has no column for this language, so the result is empty and the fallback
    // row is not used.
    EXPECT_EQ(JsonManager::getText(5), "");
    LuaUtil::language = "cn";
}

// With IS_CHECK set, resourceExcelCheck maps a table's id to the table that replaces it. An empty
// idnew means that the table keeps standing for itself.
TEST(JsonManager, ReviewModeSwapsTables) {
    table("resourceExcelCheck", R"([{"id": "stage", "idnew": "stageCheck"}, {"id": "gone", "idnew": "noFile"},
                                    {"id": "same", "idnew": ""}])");
    table("stage", R"([{"id": 1, "name": "normal"}, {"id": 2, "name": "normal"}])");
    table("stageCheck", R"([{"id": 1, "name": "check"}])");
    table("gone", R"([{"id": 1, "name": "normal"}])");
    table("same", R"([{"id": 1, "name": "normal"}])");
    auto name = [](const char* of, int id) { return JsonManager::getJsonById(of, id)["name"].text("none"); };
    EXPECT_EQ(name("stage", 1), "normal");
    LuaUtil::IS_CHECK = true;
    EXPECT_EQ(name("stage", 1), "check");
    // The replacement has no row 2, so a lookup by id falls back to the normal table.
    EXPECT_EQ(name("stage", 2), "normal");
    EXPECT_EQ(name("stage", 3), "none");
    // Here the replacement table does not exist at all, and then the normal row is not used as a
    // fallback.
    EXPECT_EQ(name("gone", 1), "none");
    EXPECT_EQ(name("same", 1), "normal");
    EXPECT_EQ(JsonManager::getJson("stage").size(), 1u);
    // The second argument asks for the table under its own name, so both of its rows are counted
    // although IS_CHECK is set.
    EXPECT_EQ(JsonManager::getJson("stage", true).size(), 2u);
    EXPECT_TRUE(JsonManager::getJson("gone").empty());
    LuaUtil::IS_CHECK = false;
}

TEST(JsonManager, CellsAreDecodedOnceAndFollowTheirTable) {
    table("card", R"([{"id": 1, "steps": "[1.5, 2]", "none": "", "plain": 3}])");
    Value row = JsonManager::getJsonById("card", 1);
    // The cell is text that holds JSON and is decoded on reading. Entries count from 1, so entry 2
    // of [1.5, 2] is 2.
    EXPECT_EQ(JsonManager::cell(row, "steps").entry(2).integer(), 2);
    EXPECT_EQ(JsonManager::cell(row, "plain").integer(), 3);
    EXPECT_TRUE(JsonManager::cell(row, "none").isAbsent());
    EXPECT_TRUE(JsonManager::cell(row, "missing").isAbsent());
    // Replacing the table must also discard what was decoded from its old cells, or the next line
    // would still read 2.
    table("card", R"([{"id": 1, "steps": "[7, 8]"}])");
    EXPECT_EQ(JsonManager::cell(JsonManager::getJsonById("card", 1), "steps").entry(2).integer(), 8);
}

TEST(JsonManager, WhatIsWrongWithATableIsToldOnceWithItsPlace) {
    ScratchFolder package;
    package.write("res/DBConfig/comma.json", "[{\"id\": 1},\n {\"id\": 2},,\n]");
    package.write("res/DBConfig/map.json", "{}");
    package.write("res/DBConfig/cell.json", R"([{"id": 7, "steps": "[1, 2"}])");
    package.write("res/DBConfig/misspelt.json", R"([{"iD": 7}])");
    // Folders from earlier tests are dropped, so that the scratch folder is the one place where
    // tables can be found.
    files = {};
    files.addFirst(package.path());
    CapturedLog log;
    // The second round repeats the same failing reads and must add no line to the log.
    for (int times = 0; times < 2; ++times) {
        for (const char* name : {"comma", "map", "absent"}) EXPECT_FALSE(JsonManager::loadJson(name));
        EXPECT_TRUE(JsonManager::cell(JsonManager::getJsonById("cell", 7), "steps").isAbsent());
        EXPECT_TRUE(JsonManager::getJson("misspelt").empty());
    }
    files = {};
    const std::string folder = package.path() + "/res/DBConfig/";
    // ElementsAre fixes the number and the order of the lines. A missing file is named by its
    // relative path, as it lies in no folder. The broken cell does not stop its table from
    // loading, so it is reported by row and column.
    EXPECT_THAT(log.lines(), testing::ElementsAre(
                                 "No table from " + folder + "comma.json: syntax error in line 2",
                                 "No table from " + folder + "map.json: it holds no list of rows",
                                 "No table from res/DBConfig/absent.json: there is no such file",
                                 "Table cell, row 7, column steps holds no JSON: incomplete JSON in line 1",
                                 "No table from " + folder + "misspelt.json: no row has an \"id\""));
}
