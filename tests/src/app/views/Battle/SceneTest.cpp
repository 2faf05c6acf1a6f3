/*
 * Follows a battle from loading, through an optional story, to the fight, its skip button and the
 * way out to the town. The fixture adds a stage with a story of two lines. Some taps count only
 * after a short delay, so the tests let time pass between them and also check that an early tap
 * does not do its work.
 */
#include "BattleHarness.h"
#include "engine/data/Scheduler.h"
#include "src/app/views/Battle/BattleLoading.h"
#include "src/app/views/Battle/BattleTalkNode.h"
#include "src/common/Lookup.h"
#include "src/common/LuaUtil.h"
#include "src/display/Display.h"
#include "src/display/SceneManager.h"
#include "src/enum/ClintEnum.h"

using namespace Reports;
using testing::SizeIs;

namespace {

struct BattleSceneTest : BattleHarness {
    BattleSceneTest() {
        addRow("story", {{"id", 1}, {"nextId", 2}, {"side", "left"}, {"info_en", "One"}});
        // The next line, 3, has no row, and that is what ends the story.
        addRow("story", {{"id", 2}, {"nextId", 3}, {"skinId", 5}, {"info_en", "Two"}});
        addRow("pveStage", {{"id", 7}, {"mapid", "map3"}, {"storyStart", 1}});
    }

    void openStory() {
        open(report({Turn{}}, {{"fightType", ClintEnum::fightNormal}, {"fbid", "7"}}));
        secondsUntil([&] { return findText("One"); });
    }

    const std::vector<Value> longFight = std::vector<Value>(20, Turn{.round = 7});
};

}  // namespace

TEST_F(BattleSceneTest, loadsAndThenLetsThePlayerSkipOnce) {
    open(report(longFight));
    EXPECT_NEAR(secondsUntil([&] { return !find<BattleLoading>(); }), 2.31, 0.03);
    EXPECT_FALSE(findName("battle_skip"));
    untilAction(1);
    EXPECT_TRUE(findText("Round 7/30"));
    tap("battle_skip");
    EXPECT_FALSE(ended()) << "too early";
    pass(0.7);
    const Vec2 skip = middle(*findName("battle_skip"));
    tap(skip);
    // The round must stand still from here on, or the fight would play on behind its result and
    // could bring a second one.
    const std::size_t begun = view().currentRound();
    pass(4);
    EXPECT_EQ(view().currentRound(), begun);
    EXPECT_THAT(findAll<BattelResultNode>(), SizeIs(1));

    touchDown({100, 100}, 0);
    touchUp({300, 600}, 0);
    step();
    EXPECT_TRUE(runs("MainTownScene"));
    EXPECT_EQ(towns, 1);
}

TEST_F(BattleSceneTest, twoChannelsMaySkipAtOnce) {
    // The usual name is back before the tap, so leave to skip at once is settled while the battle
    // begins.
    const std::string usual = std::exchange(SDK, "wzSdkIOS");
    begin(report(longFight));
    SDK = usual;
    tap("battle_skip");
    EXPECT_TRUE(ended());
}

TEST_F(BattleSceneTest, offersNoSkipInWhatIsNewToThePlayer) {
    // For type 4 a missing `isFirst` counts as the first time, so the skip needs an explicit
    // false. Type 3 does without the field but needs a win, and type 7 offers the skip even the
    // first time.
    const struct {
        int type;
        Record fields;
        bool offered;
    } cases[] = {
        {101, {}, false},
        {1, {{"isFirst", true}}, false},
        {2, {}, true},
        {3, {{"isWin", false}}, false},
        {3, {}, true},
        {4, {}, false},
        {6, {{"isFirst", true}}, false},
        {4, {{"isFirst", false}}, true},
        {7, {{"isFirst", true}}, true},
    };
    for (auto [type, fields, offered] : cases) {
        begin(report(longFight, fields.set("fightType", type)));
        EXPECT_EQ(findName("battle_skip") != nullptr, offered) << Value(fields).toJson();
    }
}

TEST_F(BattleSceneTest, keepsTheSpeedStepForTheNextBattleButNotForTheTown) {
    begin(report(longFight));
    EXPECT_EQ(timeScale(), 1.4);
    // The steps run 1.4, 1.6, 2.1 and back to 1.4. The town sets the time scale to 1 but the step
    // is kept, so the next battle starts at 2.1.
    tap("battle_x1");
    EXPECT_EQ(timeScale(), 1.6);
    tap("battle_x2");
    g_sceneManager.changeScene("MainTownScene");
    step();
    EXPECT_EQ(timeScale(), 1);
    begin(report(longFight));
    EXPECT_EQ(timeScale(), 2.1);
    tap("battle_x5");
    EXPECT_EQ(timeScale(), 1.4);
}

TEST_F(BattleSceneTest, leadsOnFromAReportThatCannotBeRead) {
    for (const Value& bad :
         {Value(), Value("text"), report({}, {{"mH", Value::list({1})}}), report({}, {{"runList", 0}})}) {
        open(bad);
        EXPECT_TRUE(findText(text(Text::dataError)));
        secondsUntil([] { return runs("MainTownScene"); });
    }
    // Entered straight from the login, without `open`, the battle scene must lead to the screen
    // with `create` instead of the town.
    g_sceneManager.changeScene("LoginScene");
    g_sceneManager.changeScene("BattleScene");
    secondsUntil([&] { return findName("create"); });
}

TEST_F(BattleSceneTest, playsAFightOfAnUnknownTypeOrStageOnAnEmptyField) {
    for (int type : {1, 14}) {
        finish(report({Turn{}}, {{"fightType", type}, {"fbid", 99}}));
        EXPECT_THAT(pictures(view(), "map"), testing::IsEmpty());
    }
}

TEST_F(BattleSceneTest, tellsTheStoryLineByLine) {
    openStory();
    EXPECT_FALSE(find<GameFightCard>());
    tap(Vec2{320, 100});
    EXPECT_TRUE(findText("One")) << "it was still sliding in";
    pass(2);
    tap(Vec2{320, 100});
    // A wait left over from the first line would cut the second one short, and a second line that
    // never came would give 0.
    EXPECT_NEAR(secondsUntil([&] { return !findText("Two"); }), 3, 0.1)
        << "the first line's wait has ended with it";
    EXPECT_FALSE(find<BattleTalkNode>()) << "the third line has no row";
    secondsUntil([&] { return ended(); });
}

TEST_F(BattleSceneTest, beginsOnceWhenOneTapEndsAndSkipsTheStory) {
    openStory();
    pass(0.3);
    tap("talk_skip");
    EXPECT_TRUE(findText("Two")) << "the button is locked at first, but the story hears the tap";
    pass(0.3);
    clock.advance(2);
    clock.setWall(0);
    // The tap reaches both the button and the story, whose last line it ends. If each of them
    // began the fight, the picture would be there twice.
    tap("talk_skip");
    EXPECT_THAT(pictures(view(), "zhandoukaishi"), SizeIs(1));
    EXPECT_FALSE(findName("talk_skip"));
}

TEST_F(BattleSceneTest, aStoryCallsItsHandlerOnceUnlessItIsCutShort) {
    int calls = 0;
    const auto tell = [&](int story) {
        return runningScene()->addChild(
            display.makeView<BattleTalkNode>({{"talkId", story}, {"callFun", [&] { ++calls; }}}));
    };
    // Removal must stop the waiting lines as well, or the handler would still be called later.
    tell(1)->remove();
    pass(7);
    EXPECT_EQ(calls, 0);
    tell(1);
    pass(10);
    EXPECT_EQ(calls, 1);
    // There is no row for this line, so the handler runs at once, before any time passes.
    tell(3);
    EXPECT_EQ(calls, 2);
}
