/*
 * Plays reports to their end and checks the result that appears: its texts, stars, icons and
 * music, and where the game goes next. `rich` fills in the fields that results read, so a case
 * names just what differs. `finish` must come before `result()`, which follows the found pointer
 * without a check.
 */
#include "BattleHarness.h"
#include "engine/audio/Audio.h"
#include "src/app/views/Battle/BattleDamageNode.h"
#include "src/app/widgets/Icon.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/display/Display.h"

using namespace Reports;
using testing::SizeIs;

namespace {

struct BattleResultTest : BattleHarness {
    // A report that has every field which any result reads.
    static Value rich(int type, const Record& fields = {}) {
        // Some numbers are plain and some are text, such as `gainExp` 11 and `gainGold` "22", so
        // both kinds must be readable. The damage in `mde` sums to 60 + 6 = 66.
        Record all(Value::parse(
            R"({"star":2,"gainExp":11,"gainGold":"22","gainDia":33,"aBadge":44,"oldRank":"10","newRank":"9",
            "respHit":55,"mde":{"1":60,"2":"6"},"ede":[],"aAward":[[0,1010001,7]],"fAward":[[2,60012,1]],
            "nAward":[[0,1010005,5],[0,1010006,6],[0,1010008,8],[0,1010016,16]]})"));
        for (const auto& [name, value] : fields.fields()) all.set(name, value);
        return report({}, all.set("fightType", type));
    }

    // The texts of a node and all below it, in drawing order.
    static std::string texts(const Node& node) {
        // A text comes before those of its children and ends with a bar: "A" above "B" gives
        // "A|B|". Nodes without text leave no trace.
        std::string all = node.shownText().empty() ? "" : node.shownText() + "|";
        for (const auto& child : node.children()) all += texts(*child);
        return all;
    }

    BattelResultNode& result() { return *find<BattelResultNode>(); }
};

const Record lost{{"isWin", false}};

}  // namespace

TEST_F(BattleResultTest, eachTypeOfFightTellsItsOwnAndLeadsBackToItsFeature) {
    // The `nAward` amounts repeat the end of their item ids, so a shown number tells its source:
    // type 7 shows 5 from 1010005 and type 9 shows 16 from 1010016. Type 4 has the three stars of
    // stage row 5, not the report's two. With old rank 8, new rank 9 and no diamonds, the arena
    // leaves out the rank lines, while type 10 shows an old rank of false as 10000.
    const struct {
        int type;
        Record fields;
        std::string texts;
        std::size_t stars, icons;
        std::string feature;
    } cases[] = {
        {1, {}, "11|Gold|22|Lv.999  (5)|Rewards|5|6|8|16|Bonus|7|", 2, 5, R"({"moudle":"fight"})"},
        {2, lost, "0|Gold|0|Lv.999  (5)|Rewards|None this time|", 2, 0,
         R"({"moudle":"fight","moudleData":{"tab":1}})"},
        {3,
         {{"aAward", 0}},
         "11|Gold|22|Lv.999  (5)|Rewards|5|6|8|16|",
         2,
         4,
         R"({"moudle":"fight","moudleData":{"tab":2}})"},
        {4, {{"fbid", 5}}, "0|COIN|6|", 3, 0, R"({"moudle":"challengeTown"})"},
        {5, {}, "0|COIN|44|New rank|10|9|Rank reward|33|", 0, 0, R"({"moudle":"arena"})"},
        {5, {{"gainDia", 0}, {"oldRank", 8}}, "0|COIN|44|", 0, 0, R"({"moudle":"arena"})"},
        {5, lost, "0|COIN|44|", 0, 0, R"({"moudle":"arena"})"},
        {6, {}, "11|Gold|22|Lv.999  (5)|Spoils|5|6|8|16|", 0, 5, R"({"moudle":"warFare"})"},
        {6, lost, "0|Gold|22|Lv.999  (5)|Spoils|None this time|", 0, 0, R"({"moudle":"warFare"})"},
        {7, lost, "0|COIN|5|Damage dealt|55|Bonus|7|", 0, 1, R"({"moudle":"worldBoss"})"},
        {8, {}, "0|", 2, 0, R"({"moudle":"starWar"})"},
        {9, {}, "0|COIN|16|Damage dealt|55|Bonus|7|", 0, 1, R"({"moudle":"worldBossCross"})"},
        {10,
         {{"gainDia", 0}, {"oldRank", false}},
         "0|COIN|44|New rank|10000|9|Rank reward|0|",
         0,
         0,
         R"({"moudle":"arenaCross"})"},
        {11, {}, "0|Damage dealt|55|Clear reward|5|6|8|16|", 2, 4, R"({"moudle":11})"},
        {12, {}, "0|", 2, 0, R"({"moudle":12})"},
        {13, lost, "0|COIN|8|Damage dealt|66|", 0, 0, R"({"moudle":13})"},
        {100, lost, "0|COIN|44|New rank|10|9|Rank reward|33|", 0, 0, "{}"},
        {102, {}, "0|", 2, 0, R"({"moudle":"report"})"},
    };
    addRow("towerStage", {{"id", 5}, {"star", 3}});
    for (int coin : {1010004, 1010005, 1010006, 1010008, 1010016, 1010017})
        addRow("item", {{"id", coin}, {"name_en", "COIN"}});
    roleInfoModeData.level = 999;
    roleInfoModeData.exp = 5;
    for (const auto& each : cases) {
        SCOPED_TRACE("fight type " + std::to_string(each.type));
        finish(rich(each.type, each.fields));
        EXPECT_EQ(texts(result()), each.texts + "Tap to continue|Damage|");
        EXPECT_THAT(pictures(result(), "StarLight"), SizeIs(each.stars));
        EXPECT_THAT(pictures(result(), "StarDark"), SizeIs(each.type <= 3 ? 1 : 0));
        EXPECT_THAT(findAll<Icon>(), SizeIs(each.icons));
        EXPECT_EQ(townModeData.mainMoudle.toJson(), each.feature);
    }
}

TEST_F(BattleResultTest, aStagedBossFightWithoutItsOwnFigureSumsUpTheFighters) {
    // With `respHit` at 0 the figure comes from `mde`, where the same type showed 55 above.
    finish(rich(11, {{"respHit", 0}}));
    EXPECT_THAT(texts(*find<BattelResultNode>()), testing::HasSubstr("Damage dealt|66|"));
}

TEST_F(BattleResultTest, aLostBossFightLooksWonButCountsAsLost) {
    // Type 13 has the picture and music of a win too but, unlike type 7, leaves `isFailWin` false.
    for (const auto& [type, looksWon, countsAsLost] :
         {std::tuple{1, false, true}, {7, true, true}, {13, true, false}}) {
        finish(rich(type, lost));
        EXPECT_EQ(findPicture("battle_endWin") != nullptr, looksWon);
        EXPECT_EQ(playingMusic(), looksWon ? "res/sound/game_win.mp3" : "res/sound/game_lose.mp3");
        EXPECT_EQ(firstPayModeData.isFailWin, countsAsLost);
    }
}

TEST_F(BattleResultTest, aTapOnAnIconLeavesAndOneStageStartsTheSecondDay) {
    // The run with `isFirst` false goes first, so a flag set by the other run cannot reach it.
    for (bool isFirst : {false, true}) {
        finish(rich(1, {{"fbid", "10000203"}, {"isFirst", isFirst}}));
        const std::size_t linesBefore = log.lines().size();
        tap(find<Icon>());
        EXPECT_EQ(log.lines().size(), linesBefore + 1) << "only the change of scene";
        EXPECT_EQ(display.viewCount(), 0u);
        step();
        EXPECT_TRUE(runs("MainTownScene"));
        EXPECT_EQ(townModeData.serverDayGuide, isFirst);
    }
}

TEST_F(BattleResultTest, statisticsShowEachFightersShareUntilATap) {
    finish(rich(5));
    tap("Damage");
    BattleDamageNode& statistics = *find<BattleDamageNode>();
    EXPECT_EQ(texts(statistics), "Enemy|0|0|0|0|0|My team|60|6|0|0|0|");
    const std::vector<Node*> covers = pictures(statistics, "public_expYelloUnder");
    // The enemy's five rows come first, so row 5 is my team's first fighter. His share of 60 in 66
    // puts the cover at about 319, while a row without damage stays at 10.
    const auto yellow = [&](std::size_t row) { return covers.at(row)->worldPoint({}).x - 165; };
    EXPECT_NEAR(yellow(0), 10, 0.01);
    EXPECT_NEAR(yellow(5), 10 + 340.0 * 60 / 66, 0.01);

    drag({100, 100}, {500, 900});
    EXPECT_FALSE(view().allHeroNode().visible());
    // This tap closes the statistics alone: the heroes show again and the fight stays ended.
    tap(find<Icon>());
    step();
    EXPECT_TRUE(view().allHeroNode().visible());
    EXPECT_FALSE(find<BattleDamageNode>());
    EXPECT_TRUE(ended());
    EXPECT_EQ(display.viewCount(), 0u);

    // An empty `ede` list still allows statistics, with zeros for the enemy, but false takes the
    // button away.
    finish(rich(5, {{"ede", false}}));
    EXPECT_FALSE(findText("Damage"));
}
