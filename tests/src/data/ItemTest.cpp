/*
 * Feeds server replies and table rows to a fresh player and checks the bag, the sources and names
 * of items, and the hero skins and frames. In the tests with a case table the rows share one
 * player, so each row builds on what the rows before it left, and reordering them changes the
 * expected values.
 */
#include "PlayerTest.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"

using Items = PlayerTest;

TEST_F(Items, TheBagFollowsTheReplies) {
    setTable("card", R"([{"id": 1001}])");
    setTable(
        "item",
        R"([{"id": 5, "isDebris": 1, "useCount": 30, "awardsCard": 1001}, {"id": 6, "isDebris": 0, "useCount": 1},
                         {"id": 7, "isDebris": 1, "useCount": 0}])");
    listen("itemEvent");
    struct {
        const char *block, *happened;
        int count5;
        bool red;
    } cases[] = {{R"({"x": {"5": 20}})", "itemEvent award:0.5.20", 20, false},
                 {R"({"x": {"6": 9, "7": 9}})", "itemEvent award:0.6.9,0.7.9", 20, false},
                 {R"({"x": {"5": "30"}})", "itemEvent award:0.5.10", 30, true},
                 {R"({"x": {"6": 9}})", "itemEvent", 30, true},
                 {R"({"x": {}}, "roleCard": {"7": {"uniqid": 7, "card_Id": 1001}})",
                  "itemEvent award:1.1001.1", 30, false},
                 {R"({"x": {"5": 2}, "y": {"8": -1}})", "itemEvent", 2, false},
                 {R"({"x": {"5": 0}})", "itemEvent", 0, false},
                 {R"([])", "itemEvent", 0, false}};
    for (const auto& c : cases) {
        // Counts in a reply are totals, not gains: item 5 going from 20 to "30" awards 10, while
        // an unchanged 9 or a fall to 2 awards nothing. An item that a block leaves out keeps its
        // count, and the event is raised before the award is shown.
        EXPECT_EQ(receive(std::string(R"({"roleItem": )") + c.block + "}"), c.happened) << c.block;
        EXPECT_EQ(itemModeData.getItemNumberById(5), c.count5) << c.block;
        // Red needs a debris item that reaches a useCount above zero, and a hero still to be won.
        // Thirty of item 5 switch it on, nine of items 6 or 7 do not, and owning card 1001
        // switches it off at the same count.
        EXPECT_EQ(itemModeData.toCardRed(), c.red) << c.block;
    }
    roleInfoModeData.gold = 40;
    roleInfoModeData.energy = 50;
    EXPECT_EQ(itemModeData.getItemNumberById(1010002), 40);
    EXPECT_EQ(itemModeData.getItemNumberById(1010003), 0) << "energy is not answered from the role";
}

TEST_F(Items, WhereTheyComeFrom) {
    setTable("item", R"([{"id": 1, "name_cn": "木", "barrierSource": "[10, 11]", "otherSource": "[3]"},
                         {"id": 2, "barrierSource": "", "otherSource": [4]}])");
    // Sources may be text or a real list; the barrier ones come first, giving 10, 11, 3.
    EXPECT_EQ(ItemModeData::getItemSoure(1), (Array<Value>{10, 11, 3}));
    EXPECT_EQ(ItemModeData::getItemSoure(2), (Array<Value>{4}));
    EXPECT_EQ(ItemModeData::getItemSoure(3).length(), 0);
    EXPECT_EQ(ItemModeData::getItemNameById(1), "木");
    EXPECT_EQ(ItemModeData::getItemNameById(3), "");
}

TEST_F(Items, SkinsAndFrames) {
    setTable("system", R"([{"id": 34, "value2": 10001}, {"id": 35, "value2": "11600101"}])");
    struct {
        const char* reply;
        int skins;
    } cases[] = {{R"({"mod": "roleInfo"})", 1},
                 {R"({"skin": 11600101})", 1},
                 {R"({"skin": "7"})", 2},
                 {R"({"skin": []})", 2},
                 {R"({"mod": "useItem", "newSkin": 8, "newPhoto": 10002})", 3},
                 {R"({"skin": [7, 8, 9, 11600101]})", 4}};
    for (const auto& c : cases) {
        receive(c.reply);
        // Skins add up without duplicates, starting from the one in system row 35: the last list
        // names four and adds just 9.
        EXPECT_EQ(heroFrameModeData.skinNum(), c.skins) << c.reply;
        EXPECT_EQ(static_cast<int>(heroFrameModeData.allSkin.size()), c.skins) << c.reply;
    }
    EXPECT_TRUE(heroFrameModeData.getIsSkin(9));
    EXPECT_TRUE(heroFrameModeData.isFrameIn(10002));
    EXPECT_TRUE(heroFrameModeData.isFrameIn(10001));
    EXPECT_FALSE(heroFrameModeData.isFrameIn(10003));
    receive(R"({"mod": "roleInfo", "photoFrame": {"frameList": [10003]}})");
    EXPECT_TRUE(heroFrameModeData.isFrameIn(10003));
}
