#pragma once

#include <gmock/gmock.h>

#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/data/Clock.h"
#include "server/GameServer.h"
#include "src/common/Handler.h"
#include "src/common/Lookup.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Text.h"
#include "tests/client/Target.h"
#include "tests/client/Traffic.h"
#include "tests/harness/Harness.h"
#include "tests/protocol/TestClient.h"
#include "tests/support/ScratchFolder.h"

namespace server {
class Player;
}

// How the client is started.
struct Launch {
    std::string language = "en";
    bool review = false;
    // Off unless asked for, since it would take over the screen at certain levels.
    bool tutorial = false;
    std::vector<std::string> options;  // of launcher/Options.cpp
};

// The whole client against a server of its own, played as a player does. A feature's tests lie in
// a folder with the line `sixfold_tests(tests/src/app/views/Shop USES tests/client)`.
//
//     struct ShopTest : VeteranTest {};
//     TEST_F(ShopTest, sellsSoup) {
//         onPlayer([](server::Player& player) { player.gain(ClintEnum::item, ClintEnum::diamond, 500); });
//         signInAgain();
//         press("btn_mainShop");
//         press(pictureWith("shop_itemPicture"));
//         press(Target(Text::buy).beside("Hot Fish Soup"));
//         press(Text::confirm);
//         EXPECT_EQ(traffic.last("getBuyGoods").json(), R"({"buyNum":1,"goodsID":1})");
//         closePopUps();
//         EXPECT_TRUE(shows(text(Text::dailyLimit) + ": 2/3"));
//         expectSameAfterFreshLogin();
//     }
//
// Time passes only with the frames, from noon of a fixed day, for client and server alike, and no
// frame passes while the operations below wait for a reply: a busy machine changes nothing.
// `server.tell` makes replies fail ("refuse getBuyGoods CODE", "drop getBuyGoods"), `traffic` holds them
// back or edits them. What does not come throws Lost, which ends the test with a list of what the
// screen shows; an exception inside the client fails the test too.
class ClientHarness : public Harness {
    // First, since the server reads it from its start.
    ClockInHand clock_;

public:
    struct Lost : std::runtime_error {
        using runtime_error::runtime_error;
    };

    ClientHarness();
    ~ClientHarness() override;

    // Start the client and leave a player in the town: the server's "veteran", who has much of
    // everything, or one whose role was just made.
    void enterAsVeteran(const Launch& launch = {});
    void enterAsNewcomer(const Launch& launch = {});
    // Only up to the login screen.
    void launch(const Launch& launch = {});
    // Only up to the launcher, with options of launcher/Options.cpp. A second start is that of a
    // player who comes back, however the first one has ended.
    void start(const std::vector<std::string>& options = {});
    // From anywhere into the town, with models that know only what the login tells. An account
    // that is not there yet is made, with a role of its name on the veteran's server.
    void signIn(const std::string& account);
    void signInAgain() { signIn(account_); }
    // Signs out and another account in on the login screen, as a developer does it: the models keep
    // what the client does not make them forget.
    void changeAccount(const std::string& account);

    // Waits until the target is there, taps it, and waits for the replies that this asks for.
    void press(const Target& target);
    void press(Vec2 place);
    // As the router does for a ClintEnum key, or a record with `moudle` and `moudleData`.
    void openFeature(const Value& request);
    // Scrolls the lists of the top view until the target is well in view.
    void scrollTo(const Target& target);
    // Types into the text entry that the screen shows.
    void typeInto(std::string_view words);
    // Taps away the pop-ups with what was gained and with a new level.
    void closePopUps();
    // Skips or watches the battle that begins: up to its result, or on into the town.
    void skipToResult();
    void skipBattle();

    bool shows(const Target& target) const { return target.find() != nullptr; }
    // Whether a touch lock or the busy overlay keeps the player from doing anything.
    bool isLocked() const;

    // Lets the replies come that are under way, and those that they ask for.
    void awaitReplies();
    // Game time in long frames, with the replies to whatever is sent meanwhile.
    void pass(double seconds);
    // Days for server and device. The client learns of them with the next reply or login.
    void passDays(int days = 1) { sleep(days * 24.0); }
    // The same for hours.
    void sleep(double hours);
    double hoursToMidnight() const;
    // Lets the client bring itself up to date, as it does when its player does something. False when it
    // does not, as during the tutorial.
    bool awaitRenewal();
    // Let time pass until something holds.
    void until(const std::function<bool()>& condition, const std::string& what = "What is waited for");
    Node* waitFor(const Target& target);
    void waitForScene(std::string_view name);

    // Has the client send a command, as a screen would. The reply, which must be a success.
    Value ask(std::string_view command, Record fields = {});
    // Reads or changes the player's role on the server (server/Player.h); `server.visit` gives the world.
    void onPlayer(const std::function<void(server::Player&)>& call);
    // Somebody else, who acts through the protocol alone. To see the game with his eyes, signIn.
    TestClient otherPlayer(const std::string& account);

    // Expects that the client holds what a fresh login gives, and ends in the town. A feature adds
    // its own models by describing them, with the commands that fill them after a login:
    //
    //     expectSameAfterFreshLogin([] { return Record{{"floor", challengeTownData.layer}}; },
    //                               {"getTowerInfos"});
    void expectSameAfterFreshLogin(const std::function<Record()>& describe = {},
                                   const std::vector<std::string>& commands = {});

    // Writes six moments of the next seconds as build/PRESET/screenshots/NAME.png.
    void filmStrip(const std::string& name, double seconds);

    server::GameServer server;
    Traffic traffic;
    ScratchFolder home;
    // The client's log, which is printed when the test fails.
    std::vector<std::string> logged;
    // The real seconds that a wait lasts at least before it gives up, for the chat's messages.
    double patience = 30;

protected:
    void frame() override;
    void setClockToNoon();

private:
    [[noreturn]] void giveUp(const std::string& why) const;

    std::string account_;
    Handler<int> tutorial_;  // while it is switched off
};

// Tests that begin in the town.
struct VeteranTest : testing::Test, ClientHarness {
    explicit VeteranTest(const Launch& how = {}) { enterAsVeteran(how); }
};

struct NewcomerTest : testing::Test, ClientHarness {
    explicit NewcomerTest(const Launch& how = {}) { enterAsNewcomer(how); }
};
