#include "ClientHarness.h"

#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/data/Settings.h"
#include "engine/data/Store.h"
#include "launcher/Client.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/display/Display.h"
#include "src/managers/NativeBridge.h"

ClientHarness::~ClientHarness() {
    gameModeData.loginOutAll();
    models.reset();
    store.open("");
    nativeBridge.phone = {};
}

void ClientHarness::start(const std::vector<std::string>& options) {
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
    all.insert(all.end(), options.begin(), options.end());
    std::vector<const char*> arguments;
    for (const std::string& option : all) arguments.push_back(option.c_str());
    startClient(static_cast<int>(arguments.size()), arguments.data());
    step();
}

void ClientHarness::press(std::string_view textOrName) {
    tap(textOrName);
    EXPECT_TRUE(waitUntil([] { return !display.isLoading(); })) << "No answer to \"" << textOrName << '"';
}

void ClientHarness::waitFor(std::string_view text) {
    EXPECT_TRUE(waitUntil([&] { return findTextWith(text) != nullptr; }))
        << '"' << text << "\" does not come. On the screen:\n"
        << shownTexts();
}

void ClientHarness::waitForScene(std::string_view name) {
    EXPECT_TRUE(waitUntil([&] { return runningScene() && runningScene()->name() == name; }))
        << name << " does not come. On the screen:\n"
        << shownTexts();
}
