/*
 * Tests the guide at its edges: when a script starts, which tap it accepts, what it sends, and how
 * it goes on when a request fails, a reply is lost or a screen is gone. beginScript and followTo
 * bring a player to a given step, tapFinger taps the place shown, and follow goes on to the end.
 * townModeData holds the script and the step, and GuideView::inst is set while a guide stands.
 * Trouble comes from orders to the server, from replies held back or lost in the traffic, and from
 * players put just below a level.
 */
#include <span>

#include "Pupil.h"
#include "server/Player.h"
#include "src/app/views/Battle/BattleTalkNode.h"
#include "src/app/views/Guide/GuideView.h"
#include "src/app/views/MainTown/LevelUpView.h"
#include "src/common/ClientHooks.h"
#include "src/common/LuaUtil.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/data/shop/FirstPayModeData.h"

class BagView;
class FBChooseNode;
class FBView;
class FirstPayView;

using enum GuideScript;
using testing::ElementsAre;

namespace {

struct Guide : testing::Test, Pupil {
    Guide() { launch(guided); }
    // SDK and the hooks outlive the fixture, so they are put back here, which happens after a
    // failed test as well.
    ~Guide() override {
        SDK = sdk;
        hooks.runJavaFunction = runJavaFunction;
    }

    // Both copies are taken before the constructor's body launches the client.
    std::string sdk = SDK;
    decltype(hooks.runJavaFunction) runJavaFunction = hooks.runJavaFunction;
};

}  // namespace

TEST_F(Guide, startsAScriptByLevelCursorAndSecondDay) {
    signIn("veteran");
    EXPECT_FALSE(GuideView::inst);
    // A row sets level, cursor and second day, calls gotoGuide with reached, and names the script
    // that starts and what is left in cursor and second day. At level 15 with cursor 10000, a
    // reached of 15 starts Level15 and a reached of 0 starts nothing. At level 14 with cursor
    // 1000, Level14 starts either way.
    const struct {
        int level, cursor, reached;
        bool secondDay, carnivalOver;
        std::optional<GuideScript> starts;
        int cursorAfter;
        bool secondDayAfter;
    } cases[] = {
        {10, 1000, 0, false, false, {}, 10000, false},     {14, 100000, 14, false, false, {}, 100000, false},
        {14, 1000, 14, false, false, Level14, 1, false},   {14, 1000, 0, false, false, Level14, 1, false},
        {14, 10000, 14, true, false, {}, 10000, true},     {15, 10000, 15, false, false, Level15, 1, false},
        {15, 100000, 15, false, false, Level15, 1, false}, {15, 10000, 0, false, false, {}, 10000, false},
        {15, 10000, 0, true, false, Level15, 1, true},     {16, 10000, 16, false, false, {}, 10000, false},
        {17, 10000, 17, false, false, Level17, 1, false},  {10, 10000, 0, true, false, SecondDay, 1, true},
        {10, 10000, 0, true, true, {}, 10000, false},
    };
    for (const auto& each : cases) {
        // Gives the index of the row, for which each has to be a reference into the array.
        SCOPED_TRACE(&each - cases);
        roleInfoModeData.level = each.level;
        roleInfoModeData.endShopAry.clear();
        // With 1001 among the ended shops the second day starts nothing, as the last row shows.
        if (each.carnivalOver) roleInfoModeData.endShopAry.insert(1001);
        townModeData.nowId = each.cursor;
        townModeData.serverDayGuide = each.secondDay;
        hooks.gotoGuide(each.reached);
        EXPECT_EQ(GuideView::inst ? std::optional(townModeData.guideScript) : std::nullopt, each.starts);
        EXPECT_EQ(townModeData.nowId, each.cursorAfter);
        EXPECT_EQ(townModeData.serverDayGuide, each.secondDayAfter);
        if (!GuideView::inst) continue;
        // Leaves the next row without a guide. The removal also clears the mark of the second day,
        // whichever script has run.
        GuideView::inst->remove();
        EXPECT_FALSE(townModeData.serverDayGuide || townModeData.isGuideOpen);
    }
}

TEST_F(Guide, takesOneTapOnTheArmedHoleAndNoOther) {
    beginScript(Opening);
    tapFinger();
    EXPECT_EQ(display.viewCount(), 0u) << "the finger is still moving";
    awaitFinger();
    press("btn_mainBag");
    // Thirty beside the middle is already outside the hole.
    press(GuideView::inst->holePlace() + Vec2{30, 0});
    // Asking for the guide again while one stands must neither add a second nor move the step.
    hooks.gotoGuide(0);
    hooks.runGuide();
    EXPECT_EQ(display.viewCount(), 0u);
    EXPECT_EQ(findAll<GuideView>().size(), 1u);
    EXPECT_EQ(townModeData.nowId, 1);

    tapFinger();
    until([&] { return find<BattleTalkNode>(); });
    tapFinger();
    EXPECT_FALSE(display.isOpen<FBChooseNode>()) << "the story is being told";

    followTo(3);
    traffic.holdNext("fight");
    tapFinger();
    // The loading cover is taken away so that the second tap gets through to the guide, which has
    // to refuse it by itself while the reply is held.
    display.showMiniLoading(false);
    tapFinger();
    EXPECT_EQ(traffic.count("fight"), 1u);
}

TEST_F(Guide, aStepAfterAClosedViewIsArmedAtOnceAndDoesNotArmTheNext) {
    beginScript(Opening);
    followTo(22);
    tapFinger();
    // The tap at 22 closes a view, 23 passes without a tap, and 24 takes its tap at once.
    ASSERT_EQ(townModeData.nowId, 24);
    ASSERT_TRUE(GuideView::inst->isMoveEnd());
    tapFinger();
    followTo(25);
    // While this reply is held the next step has nothing to stand on; five seconds of waiting must
    // not arm it.
    traffic.holdNext("equipByBattleAry");
    tapFinger();
    pass(5);
    EXPECT_FALSE(GuideView::inst->isMoveEnd());
}

TEST_F(Guide, theOpeningSendsItsRequestsAndTellsTheAnalytics) {
    beginScript(Opening);
    // Leaves out what was sent before the script began.
    const std::size_t before = traffic.all().size();
    std::vector<std::string> events;
    hooks.runJavaFunction = [&](std::string_view, const Value& arguments) {
        // Events that begin with Lv are left out of the comparison.
        if (!arguments.entry(1).view().starts_with("Lv")) events.push_back(arguments.entry(1).text());
    };
    followTo(2);
    EXPECT_THAT(events, testing::IsEmpty()) << "in a build without analytics";
    signInAgain();
    // From here the script runs to its end with analytics on. Nothing was told before, so the list
    // holds the events of this run alone.
    SDK = "qnsdkIOS";
    follow();
    EXPECT_THAT(events, testing::ElementsAreArray({"Tap_Adventure",
                                                   "Choose1_1",
                                                   "Battle1_1",
                                                   "CompleteBattle1_1",
                                                   "Tap_Adventure2",
                                                   "Claim_star_chest1_1",
                                                   "Click_Lineup",
                                                   "Click_Pritice",
                                                   "Upgrade_5",
                                                   "Tap_Adventure2",
                                                   "Choose1_2",
                                                   "Battle1_2",
                                                   "Click_Shop",
                                                   "Click_Recruit",
                                                   "Click_Recruit",
                                                   "FirstDraw",
                                                   "Clike_Diamond Recruit",
                                                   "Click_Lineup2",
                                                   "Array_Dorun_Velkai",
                                                   "Click_+",
                                                   "Equip_Gear",
                                                   "Enhance_5_times",
                                                   "Tap_Adventure3",
                                                   "Choose1_3",
                                                   "Battle1_3",
                                                   "Tap_Adventure4",
                                                   "Tap_Adventure5",
                                                   "Claim_star_chest1_3"}));

    std::vector<std::string> sent;
    for (const auto& exchange : std::span(traffic.all()).subspan(before)) {
        // These two belong to the new sign-in, not to the script. What remains are ten requests.
        if (exchange.command != "Login" && exchange.command != "roleInfo")
            sent.push_back(exchange.command + exchange.json());
    }
    EXPECT_THAT(
        sent,
        ElementsAre(
            R"(fight{"fbid":10000101,"fightType":1})", R"(getbox{"boxNum":"copperBox","chapterid":"100001"})",
            R"(cardLvUp{"card_Id":1,"lvNumber":5})", R"(fight{"fbid":10000102,"fightType":1})",
            R"(getBuySummon{"summonNum":1,"summonType":2})", R"(exchangeCardListAll{"pList":[2,1,0,0,0,0]})",
            R"(equipByBattleAry{"pos":1,"uniqid":1})", R"(equipLvUp{"ct":5,"equipid":"1"})",
            R"(fight{"fbid":10000103,"fightType":1})", R"(getbox{"boxNum":"goldBox","chapterid":"100001"})"));
}

TEST_F(Guide, aLineUpThatHasGrownIsLeftAlone) {
    beginScript(Opening);
    followTo(20);
    // The second hero joins on the server just before the script would put him in. After the
    // sign-in the guide has to notice this and send no exchange, and the draw behind it is not
    // made again.
    onPlayer([](server::Player& player) { player.team = {1, 2}; });
    signInAgain();
    follow();
    EXPECT_EQ(traffic.count("exchangeCardListAll"), 0u);
    EXPECT_EQ(traffic.count("getBuySummon"), 1u);
    EXPECT_EQ(roleInfoModeData.fbid, "10000103");
}

TEST_F(Guide, aScriptOutlastsTheLevelThatItsFightBrings) {
    beginScript(Level15);
    followTo(4);
    // The fight of this step lifts the player to 16, past the level of the script, which still has
    // to be led to its end.
    standJustBelow(16);
    tapFinger();
    waitForScene("BattleScene");
    followTo(6);
    EXPECT_EQ(townModeData.guideScript, Level15);
    follow();
    EXPECT_EQ(townModeData.nowId, TownModeData::guideOver);
}

TEST_F(Guide, theEliteFightCountsAmongThoseOfTheDay) {
    constexpr std::int64_t firstElite = 20000101;
    beginScript(Level15);
    const int left = fbModeData.leftDayNum(firstElite).value();
    follow();
    // Makes sure that the script fought this very stage before its count is compared.
    ASSERT_EQ(Value(roleInfoModeData.jyid).integer(), firstElite);
    EXPECT_EQ(fbModeData.leftDayNum(firstElite), left - 1);
}

TEST_F(Guide, aFightThatBringsLevel14IsShownBeforeItsScript) {
    beginScript(Opening);
    followTo(3);
    standJustBelow(14);
    tapFinger();
    // The battle has to come first; the finger awaited after it belongs to the new script, which
    // has taken the place of the opening.
    waitForScene("BattleScene");
    ASSERT_TRUE(awaitFinger());
    EXPECT_EQ(townModeData.guideScript, Level14);
    EXPECT_EQ(townModeData.nowId, 1);
}

TEST_F(Guide, theArenasFightIsCountedOnceAndGivenBackWhenItKeepsFailing) {
    beginScript(Level14);
    followTo(3);
    const int left = toInt(traffic.last("getFightList").reply["residual_times"]);
    // The fight is counted down before its reply. After each failure the finger returns and the
    // count still stands at one less, not two. The third failure ends the guide and gives the
    // fight back.
    for (int failures = 0; failures < 3; ++failures) {
        ASSERT_TRUE(awaitFinger());
        EXPECT_EQ(arenaModeData.fightCt, left - 1);
        EXPECT_EQ(arenaModeData.fightMaxCt, 1) << "the first reward's badge needs it";
        server.tell("nonsense fight");
        tapFinger();
    }
    EXPECT_FALSE(GuideView::inst);
    EXPECT_EQ(arenaModeData.fightCt, left);
    EXPECT_EQ(arenaModeData.fightMaxCt, 0);
    EXPECT_EQ(townModeData.nowId, TownModeData::guideOver);
}

TEST_F(Guide, aDrawThatFailsLateIsOfferedAgain) {
    beginScript(Opening);
    followTo(18);
    server.tell("drop getBuySummon");
    // Holding the failure back leaves a second in which the draw is under way and the guide hides.
    // Once it is released the same step is offered again.
    traffic.holdNext("getBuySummon");
    tapFinger();
    pass(1);
    EXPECT_FALSE(GuideView::inst->visible());
    traffic.release();
    followTo(18);
    followTo(20);
    EXPECT_EQ(cardModeData.roleCardList.size(), 2u);
}

TEST_F(Guide, aDrawWhoseReplyIsLostIsNotPaidForAgain) {
    beginScript(Opening);
    followTo(18);
    const std::int64_t diamonds = roleInfoModeData.diamond;
    // The server carries the draw out and the reply alone is lost, so a second request would draw
    // twice. One request and two heroes at the end show that it was found out instead.
    traffic.loseNext("getBuySummon");
    tapFinger();
    // Nor while the server cannot be asked what became of it.
    server.tell("drop roleInfo");
    tapFinger();
    followTo(20);
    EXPECT_EQ(traffic.count("getBuySummon"), 1u);
    EXPECT_EQ(roleInfoModeData.diamond, diamonds);
    EXPECT_EQ(cardModeData.roleCardList.size(), 2u);
}

TEST_F(Guide, aFightWhoseReplyIsLostKeepsItsLevelAndTheRestOfItsScript) {
    beginScript(Level15);
    followTo(4);
    standJustBelow(16);
    const std::size_t fights = traffic.count("fight");
    traffic.loseNext("fight");
    tapFinger();
    // This tap finds out what became of the fight and does not start another. The level it brought
    // is shown once.
    tapFinger();
    pass(0.5);
    EXPECT_EQ(findAll<LevelUpView>().size(), 1u);
    followTo(6);
    EXPECT_EQ(traffic.count("fight"), fights + 1);
}

TEST_F(Guide, goesOnWhenTheDrawsResultIsLeftByTheFootBar) {
    beginScript(Opening);
    followTo(18);
    tapFinger();
    pass(1);
    ASSERT_EQ(townModeData.nowId, 19);
    // The result is left without its own button. Step 19 must notice that it is gone and pass on
    // to 20.
    display.closeAll();
    pass(0.5);
    EXPECT_EQ(townModeData.nowId, 20);
}

TEST_F(Guide, aLevelFromASweepLeadsThroughItsScriptFromUnderTheResults) {
    // The taps are those of the whole script, so a lesson that began late or broke off would count
    // fewer.
    for (auto [level, taps] : {std::pair{14, 6}, {15, 5}, {17, 3}}) {
        SCOPED_TRACE(level);
        signIn("sweeper" + std::to_string(level));
        // Finishes the script that a new account starts with, so that the taps counted below
        // belong to the level's own.
        follow();
        standJustBelow(level);
        signInAgain();
        display.pushView<FBView>();
        display.pushView<FBChooseNode>({{"fbid", 10000101}});
        press(Text::sweep);
        closePopUps();
        int tapped = 0;
        follow([&] { ++tapped; });
        EXPECT_EQ(tapped, taps);
    }
}

TEST_F(Guide, noLessonIsLostToASweepThatPassesItsLevel) {
    signIn("sweeper");
    follow();
    standJustBelow(13);
    signInAgain();
    // The gift lifts the player from just below 13 to 15 in one go, so level 14 is passed without
    // a stop.
    server.tell("give sweeper item 1010000 800");
    ask("getMailData");
    ASSERT_EQ(roleInfoModeData.level, 15);
    std::vector<GuideScript> lessons;
    follow([&] {
        // The call comes once for each tap; a script is noted when it differs from the one before.
        if (lessons.empty() || lessons.back() != townModeData.guideScript)
            lessons.push_back(townModeData.guideScript);
    });
    EXPECT_THAT(lessons, ElementsAre(Level14, Level15));
}

TEST_F(Guide, endsWhenAControlOrAScreenIsMissing) {
    // For 1 the step is tapped and its screen then closed, so the next control is missing. For 2
    // the screen is closed first and the step tapped without it. Either way the guide ends and the
    // bag opens as usual. Each round has an account of its own, so the script starts from its
    // beginning.
    for (int lastSound : {1, 2}) {
        beginScript(Level15, "pupil" + std::to_string(lastSound));
        followTo(lastSound);
        if (lastSound == 1) tapFinger();
        display.closeAll();
        if (lastSound == 2) tapFinger();
        EXPECT_FALSE(awaitFinger());
        press("btn_mainBag");
        EXPECT_TRUE(display.isOpen<BagView>());
    }
}

TEST_F(Guide, holdsTheOfferForAFirstPaymentBack) {
    beginScript(Level17);
    // With both marks set the offer is due, and it is looked for at each step. After the script,
    // the next view that opens brings it.
    firstPayModeData.isFailWin = true;
    townModeData.isFirstShow = true;
    follow([] { EXPECT_FALSE(display.isOpen<FirstPayView>()); });
    display.pushView<BagView>();
    EXPECT_TRUE(display.isOpen<FirstPayView>());
}
