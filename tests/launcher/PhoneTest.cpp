/*
 * Plays the client from the login to the town once for each channel and then makes a payment, with
 * the test server's address given for the notice of it. The runs differ only in the sdk and the
 * platform that they pass to start().
 */
#include <gtest/gtest.h>

#include "engine/data/Log.h"
#include "src/channel/SdkManager.h"
#include "src/common/JsonManager.h"
#include "src/data/RoleInfoModeData.h"
#include "tests/client/ClientHarness.h"

namespace {

struct Channel {
    const char *sdk, *platform;
};

struct Phone : testing::TestWithParam<Channel>, ClientHarness {
    CapturedLog log;  // keeps it quiet
};

}  // namespace

// The whole client as the build for a channel, with the stand-in for the phone's side.
TEST_P(Phone, SignsInAndPays) {
    start({std::string("--sdk=") + GetParam().sdk, std::string("--platform=") + GetParam().platform,
           "--phone.accounts=ann,ben", "--phone.payments=" + server.url() + "/server/tesk/payNotify.php",
           "--packageName=com.sixfold", "--packageVersion=1.2.3"});
    waitForScene("LoginScene");
    // The same text is pressed twice: first to sign in, and again once text 19562 is up, to go on
    // to the role.
    std::string play = JsonManager::getText(19657);
    press(play);
    waitFor(JsonManager::getText(19562));
    press(play);
    skipToResult();
    typeInto("Ann");
    press("create");
    waitForScene("MainTownScene");

    // Read before paying, because the test waits for a rise and not for a fixed amount.
    auto diamonds = roleInfoModeData.diamond;
    SdkManager::pay(3);
    EXPECT_TRUE(waitUntil([&] { return roleInfoModeData.diamond > diamonds; }));
}

// The sdk names the run, as in OfEveryChannel/Phone.SignsInAndPays/wzSDK, so no two channels may
// share one.
INSTANTIATE_TEST_SUITE_P(OfEveryChannel, Phone,
                         testing::Values(Channel{"qnsdk", "android"}, Channel{"qnsdkIOS", "ios"},
                                         Channel{"wzSDK", "android"}, Channel{"wzKYSDK", "android"},
                                         Channel{"kyIOS", "ios"}),
                         [](const auto& channel) { return std::string(channel.param.sdk); });
