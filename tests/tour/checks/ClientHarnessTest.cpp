/*
 * Tests the harness that the tours are built on, by driving the real client against the test
 * server. The cases cover holding and altering replies, comparing the client's data with that of a
 * fresh login, finding and scrolling to targets, passing days, changing players and leaving
 * battles. Some spoil the client's data or ask for a missing row on purpose, to see that the
 * harness notices.
 */
#include <gtest/gtest-spi.h>

#include "engine/scene/Scene.h"
#include "engine/scene/ScrollView.h"
#include "server/Player.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/data/GameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/display/Display.h"
#include "src/display/SceneManager.h"
#include "src/display/TouchShade.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/enum/text/BattleText.h"
#include "tests/client/ClientHarness.h"

TEST_F(VeteranTest, ShowsHoldsAndEditsTheTraffic) {
    press(ofClass<HeroIcon>());
    // Has to be in place before the press, which sends the request. While the reply is held, the
    // client stays locked and the dialogue does not open.
    traffic.holdNext("getChangeTimes");
    press("rename");
    pass(1);
    EXPECT_TRUE(isLocked());
    EXPECT_FALSE(shows(Text::confirm));
    traffic.release();

    // Only the reply is altered: the server does rename the player, while the client believes it
    // was refused and keeps the old name.
    traffic.changeNext("changeRoleName", [](Record& reply) { reply.set("code", "itemNotEnough"); });
    typeInto("Bo");
    press(Text::confirm);
    EXPECT_EQ(traffic.last("changeRoleName").json(), R"({"newName":"Bo"})");
    EXPECT_NE(roleInfoModeData.roleName, "Bo");
    onPlayer([](server::Player& player) { EXPECT_EQ(player.name, "Bo"); });
}

TEST_F(VeteranTest, NoticesWhatAFreshLoginWouldNotGive) {
    ask("equipLvUp", {{"equipid", 1}, {"ct", 1}});
    expectSameAfterFreshLogin();
    // Changed in the client alone, so a fresh login brings another value. The inner check must
    // fail, and its message must name the path to the field.
    ++cardModeData.roleCardList.begin()->second->exp;
    EXPECT_NONFATAL_FAILURE(expectSameAfterFreshLogin(), "heroes.1.exp");
    roleInfoModeData.changeNameTimes = 9;
    // The extra data to compare comes from this function, and the named request fetches it again
    // after the login. The -1 stands for a number that the client does not have.
    const auto renames = [] { return Record{{"renames", roleInfoModeData.changeNameTimes.value_or(-1)}}; };
    EXPECT_NONFATAL_FAILURE(expectSameAfterFreshLogin(renames, {"getChangeTimes"}), "renames: 9, not");
}

TEST_F(NewcomerTest, ScrollsToARowAndPressesItsButton) {
    runningScene()->addAt<TouchShade>(10, 180);
    auto* list = runningScene()->addAt<ScrollView>(10, Size{600, 400});
    list->setPosition(20, 300);
    list->setContentHeight(4000);
    int pressed = -1;
    for (int row = 0; row < 40; ++row) {
        // Row 0 stands at 3950, near the top of the content, and row 39 at 50, near its bottom.
        const float y = 3950 - 100 * static_cast<float>(row);
        addText(list, "row " + std::to_string(row), 22, {20, y});
        addButton(list, "btn_normalRed.png", "Take", {500, y}, [&pressed, row] { pressed = row; });
    }
    // Neighbours in this order lie at least 1200 points apart in a list 400 high, so each row is
    // out of sight when its turn comes, and scrolling has to work both ways.
    for (int row : {27, 39, 0}) {
        const Target caption("row " + std::to_string(row));
        EXPECT_FALSE(shows(caption));
        scrollTo(caption);
        // All forty buttons read "Take"; the caption next to it tells which one is meant.
        press(Target("Take").beside(caption));
        EXPECT_EQ(pressed, row);
    }
    // The rows end at 39, so the search must give up with Lost.
    EXPECT_THROW(scrollTo("row 40"), Lost);
    EXPECT_FALSE(shows("btn_mainHome")) << "it lies under the dark layer";
}

TEST_F(NewcomerTest, PassesDaysAndChangesPlayers) {
    EXPECT_EQ(roleInfoModeData.level, 1);
    // A request in her name brings ann into the world before the days pass.
    otherPlayer("ann").ask("roleInfo");
    passDays(2);
    signIn("ann");
    EXPECT_EQ(roleInfoModeData.roleName, "ann");
    EXPECT_THAT(gameModeData.getServerTime(), testing::StartsWith("2026-06-12 12:10"));
    // Two pop-ups are opened, so closePopUps has more than one to clear before the town shows.
    display.showAward({{ClintEnum::item, ClintEnum::gold, 5}});
    display.showLvUp();
    filmStrip("strip-level-up", 1);
    closePopUps();
    EXPECT_TRUE(shows("btn_mainHome"));
}

// Only the first time can a stage not be skipped.
TEST_F(NewcomerTest, GetsThroughBattlesBackToTheTown) {
    for (int time = 0; time < 2; ++time) {
        g_sceneManager.changeScene("BattleScene",
                                   ask("fight", {{"fbid", 10000101}, {"fightType", ClintEnum::fightNormal}}));
        skipBattle();
        closePopUps();
        EXPECT_TRUE(shows("btn_mainHome"));
    }
    // What the client booked for the two battles must agree with what the server would send at a
    // login.
    expectSameAfterFreshLogin();
}

TEST_F(VeteranTest, LeavesABattleWhoseStatisticsAreOpen) {
    g_sceneManager.changeScene("BattleScene",
                               ask("fight", {{"fbid", 10000101}, {"fightType", ClintEnum::fightNormal}}));
    skipToResult();
    press(Text::damageStatistics);
    pass(1);
    // The statistics still cover the result here, and the way out has to cope with that.
    skipBattle();
    closePopUps();
    EXPECT_TRUE(shows("btn_mainHome"));
}
