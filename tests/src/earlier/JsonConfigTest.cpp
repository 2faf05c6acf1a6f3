/*
 * Loads config files and checks both the decoded content and the digest check, which reports a
 * differing file but still reads it. The fixture swaps the global digest table for a test one and
 * searches an empty scratch folder before the tests' own, so a file written to scratch takes the
 * place of the one kept there.
 */
#include "src/earlier/start/JsonConfig.h"

#include <gtest/gtest.h>

#include "SourceRoot.h"
#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "src/earlier/start/ConfigDigests.h"
#include "tests/support/ScratchFolder.h"

using namespace earlier;

namespace {

struct JsonConfigTest : testing::Test {
    JsonConfigTest() {
        files = {};
        files.addFirst(SIXFOLD_ROOT "/tests/src/earlier");
        files.addFirst(scratch.path());
        confgMd5 = {{
#include "TestDigests.inc"
        }};
    }
    ~JsonConfigTest() override {
        files = {};
        confgMd5 = shipped;
    }

    // Copied before the constructor's body replaces the global table, so that the destructor can
    // put it back.
    const ConfigDigests shipped = confgMd5;
    ScratchFolder scratch;
    CapturedLog log;
};

}  // namespace

TEST_F(JsonConfigTest, filesOfTheBuildAreReadWithoutAWord) {
    EXPECT_EQ(loadJsonFromFile("config/pet.json").size(), 4u);
    EXPECT_TRUE(log.lines().empty());
    EXPECT_FALSE(confgMd5.isModify);
}

TEST_F(JsonConfigTest, otherFilesAreReadAndReported) {
    scratch.write("config/pet.json", "[]");
    EXPECT_TRUE(loadJsonFromFile("config/pet.json").isList());
    EXPECT_TRUE(confgMd5.isModify);
    const std::string sum = "d751713988987e9331980363e24189ce";
    ASSERT_EQ(log.lines().size(), 1u);
    // The line gives the name, the expected digest and the one found. For a name that is not
    // listed, nil stands in the expected place.
    EXPECT_EQ(log.lines()[0], "error " + std::string(72, '+') + "\tconfig/pet.json\t" +
                                  confgMd5.files["config/pet.json"] + "\t" + sum);

    // The name counts as it is written, not the file that it leads to.
    loadJsonFromFile("res/config/pet.json");
    ASSERT_EQ(log.lines().size(), 2u);
    EXPECT_TRUE(log.lines()[1].ends_with("\tres/config/pet.json\tnil\t" + sum));
}

TEST_F(JsonConfigTest, rowsAreFoundByTheirNumber) {
    JsonConfig pets = loadJsonConfig("config/pet.json");
    EXPECT_EQ(pets.findById(10001)["name"].text(), "小火");
    EXPECT_EQ(pets.findById(10002)["name"].text(), "new");
    EXPECT_TRUE(pets.findById(3).isAbsent());

    // The second argument names the field that numbers the rows: the same row is 1 by LV and 7 by
    // the default id.
    scratch.write("config/exp.json", R"([{"id": 7, "LV": 1, "exp": 30}])");
    EXPECT_EQ(loadJsonConfig("config/exp.json", "LV").findById(1)["exp"].integer(), 30);
    EXPECT_EQ(loadJsonConfig("config/exp.json").findById(7)["exp"].integer(), 30);
}

TEST_F(JsonConfigTest, whatHasNoRowsStaysAsItIs) {
    // Rows without an id, an object that is no list, an empty list and no text at all. The 5
    // inside the object must not pass for a row.
    for (const char* text : {R"([{"name":"a"},{"name":"b"}])", R"({"id":5})", "[]", ""}) {
        scratch.write("config/odd.json", text);
        JsonConfig odd = loadJsonConfig("config/odd.json");
        EXPECT_EQ(odd.decoded, Value::parse(text));
        EXPECT_TRUE(odd.rows.empty()) << text;
        EXPECT_TRUE(odd.findById(5).isAbsent());
    }
    EXPECT_TRUE(loadJsonConfig("config/missing.json").decoded.isAbsent());
}
