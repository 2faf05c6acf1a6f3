#pragma once

#include "server/Player.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Display.h"
#include "tests/client/ClientHarness.h"
#include "tests/client/Holdings.h"

// The veteran, for tests that fight.
struct FightsFixture : VeteranTest {
    // Changes him on the server, and begins again in the town.
    void given(const std::function<void(server::Player&)>& change) {
        onPlayer(change);
        signInAgain();
    }

    // Leaves him one untrained hero, who loses every fight.
    static void disarm(server::Player& player) {
        player.team = {player.team[0]};
        server::Hero& hero = player.hero(player.team[0]);
        hero = {.uid = hero.uid, .card = hero.card, .skin = hero.skin};
        player.equips.clear();
        player.seals.clear();
        player.totalPay = 300;  // or a defeat brings up the offer
    }

    // Presses the button that starts a battle, and comes back from that.
    void fightBy(const Target& button) {
        press(button);
        skipBattle();
        awaitReplies();
        closePopUps();
    }

    // The press sends nothing, and answers with this tip.
    void expectTip(const Target& button, const Target& tip) {
        until([&] { return !shows(tip); }, "The end of the last tip");
        std::size_t sent = traffic.all().size();
        press(button);
        EXPECT_TRUE(shows(tip)) << tip.description();
        EXPECT_EQ(traffic.all().size(), sent) << button.description();
    }

    // The reply to the press comes when every screen has been closed.
    void pressAndLeave(const Target& button, const std::string& command) {
        traffic.holdNext(command);
        press(button);
        display.closeAll();
        step();
        traffic.release();
        awaitReplies();
    }
};
