#include <gtest/gtest.h>

#include "ClientHarness.h"
#include "engine/scene/TextEntry.h"

namespace {

struct RoadToTown : testing::Test, ClientHarness {};

}  // namespace

TEST_F(RoadToTown, ofANewcomer) {
    start();
    screenshot("road-1-launcher");
    waitForScene("LoginScene");
    wait(0.3);
    screenshot("road-2-login");

    tap("点击换区");
    wait(0.3);
    screenshot("road-3-servers");
    tap(Vec2{582, 870});
    tap("语言  language");
    wait(0.3);
    screenshot("road-4-language");
    tap("English");
    waitFor("Play");

    tap("Play");
    wait(0.3);
    tap(find<TextEntry>());
    type("newcomer");
    screenshot("road-5-sign-in");
    press("Register");
    press("signIn");
    waitFor("Signed in");
    screenshot("road-6-signed-in");
    press("Play");
    waitFor("Random");
    wait(0.3);
    screenshot("road-7-role");
    tap(Vec2{536, 330});
    wait(1.2);
    screenshot("road-8-name");
    press("create");
    waitForScene("MainTownScene");
    wait(1);
    screenshot("road-9-town");
}
