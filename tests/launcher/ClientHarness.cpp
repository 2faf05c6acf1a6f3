/*
 * Runs the whole client inside the test program and plays it through its login screens. start()
 * clears the state of earlier runs, builds a command line whose addresses all lead to the
 * harness's own server, and hands it to the launcher. The other methods tap or type through the
 * base harness and then step the client until a condition holds; a wait that fails is noted with
 * EXPECT, so the test goes on after it. The client lives in globals, so two harnesses at the same
 * time would disturb each other.
 */
#include "ClientHarness.h"

#include <gtest/gtest.h>

#include "SourceRoot.h"
#include "engine/data/Files.h"
#include "engine/data/Settings.h"
#include "engine/data/Store.h"
#include "engine/scene/TextEntry.h"
#include "launcher/Client.h"
#include "src/common/JsonManager.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/display/Display.h"
#include "src/managers/NativeBridge.h"

ClientHarness::~ClientHarness() {
    // These globals outlive the harness, and without this the next test in the same program would
    // begin with this one's login, models and phone.
    gameModeData.loginOutAll();
    models.reset();
    store.open("");
    nativeBridge.phone = {};
}

void ClientHarness::start(const std::vector<std::string>& options) {
    // The home folder is not emptied, so a second start finds what the first one wrote there.
    gameModeData.loginOutAll();
    settings = {};
    files = {};
    std::vector<std::string> all{"sixfold",
                                 "--settings=/dev/null",
                                 "--developerPassword=123456789",
                                 "--home=" + home.path(),
                                 "--package=" SIXFOLD_ROOT "/build/artwork",
                                 "--worldinfo=" + server.url(),
                                 "--updates=" + server.url() + "/update"};
    for (const char* group : {"development", "qn", "wz", "ky"}) {
        all.push_back(std::string("--gateway.") + group + "=" + server.url());
        all.push_back(std::string("--chat.") + group + "=" + server.address());
    }
    // The test's options come last because some repeat one from above, such as --worldinfo or
    // --home, and count on theirs to win.
    all.insert(all.end(), options.begin(), options.end());
    std::vector<const char*> arguments;
    // These pointers lead into the strings of "all", which must not change from here until the
    // client is prepared.
    for (const std::string& option : all) arguments.push_back(option.c_str());
    prepareClient(static_cast<int>(arguments.size()), arguments.data());
    startClient();
    step();
}

void ClientHarness::press(std::string_view textOrName) {
    tap(textOrName);
    EXPECT_TRUE(waitUntil([] { return !display.isLoading(); })) << "No answer to \"" << textOrName << '"';
}

void ClientHarness::typeInto(std::string_view words) {
    tap(find<TextEntry>());
    type(words);
}

void ClientHarness::waitFor(std::string_view text) {
    EXPECT_TRUE(waitUntil([&] { return findTextWith(text) != nullptr; }))
        << '"' << text << "\" does not come. On the screen:\n"
        << shownTexts();
}

void ClientHarness::waitForScene(std::string_view name) {
    // Between two scenes there may be none running, hence the check before its name is asked.
    EXPECT_TRUE(waitUntil([&] { return runningScene() && runningScene()->name() == name; }))
        << name << " does not come. On the screen:\n"
        << shownTexts();
}

void ClientHarness::enterTown(std::string_view language) {
    start();
    waitForScene("LoginScene");
    tap("语言  language");
    tap(language == "en" ? "English" : "简体中文");
    wait(0.1);
    // Labels are looked up by number only after the language is chosen, so the same steps serve
    // both languages.
    tap(JsonManager::getText(19657));
    typeInto("player");
    press(JsonManager::getText(19651));
    press("signIn");
    press(JsonManager::getText(19657));
    EXPECT_TRUE(waitUntil([&] { return findName("create") != nullptr; }));
    typeInto("Alba");
    press("create");
    waitForScene("MainTownScene");
    wait(0.1);
}
