/*
 * Tests the warfare mode: which stage the screen stands on, what it offers there, and how fights
 * and sweeps are paid for. Player data is changed on the server before the screen opens, so the
 * screen builds itself from the server's replies. Captions are composed from the same texts the
 * client uses, with the counts filled in.
 */
#include "FightsFixture.h"
#include "server/Modes.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/enum/ItemId.h"
#include "src/enum/text/WarFareText.h"

namespace {

struct WarfareTest : FightsFixture {
    void open() { openFeature(ClintEnum::moudleWarFare); }
    bool showsStage(int number) { return shows(text(Text::stageNumber, number)); }
    static std::string freeTries(int left) {
        return captionOf(Text::warfareFreeTries) + std::to_string(left) + "/5";
    }
};

TEST_F(WarfareTest, aWinMovesOnAndABeatenStageIsSwept) {
    open();
    EXPECT_TRUE(showsStage(18));
    EXPECT_FALSE(shows(Text::sweep) || shows("next"));
    fightBy(Text::challenge);
    EXPECT_EQ(traffic.last("fight").json(), R"({"fbid":10000018,"fightType":6})");
    EXPECT_TRUE(showsStage(19) && shows(freeTries(4)));

    press("previous");
    press(Text::sweep);
    closePopUps();
    press(text(Text::sweepTenTimes));
    closePopUps();
    EXPECT_EQ(traffic.last("WarfareSaodang").json(), R"({"times":10,"warfare_id":10000018})");
    pass(4.5);
    EXPECT_TRUE(shows(text(Text::sweepRun, 10)));
    press("public_close");
    // The fight took the tries from 5 to 4 and the first sweep to 3. The ten further runs are not
    // taken from the free ones.
    EXPECT_TRUE(shows(freeTries(3)));
    pressAndLeave(Text::sweep, "WarfareSaodang");
    expectSameAfterFreshLogin(featureHoldings);
}

TEST_F(WarfareTest, theScreenTakesTheFirstStageForBeatenButTheModelDoesNot) {
    given([](server::Player& player) { server::modeBest(player, ClintEnum::zhanyi) = {}; });
    open();
    // With no best stage on record the screen still offers a sweep of stage 1, though the model
    // has no beaten stage. Only the win brings up the way to the next.
    EXPECT_TRUE(showsStage(1) && shows(Text::sweep));
    EXPECT_FALSE(shows("next") || shows("previous"));
    EXPECT_FALSE(warfareModeData.maxWarfareId);
    fightBy(Text::challenge);
    EXPECT_TRUE(showsStage(1) && shows("next"));
}

TEST_F(WarfareTest, aSweepOfTheUnbeatenFirstStageOpensTheSecond) {
    given([](server::Player& player) { server::modeBest(player, ClintEnum::zhanyi) = {}; });
    open();
    press(Text::sweep);
    closePopUps();
    display.closeView();
    press("next");
    press(Text::challenge);
    EXPECT_EQ(traffic.last("fight").json(), R"({"fbid":10000002,"fightType":6})");
    EXPECT_EQ(traffic.last("fight").reply["code"].text(), "success");
}

TEST_F(WarfareTest, freeTriesGoFirstThenTicketsThenDiamonds) {
    given([](server::Player& player) {
        // Four of five used leaves one free try, which the first sweep takes. The ticket pays for
        // the second and 40 of the 79 diamonds for the third, so the 39 left are one short of
        // another.
        server::modeToday(player, ClintEnum::zhanyi).used = 4;
        player.items[ItemId::warfareTicket] = 1;
        player.diamond = 79;
        player.energy = 55;
    });
    const std::string once = text(Text::sweepOnce), tenTimes = text(Text::sweepTenTimes);
    open();
    press("previous");
    EXPECT_TRUE(shows(freeTries(1)));
    press(Text::sweep);
    EXPECT_TRUE(shows("1/1") && shows("79/400"));
    expectTip(tenTimes, Text::tooFewDiamonds);
    press(once);
    EXPECT_TRUE(shows("79/40"));
    // Diamonds are still short of 400 here, yet the tip names energy: energy is checked first, and
    // it sufficed for ten runs until the ticket was used.
    expectTip(tenTimes, Text::tooLittleEnergy);
    press(once);
    expectTip(once, Text::tooFewDiamonds);
    press("public_close");
    EXPECT_TRUE(shows("39/40"));
    expectTip(Text::challenge, Text::tooFewDiamonds);
}

TEST_F(WarfareTest, aStageAboveTheLevelOrWithoutARowOffersNothing) {
    given([](server::Player& player) { player.level = 56; });
    open();
    EXPECT_TRUE(shows(text(Text::opensAtLevel, 58)));
    EXPECT_FALSE(shows(Text::challenge));
    press(Text::back);
    // The screen was left and is opened again because the changed reply is read on opening. Stage
    // 777 has no row, so neither button may appear.
    traffic.changeNext("getWarfareInfos", [](Record& reply) { reply.set("maxWarfareId", 777); });
    open();
    EXPECT_FALSE(shows(Text::challenge) || shows(Text::sweep));
}

}  // namespace
