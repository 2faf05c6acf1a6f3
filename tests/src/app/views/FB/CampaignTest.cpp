/*
 * Checks the campaign: the map of chapters with its normal, elite and activity tabs, the pop-up of
 * a stage, sweeps, star boxes and the limits set by level, day and energy. The tests shape the
 * server's player where needed, then press through the map and compare requests, tips and the
 * place where the map stands. Several hold, change or refuse a reply, because views may close and
 * days may change while a request is under way. The last test asks the server directly and opens
 * no view.
 */
#include "FightsFixture.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/data/ItemModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/GuideRegister.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/FBText.h"

class FBActiveChooseNode;
class FBChooseNode;
class FBSandangNode;
class SearchItemNode;

namespace {

struct CampaignTest : FightsFixture {
    // Goes the way of a link from another feature. Tab 1 is the elite map and 2 the activity
    // stages; 0 is the normal map.
    void openTab(int tab) {
        openFeature(Record{{"moudle", ClintEnum::moudleFight}, {"moudleData", Record{{"tab", tab}}}});
    }
    void openStage(const ViewData& data) { display.pushView<FBChooseNode>(data); }
    int chosenTab() { return static_cast<TabCtrl*>(waitFor(ofClass<TabCtrl>()))->choose(); }
    // Sweeps past the open pop-up, straight through the server, so the day's tries are gone
    // without a press.
    void useUpElite() { ask("saoDang", {{"fbid", 20000101}, {"saodangCt", 10}}); }
};

TEST_F(CampaignTest, aChapterIsFoughtToItsEndAndItsBoxesAreTaken) {
    given([](server::Player& player) {
        // A player without any progress: only the first chapter exists, so there are no arrows to
        // turn the page.
        player.states = {};
        player.normalStage = player.eliteStage = 0;
    });
    press("btn_mainPve");
    EXPECT_FALSE(shows("previous") || shows("next"));
    press("1-2");
    EXPECT_TRUE(shows(Text::clearEarlierStages));
    EXPECT_FALSE(shows(Text::fight));
    press("public_close");
    press("pve_boxClose");
    EXPECT_TRUE(shows(Text::needsMoreStars));
    press("public_close");

    for (const char* stage : {"stage10000101", "stage10000102", "stage10000103"}) {
        // The tutorial's button has to move along to the next stage that can be fought.
        EXPECT_EQ(GuideRegister::btn("guideBtn"), waitFor(stage));
        press(stage);
        EXPECT_FALSE(shows(Text::sweep));
        fightBy(Text::fight);
        // A victory clears the remembered stage; a defeat keeps it, so that the map leads back
        // there.
        EXPECT_EQ(fbModeData.curNormalStageId, 0);
    }
    EXPECT_EQ(traffic.last("fight").json(), R"({"fbid":10000103,"fightType":1})");
    EXPECT_TRUE(shows("stage10000201"));
    EXPECT_FALSE(shows("next"));

    // The third victory has moved the map on to the second chapter, while the boxes belong to the
    // first.
    press("previous");
    for (int box = 0; box < 3; ++box) {
        // Each claimed box turns empty, so the same press finds the next open one.
        press("pve_boxOpen");
        press(Text::claim);
        closePopUps();
    }
    EXPECT_EQ(traffic.last("getbox").json(), R"({"boxNum":"goldBox","chapterid":"100001"})");
    EXPECT_EQ(Target("pve_boxEmpty").all().size(), 3u);
    press("pve_boxEmpty");
    EXPECT_TRUE(shows(Text::claimed));
    press("public_close");

    press("stage10000101");
    press(Text::sweep);
    EXPECT_EQ(traffic.last("saoDang").json(), R"({"fbid":10000101,"saodangCt":1})");
    // No item was asked for, so there is no line about a wanted one, and fifty sweeps at once are
    // not on offer to this player.
    EXPECT_FALSE(shows(Text::wanted) || shows(text(Text::sweepFiftyTimes)));
    press(text(Text::sweepTenTimes));
    // The runs appear one after the other; the tenth needs this long.
    pass(4.5);
    EXPECT_TRUE(shows(text(Text::sweepRun, 10)));
    expectSameAfterFreshLogin(featureHoldings);
}

TEST_F(CampaignTest, afterABattleTheMapStandsWhereItWasLeft) {
    given([](server::Player& player) { player.eliteStage = 20000505; });
    for (auto [tab, stage] : {std::pair(Text::normal, "stage10000909"), {Text::elite, "stage20000505"}}) {
        press("btn_mainPve");
        press(tab);
        press("previous");
        drag({320, 700}, {320, 400});
        // The map has to come to rest before its place is noted.
        pass(2);
        Vec2 place = waitFor(stage)->worldPosition();
        press(stage);
        fightBy(Text::fight);
        // The battle replaces the screen, so the place must have been kept outside the map view.
        EXPECT_NEAR(waitFor(stage)->worldPosition().y, place.y, 1) << stage;

        // The place is used once.
        press(tab);
        EXPECT_TRUE(!shows(stage) || waitFor(stage)->worldPosition().y > place.y + 50) << stage;
        press("btn_mainHome");
    }
    EXPECT_EQ(traffic.last("fight").json(), R"({"fbid":20000505,"fightType":2})");
    expectSameAfterFreshLogin(featureHoldings);
}

TEST_F(CampaignTest, theMapOpensAtTheNextStageAndKeepsItsPlaceForItsOwnChapter) {
    given([](server::Player& player) {
        player.normalStage = 10001008;
        player.eliteStage = 20000504;
    });
    press("btn_mainPve");
    EXPECT_TRUE(shows("nextStage")) << "at the top of a long chapter";

    press("previous");
    // The map is moved off its opening place, so that a rebuild which forgot the place would be
    // noticed.
    drag({320, 700}, {320, 450});
    pass(2);
    const float place = waitFor("stage10000908")->worldPosition().y;
    press("pve_boxOpen");
    press(Text::claim);
    closePopUps();
    EXPECT_NEAR(waitFor("stage10000908")->worldPosition().y, place, 1) << "after a box";

    press("stage10000908");
    // Each new level may bring its own pop-up over the stage's; the map below must keep its place
    // through all of them.
    for (int levels = 0; levels < 2; ++levels) {
        onPlayer([](server::Player& player) { ++player.level; });
        ask("roleInfo");
    }
    closePopUps();
    press("public_close");
    EXPECT_NEAR(waitFor("stage10000908")->worldPosition().y, place, 1) << "after two new levels";
    press(Text::elite);
    EXPECT_TRUE(shows("nextStage")) << "another map has nothing to do with that place";
}

TEST_F(CampaignTest, aLostFightLeadsBackToItsStage) {
    // Without gear and help the fight is lost, which keeps the stage for the way back.
    given(disarm);
    press("btn_mainPve");
    std::int64_t stage = fbModeData.getNextNormalStageId().stage;
    press("stage" + std::to_string(stage));
    fightBy(Text::fight);
    EXPECT_EQ(fbModeData.curNormalStageId, stage);
    EXPECT_TRUE(shows("stage" + std::to_string(stage)));
}

TEST_F(CampaignTest, levelsLockTabsAndChapters) {
    given([](server::Player& player) {
        player.level = 9;
        player.normalStage = 10000305;
    });
    // The elite tab is asked for but locked at level 9, so the normal map opens with a tip. The
    // chapter after 3 is locked as well, as it opens at 10.
    openTab(1);
    EXPECT_TRUE(shows(text(Text::opensAtLevel, 15)));
    EXPECT_TRUE(shows("stage10000305"));
    EXPECT_TRUE(shows(text(Text::nextChapterOpensAt, 10)));
    EXPECT_FALSE(shows("next"));
    expectTip(Text::activityStages, text(Text::opensAtLevel, 22));
    EXPECT_EQ(chosenTab(), 0);
}

TEST_F(CampaignTest, theTutorialGetsTheFirstChapterAndItsControls) {
    townModeData.isGuideOpen = true;
    press("btn_mainPve");
    EXPECT_TRUE(shows("stage10000101"));
    for (const char* key : {"fbBox1", "fbBox2", "fbBox3", "chooseJYBtn"})
        EXPECT_TRUE(GuideRegister::btn(key)) << key;
    // The tutorial can switch to the elite map without a press. The buttons of the normal map's
    // boxes must then be gone from the register, so that no step points to them.
    EXPECT_TRUE(GuideRegister::runAction("changeJYFBType"));
    const auto next = fbModeData.getNextHardStageId();
    EXPECT_EQ(fbModeData.curPageChapterId, next.chapter);
    EXPECT_FALSE(GuideRegister::btn("fbBox1"));
    press(GuideRegister::btn("guideBtn")->worldPosition());
    press(GuideRegister::btn("pveBtn")->worldPosition());
    EXPECT_EQ(traffic.last("fight").fields["fbid"].integer(), next.stage);
}

TEST_F(CampaignTest, anEliteStageCountsItsDayAndTheWantedItem) {
    // The first item that the stage drops serves as the wanted one.
    std::int64_t piece = tableRow("pveStage", 20000101)["normalDrop"].decoded().entry(1).entry(1).integer();
    // Reads the model on every call, so it gives the count after the latest sweep.
    auto wanted = [&] { return std::to_string(itemModeData.getItemNumberById(piece)) + "/50"; };
    openStage({{"fbid", 20000101}, {"itemId", piece}, {"needNum", 50}});
    press(Text::sweep);
    std::string afterOne = wanted();
    EXPECT_TRUE(shows(afterOne));
    press(text(Text::sweepTimes, 2));
    // The button offers the two tries left of three, but the request asks for 10 and leaves the
    // limit to the server.
    EXPECT_EQ(traffic.last("saoDang").json(), R"({"fbid":20000101,"saodangCt":10})");
    EXPECT_TRUE(wanted() != afterOne && shows(wanted()));
    expectTip(text(Text::sweepOnce), Text::noTriesLeftToday);
    press("public_close");
    EXPECT_TRUE(shows(captionOf(Text::timesLeft) + "0/3"));
    expectTip(Text::fight, Text::noTriesLeftToday);
    expectSameAfterFreshLogin(featureHoldings);
}

TEST_F(CampaignTest, aNewDayGivesSweepsBackUnderTheResultsOfTheLast) {
    openStage({{"fbid", 20000101}});
    press(Text::sweep);
    EXPECT_TRUE(shows(text(Text::sweepTimes, 2)));
    // The day changes while the results are open; the button must go from two tries back to three
    // without being reopened.
    passDays();
    pass(12);
    EXPECT_TRUE(shows(text(Text::sweepTimes, 3)));
}

TEST_F(CampaignTest, onlyThePopUpThatAskedTellsOfTheDaysLimit) {
    openStage({{"fbid", 20000101}});
    press(Text::sweep);
    useUpElite();
    // A count below 0 is the server's to judge.
    fbModeData.hardData[20000101].hardDayNum = 4;
    press(text(Text::sweepOnce));
    EXPECT_EQ(traffic.last("saoDang").reply["code"].text(), "kFight_dayNumMax");
    EXPECT_EQ(Target(Text::noTriesLeftToday).all().size(), 1u);
    EXPECT_TRUE(shows(text(Text::sweepRun, 1)));
}

TEST_F(CampaignTest, energyIsTestedForOneSweep) {
    given([](server::Player& player) {
        // Enough for two sweeps: the first press takes one, and the request for fifty ends after
        // one run.
        player.energy = 12;
        // This much paid puts the fifty sweeps on offer.
        player.totalPay = 1000000;
    });
    openStage({{"fbid", 10000101}});
    press(Text::sweep);
    press(text(Text::sweepFiftyTimes));
    EXPECT_EQ(traffic.last("saoDang").json(), R"({"fbid":10000101,"saodangCt":50})");
    EXPECT_FALSE(shows(text(Text::sweepRun, 2)));
    // Now not even one sweep can be paid for, so the client refuses by itself; the same lack turns
    // a fight into the search for energy.
    expectTip(text(Text::sweepFiftyTimes), Text::tooLittleEnergy);
    press("public_close");
    press(Text::fight);
    EXPECT_TRUE(display.isOpen<SearchItemNode>());
    EXPECT_EQ(traffic.count("fight"), 0u);
}

TEST_F(CampaignTest, aSweepOfSeveralStagesGoesOnWithTheLastAndListsWhatIsThere) {
    Record entry{{"exp", 5}, {"reward", Record{{"4010201", 2}}}};
    // The reply promises a huge maximum but holds two runs, and just those may be listed. Another
    // sweep uses the last stage named, 20000102.
    display.pushView<FBSandangNode>(
        Record{{"saodangValue", Record{{"fbid", Value::list({20000101, 20000102})}, {"max", 1e9}}},
               {"saodangList", Record{{"1", entry}, {"2", entry}}}});
    step();
    EXPECT_EQ(Target(Text::sweepRun).all().size(), 2u);
    press(text(Text::sweepOnce));
    EXPECT_EQ(traffic.last("saoDang").json(), R"({"fbid":20000102,"saodangCt":1})");
}

TEST_F(CampaignTest, theServerSweepsForAnItemAsOftenAsItSaid) {
    Record piece{{"itemId", tableRow("pveStage", 20000101)["normalDrop"].decoded().entry(1).entry(1)}};
    // The number named beforehand must be the number of sweeps made, and afterwards none is left.
    std::int64_t promised = ask("getOneKeyNum", piece)["onekeyNum"].integer();
    EXPECT_GE(promised, 3);
    EXPECT_EQ(ask("onekeyElite", piece)["saodangValue"]["max"].integer(), promised);
    EXPECT_EQ(ask("getOneKeyNum", piece)["onekeyNum"].integer(), 0);
}

TEST_F(CampaignTest, aSweepCountsWhenItsPopUpHasGone) {
    openStage({{"fbid", 20000101}});
    // The pop-up closes before the reply comes, so the model has to count the sweep without it: 2
    // of 3 are left.
    pressAndLeave(Text::sweep, "saoDang");
    EXPECT_EQ(display.viewCount(), 0u);
    EXPECT_EQ(fbModeData.leftDayNum(20000101), 2);
}

TEST_F(CampaignTest, activityStagesShareTheirDayAndOpenAgainAfterABattle) {
    auto left = [](int fights) { return captionOf(Text::fightsLeft) + std::to_string(fights) + "/5"; };
    press("btn_mainPve");
    press(Text::activityStages);
    press("pve_activePicture2");
    EXPECT_EQ(traffic.last("getFullStarStageId").json(), R"({"chapterId":600002})");
    fightBy(ofClass<ItemIcon>());
    EXPECT_EQ(traffic.last("FightStart").json(), R"({"fbid":60000201,"fightType":3})");
    waitFor(left(4));
    // Coming back from the battle uses the times already known and does not ask again.
    EXPECT_EQ(traffic.count("getStartEndTime"), 1u);

    // Another stage of the chapter draws on the same five: one fight and one sweep leave the three
    // offered next.
    press(Target(Text::sweep).nth(2));
    EXPECT_EQ(traffic.count("FightStart"), 1u);
    closePopUps();
    press(text(Text::sweepTimes, 3));
    closePopUps();
    press("public_close");
    EXPECT_TRUE(shows(left(0)));
    expectTip("2-1", Text::noTriesLeftToday);
    press("public_close");

    // Once the player has looked at the chapters, the tab shows only its map.
    press(Text::normal);
    press(Text::activityStages);
    EXPECT_FALSE(display.isOpen<FBActiveChooseNode>());
    expectSameAfterFreshLogin(featureHoldings);
}

TEST_F(CampaignTest, anActivityChapterThatHasClosedDoesNotOpenByItself) {
    // The chapters' times have to be in the model before one of them can be changed below.
    ask("getStartEndTime");
    for (const char* end : {"2999-01-01 00:00:00", "2001-01-01 00:00:00"}) {
        // This remembered chapter is what the tab opens by itself, but only while its time lasts:
        // the end in 2999 opens it, the one in 2001 does not.
        fbModeData.historyActiveId = 600003;
        fbModeData.activityInfo[600003].endTime = end;
        display.closeAll();
        openTab(2);
        awaitReplies();
        // The dates start with the year, so comparing them as text puts them in order.
        EXPECT_EQ(display.isOpen<FBActiveChooseNode>(), std::string(end) > "2900") << end;
    }
}

TEST_F(CampaignTest, aNewDaysActivityChaptersAreAskedForUnseen) {
    press("btn_mainPve");
    press(Text::activityStages);
    EXPECT_TRUE(shows("pve_activePicture2"));
    // Forgets the request made on opening the tab, so the count below covers the new day alone.
    traffic.forget();
    // The player has asked for nothing, so no request of the new day may cover the screen.
    traffic.onSend = [](const std::string& command) { EXPECT_FALSE(display.isLoading()) << command; };
    traffic.changeNext("getStartEndTime", [](Record& reply) {
        // Only the second chapter's time is given, and it has run out, so its picture goes while
        // the first one stays.
        reply.set("faSE", Value::parse(R"([{"600002": ["2001-01-01 00:00:00", "2001-01-02 00:00:00"]}])"));
    });
    passDays();
    pass(2);
    EXPECT_EQ(traffic.count("getStartEndTime"), 1u);
    EXPECT_FALSE(shows("pve_activePicture2"));
    EXPECT_TRUE(shows("pve_activePicture1"));
}

TEST_F(CampaignTest, aReplyWithoutTheNewDaysChaptersIsNotAskedForAtOnceAgain) {
    press("btn_mainPve");
    press(Text::activityStages);
    traffic.forget();
    // Without this field the reply does not bring the new day's chapters. Asking again at once
    // could go round for ever, so the next try waits until some other reply arrives.
    traffic.changeNext("getStartEndTime", [](Record& reply) { reply.set("mod", Value()); });
    passDays();
    pass(2);
    EXPECT_EQ(traffic.count("getStartEndTime"), 1u);
    ask("getMailData");
    EXPECT_EQ(traffic.count("getStartEndTime"), 2u) << "with the next reply";
}

TEST_F(CampaignTest, aChapterPressedWhileTheNewDaysAreAskedForOpens) {
    press("btn_mainPve");
    press(Text::activityStages);
    // Both replies are held, so the press falls between the question about the new day and its
    // answer. The map's renewal must not lose the chapter that was pressed.
    traffic.holdNext("getStartEndTime");
    passDays();
    pass(2);
    traffic.holdNext("getFullStarStageId");
    press("pve_activePicture2");
    traffic.release();
    EXPECT_TRUE(display.isOpen<FBActiveChooseNode>());
}

TEST_F(CampaignTest, aRefusedActivityTabLeavesTheChaptersWorking) {
    press("btn_mainPve");
    // Without the times there is nothing to show on the activity tab, so the choice must stay on
    // the normal map and its arrows must still work.
    server.tell("refuse getStartEndTime common_game_db");
    press(Text::activityStages);
    EXPECT_EQ(chosenTab(), 0);
    press("previous");
    EXPECT_TRUE(shows("stage10000901"));
}

}  // namespace

// The tutorial claims the first chapter's last box, which asks for all stars.
TEST_F(NewcomerTest, winsAllStarsOfTheFirstChapters) {
    // The stages are fought in the order in which they open, with what a new player has by then.
    for (int stage : {10000101, 10000102, 10000103, 10000201, 10000202, 10000203, 10000204, 10000205})
        EXPECT_EQ(ask("fight", {{"fbid", stage}, {"fightType", 1}})["data"]["star"].integer(), 3) << stage;
    // Boxes count from 0, so 2 is the third and last of the chapter.
    EXPECT_TRUE(fbModeData.isBoxEarned(100001, 2));
}
