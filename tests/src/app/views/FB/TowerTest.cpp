/*
 * Plays the tower mode through its screen: fights, chests, buffs, sweeping, revival and the
 * ranking. The tests press buttons and compare the requests that go out with exact JSON, while the
 * client's model is read for sums, swept boxes and diamonds. Some set that model or rewrite a
 * reply instead of playing up to the state they need. Those that compare holdings after a fresh
 * login check that the client's own bookkeeping agrees with what the server kept.
 */
#include "FightsFixture.h"
#include "src/data/GameModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/display/GuideRegister.h"
#include "src/display/NodeCalls.h"
#include "src/enum/text/ChallengeTowerText.h"

class ChallengeChooseNode;
class ChallengeTowerBuff;

namespace {

ChallengeTownData& tower = challengeTownData;

struct TowerTest : FightsFixture {
    void open() { openFeature(ClintEnum::moudlecChallengeTown); }
};

TEST_F(TowerTest, theClimbLeadsThroughFightsABoxAndBuffs) {
    open();
    EXPECT_EQ(GuideRegister::btn("towerChoose1"), waitFor("floor"));
    EXPECT_FALSE(shows(Text::sweepAll));
    press("floor");
    press(Text::powerAdvised);
    EXPECT_FALSE(display.isOpen<ChallengeChooseNode>());
    press("floor");
    fightBy(Target(Text::fight).nth(3));
    EXPECT_EQ(traffic.last("fight").json(), R"({"fbid":30000013,"fightType":4})");
    EXPECT_TRUE(shows("Cellars 2F"));
    press(Text::sweep);
    EXPECT_EQ(Target(Text::stageNumber).all().size(), 2u);
    press(Text::close);
    EXPECT_FALSE(shows(Text::sweep));

    press("floor");
    EXPECT_EQ(traffic.last("getTowerBox").json(), R"({"floorId":4,"systemAward":true})");
    // Counted before the purchase, while a price in diamonds still stands on the screen. With 0 of
    // 1 purchases left that price must go, so one icon fewer remains.
    std::size_t diamondsShown = Target("item_1010001").all().size();
    press(Text::openAgain);
    EXPECT_EQ(traffic.last("getTowerBox").json(), R"({"floorId":5,"systemAward":false})");
    EXPECT_TRUE(shows("0/1"));
    EXPECT_EQ(Target("item_1010001").all().size(), diamondsShown - 1) << "no further price";
    expectTip(Text::openAgain, Text::noPurchasesLeft);
    press(Text::leaveTowerChest);

    press("floor");
    // Taken from the server's reply, so the id expected below follows the actual offer. The third
    // boost is refused for want of stars; the first is bought, which leaves two of the three
    // buttons.
    Value offer = traffic.last("getTowerBuff").reply["buff_arr"];
    press(Target(Text::boost).nth(3));
    EXPECT_FALSE(shows(Text::boostTaken)) << "nine stars do not buy the best buff";
    press(Text::boost);
    EXPECT_EQ(traffic.last("buyTowerBuff").json(),
              R"({"buffId":)" + offer.entry(1).text() + R"(,"floorId":6})");
    EXPECT_TRUE(shows(Text::boostTaken));
    EXPECT_EQ(Target(Text::boost).all().size(), 2u);
    press(Text::leaveTowerChest);
    EXPECT_TRUE(shows(tower.buffSums().at(0).text("+", Percent::Always)));
    EXPECT_TRUE(shows("Cellars 6F"));
    expectSameAfterFreshLogin(featureHoldings);
}

TEST_F(TowerTest, theSweptBoxesAreOpenedOneAfterTheOther) {
    given([](server::Player& player) { player.totalPay = 1000000; });
    open();
    press(Text::sweepAll);
    press(Text::close);
    EXPECT_EQ(tower.saodangBoxData.length(), 3);
    press("sweptBoxes");
    EXPECT_EQ(traffic.last("openOnekeyBox").json(), R"({"floorId":4,"systemAward":true})");
    press(Text::openAgain);
    press(Text::back);
    press("sweptBoxes");
    // The first opening and the repeat make two requests; going back and returning to the box must
    // not send a third. One purchase out of seven leaves 6/7.
    EXPECT_EQ(traffic.count("openOnekeyBox"), 2u);
    EXPECT_TRUE(shows("6/7"));

    // Noted after the purchase on floor 4, since moving on through the remaining boxes must not
    // change the balance.
    std::int64_t diamonds = roleInfoModeData.diamond;
    press(Text::nextChest);
    EXPECT_EQ(traffic.last("closeOnekeyBox").json(), R"({"floorId":4,"systemAward":false})");
    EXPECT_EQ(traffic.last("openOnekeyBox").json(), R"({"floorId":9,"systemAward":false})");
    EXPECT_TRUE(shows("9F") && shows("7/7"));
    press(Text::nextChest);
    press(Text::done);
    EXPECT_TRUE(shows("floor"));
    EXPECT_FALSE(shows("sweptBoxes"));
    EXPECT_EQ(roleInfoModeData.diamond, diamonds);
    expectSameAfterFreshLogin(featureHoldings);
}

TEST_F(TowerTest, aBoxWhoseClosingWasLostGivesWayToTheNext) {
    given([](server::Player& player) { player.totalPay = 1000000; });
    open();
    press(Text::sweepAll);
    press(Text::close);
    press("sweptBoxes");
    traffic.loseNext("closeOnekeyBox");
    press(Text::nextChest);
    // Leaves time in which the client could send the lost closing again. It must not: the count
    // stays at one, and box 9 opens all the same.
    pass(2);
    EXPECT_TRUE(shows("9F"));
    EXPECT_EQ(traffic.last("openOnekeyBox").json(), R"({"floorId":9,"systemAward":false})");
    EXPECT_EQ(traffic.count("closeOnekeyBox"), 1u);
}

TEST_F(TowerTest, aBoostHidesItsOwnButtonAlone) {
    open();
    // Two of the three offers carry the same id, 101. Hiding buttons by id would take away both
    // and leave one; only the pressed one may go, so two remain.
    display.pushView<ChallengeTowerBuff>(Record{{"buff_arr", Record{{"1", 101}, {"2", 101}, {"3", 102}}}});
    traffic.changeNext("buyTowerBuff", [](Record& reply) {
        reply = {{"code", "success"}, {"mod", "buyTowerBuff"}, {"nowBuff", Value::list({101})}};
    });
    press(Text::boost);
    EXPECT_TRUE(shows(Text::boostTaken));
    EXPECT_EQ(Target(Text::boost).all().size(), 2u);
}

TEST_F(TowerTest, aFallenTeamIsRevivedOnce) {
    given(disarm);
    open();
    press("floor");
    fightBy(Target(Text::fight).nth(3));
    EXPECT_TRUE(shows(text(Text::revived) + "(0/1)"));
    EXPECT_FALSE(shows(Text::sweep));

    // Only the client's copy is lowered, so the refusal has to come from the client, before any
    // request. The old amount must be back before the next confirmation, or that would be refused
    // as well.
    std::int64_t diamonds = std::exchange(roleInfoModeData.diamond, 49);
    press("floor");
    expectTip(Text::confirm, Text::tooFewDiamonds);
    roleInfoModeData.diamond = diamonds;
    press("floor");
    press(Text::confirm);
    EXPECT_EQ(traffic.last("towerRevive").json(), R"({"floorId":1})");

    press("floor");
    fightBy(Target(Text::fight).nth(3));
    EXPECT_TRUE(shows(text(Text::revived) + "(1/1)"));
    press("floor");
    EXPECT_FALSE(shows(Text::confirm));
    expectSameAfterFreshLogin(featureHoldings);
}

TEST_F(TowerTest, buffsAddUpOnSixLinesAndTheTopIsEmpty) {
    open();
    // Nine ids have to fit on six lines, so buffs of one kind are summed: the hp of 101 and of 201
    // appear as a single figure.
    tower.buff = {101, 102, 103, 104, 105, 106, 107, 201, 999};
    tower.layer = 61;
    // Writing the fields directly tells nobody, so the event is sent by hand to make the screen
    // read them. At layer 61 a press on the floor must then open no further view.
    announce(GameModeData::changedEvent);
    EXPECT_EQ(textWith("%").all().size(), 6u);
    double health = tableRow("towerBuff", 101)["hp"].number() + tableRow("towerBuff", 201)["hp"].number();
    EXPECT_TRUE(shows(Attribute{"hp", health}.text("+", Percent::Always)));
    press("floor");
    EXPECT_EQ(display.viewCount(), 1u);
}

TEST_F(TowerTest, theRankingGoesByItsKeys) {
    open();
    auto row = [](const char* name) {
        return Record{{"role_name", name}, {"layer_max", 3}, {"star_max", 700}};
    };
    traffic.changeNext("getTowerRankings", [&](Record& reply) {
        // Bob must stand above Ada because 9 is less than 11 as a number; sorted as text, "11"
        // would come first. Ada's own rank of 1 must not count either. The player's rank lies
        // among the rows under a key of its own and is not a row.
        reply.set("rankingsArr",
                  Record{{"11", row("Ada").set("rank", 1)}, {"9", row("Bob")}, {"myRankings", "44"}});
    });
    press("btn_commonRank");
    EXPECT_GT(waitFor("Bob")->worldPosition().y, waitFor("Ada")->worldPosition().y);
    EXPECT_TRUE(shows(text(Text::myRank) + ": 44"));
}

}  // namespace
