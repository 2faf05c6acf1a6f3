/*
 * Plays the contest for planets through its page against the test's server, from a press on the
 * screen to the request, the reply and the page that follows. The fixture opens the page, so each
 * test begins by pressing or looking at something on it. Two shortcuts bring about rare states:
 * writing to the client's model, and changing the next reply before the client reads it. The
 * recorded traffic then tells which requests went out and which were held back.
 */
#include "server/Player.h"
#include "server/World.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/data/GameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ArenaText.h"
#include "src/enum/text/StarWarText.h"
#include "tests/client/ClientHarness.h"

class HeroInfoView;
class StarWarCellInfo;

namespace {

struct Plunder : VeteranTest {
    Plunder() { openFeature(ClintEnum::moudleStarWar); }

    // Lets the page follow the model.
    void pressAndSee(const Target& target) {
        press(target);
        pass(0.1);
    }

    // The third planet of the first universe is free.
    void letAnnSettle() {
        TestClient ann = otherPlayer("ann");
        // She asks through a client of her own, so the page on the screen goes on showing the
        // planet as free until it is pressed.
        ann.ask("peacePillage", {{"universe", 1}, {"starId", 600003}});
        annsAccount = ann.uuid;
    }

    std::string annsAccount;
};

}  // namespace

TEST_F(Plunder, oneTakesAPlanetAndTheOtherPlundersIt) {
    letAnnSettle();
    press("planet2");
    EXPECT_TRUE(shows(Text::planetProtected)) << "though the planet was free when it was drawn";
    display.closeView();

    // At five coins a minute 40 minutes make the 200 below, and 40 held with 320 left make 360
    // minutes in all.
    server.tell("pass 40 minutes");
    press("planet2");
    EXPECT_TRUE(shows("Held for 40 min (Left: 320 min)"));
    EXPECT_TRUE(shows("200")) << "five coins a minute";
    press(Text::raid);
    EXPECT_EQ(traffic.last("fight").json(), R"({"battleServer":"1","battleUID":")" + annsAccount +
                                                R"(","fbid":0,"fightType":8,"starId":600003,"universe":1})");
    skipBattle();
    waitFor("s1-Veteran");
    EXPECT_TRUE(shows("Tries today: 4"));
    expectSameAfterFreshLogin([] { return Record{{"planet", starWarModeData.myStarData->star_id}}; });
    for (const std::string& line : logged) EXPECT_EQ(line.find(annsAccount), std::string::npos) << line;

    onPlayer([](server::Player& player) { player.world().findByName(1, "ann")->level = 60; });
    signIn("ann");
    openFeature(ClintEnum::moudleStarWar);
    EXPECT_EQ(waitFor("s1-Veteran")->color(), COLOR_QUALITY_F);
    press("btn_commonReport");
    // Counted before the replay, which has to run on what the client holds already, without a
    // further request.
    const std::size_t sent = traffic.all().size();
    press(Text::replay);
    EXPECT_TRUE(shows("Veteran " + text(Text::fought)));
    EXPECT_EQ(traffic.all().size(), sent);
}

TEST_F(Plunder, aPlanetIsHeldCountedDownAndLeft) {
    const Target ownLine = captionOf(Text::timeLeft);
    EXPECT_FALSE(shows(ownLine));
    pressAndSee("next");
    press("planet1");
    pressAndSee(Text::occupy);
    EXPECT_EQ(traffic.last("peacePillage").json(), R"({"starId":600002,"universe":2})");
    pressAndSee("previous");
    EXPECT_TRUE(shows("(Sector 2)"));

    press("planet2");
    press(Text::occupy);
    EXPECT_TRUE(shows(Text::planetHeldAlready));
    display.closeView();

    // The reply puts the end of the protection 5 s ahead and the end of the stay 12 s ahead. After
    // 6 s the lock is gone while the time still runs; after 9 more, 15 in all, the line with the
    // time is gone too.
    traffic.changeNext("getStarWarInfos", [](Record& reply) {
        const std::int64_t now = gameModeData.getServerData();
        reply.set("myPillaging",
                  Record(reply["myPillaging"]).set("safe_time", now + 5).set("end_time", now + 12));
        reply.set("pillagingList", {});
    });
    pressAndSee("next");
    EXPECT_TRUE(shows("public_lock"));
    pass(6);
    EXPECT_FALSE(shows("public_lock"));
    EXPECT_TRUE(shows(ownLine));
    pass(9);
    EXPECT_FALSE(shows(ownLine));

    press("planet1");
    pressAndSee(Text::leavePlanet);
    EXPECT_EQ(traffic.last("quitPillage").json(), R"({"starId":600002,"universe":2})");
    EXPECT_FALSE(starWarModeData.myStarData);
}

TEST_F(Plunder, whatIsLackingIsToldBeforeAnyRequest) {
    press("planet3");
    roleInfoModeData.energy = 9;
    press(Text::raid);
    EXPECT_TRUE(shows(Text::tooLittleEnergy));
    // The energy is still 9 here, so this also shows that missing tries are told even when energy
    // is lacking as well.
    starWarModeData.leftDayCount = 0;
    press(Text::raid);
    EXPECT_TRUE(shows(Text::noTriesLeft));
    EXPECT_EQ(traffic.count("fight"), 0u);

    display.closeView();
    press("public_jiawuping");
    // The 6 comes from the reply, not from the 0 written into the model above: a day starts with 5
    // tries, as one fight leaves 4, and one is bought.
    EXPECT_TRUE(shows("Tries today: 6"));
    roleInfoModeData.diamond = 49;
    press("public_jiawuping");
    EXPECT_TRUE(shows(Text::notEnoughOf));
    EXPECT_EQ(traffic.count("buyPillageFightTimes"), 1u);
}

TEST_F(Plunder, refusalsNeitherTurnNorFreezeThePage) {
    EXPECT_FALSE(shows("previous"));
    server.tell("refuse getStarWarInfos common_game_db");
    pressAndSee("next");
    EXPECT_EQ(starWarModeData.curPageId, 1);

    server.tell("refuse getRoleDataById common_game_db");
    pressAndSee("planet0");
    EXPECT_FALSE(display.isOpen<StarWarCellInfo>());
    // Nine presses lead from sector 1 to 10. They also prove that the refused request has not left
    // the button dead.
    for (int page = 2; page <= 10; ++page) pressAndSee("next");
    EXPECT_TRUE(shows("Sector 10"));
    EXPECT_FALSE(shows("next"));

    press(Text::back);
    openFeature(ClintEnum::moudleStarWar);
    EXPECT_EQ(traffic.last("getStarWarInfos").json(), R"({"universe":10})");
}

TEST_F(Plunder, eachRankingIsFetchedOnceInAnOpening) {
    press("btn_commonRank");
    // Opening the ranking fetches its first list, and pressing through the four tabs brings the
    // count to 4, not 5: the list already there is not asked for again. A new opening starts
    // afresh, which makes the fifth request.
    for (int tab : {Text::raid, Text::settle, Text::occupy, Text::strikeBack}) {
        press(tab);
        press(ofClass<HeroIcon>());
        ASSERT_TRUE(display.isOpen<HeroInfoView>());
        display.closeView();
    }
    EXPECT_EQ(traffic.count("getTimesRanking"), 4u);
    EXPECT_EQ(traffic.last("getTimesRanking").json(), R"({"type":3})");
    EXPECT_TRUE(shows("My rank: --"));

    display.closeView();
    press("btn_commonRank");
    EXPECT_EQ(traffic.count("getTimesRanking"), 5u);
}
