#include <gtest/gtest.h>

#include "src/common/JsonManager.h"
#include "tests/client/ClientHarness.h"
#include "tests/client/Languages.h"

namespace {

// The road that every player begins on, in one of the languages.
struct RoadToTown : testing::TestWithParam<Language>, ClientHarness {
    // The screen as it is when all has come to rest.
    void look(const std::string& what) {
        wait(0.3);
        screenshot(std::string("road-") + GetParam().code + "-" + what);
    }
};

std::string text(int id) {
    return JsonManager::getText(id);
}

}  // namespace

TEST_P(RoadToTown, ofANewcomer) {
    start();
    look("1-launcher");
    waitForScene("LoginScene");
    tap("语言  language");
    look("2-language");
    tap(GetParam().name);
    wait(2);  // until the tip is gone
    look("3-login");
    tap(text(20060));
    look("4-servers");
    tap("close");

    tap(text(19657));
    typeInto("newcomer");
    look("5-sign-in");
    press(text(19651));
    press("signIn");
    waitFor(text(19562));
    look("6-signed-in");
    press(text(19657));
    skipToResult();
    look("7-role");
    tap(text(40384));
    wait(1.2);
    look("8-name");
    press("create");
    waitForScene("MainTownScene");
    wait(1);
    look("9-town");
}

INSTANTIATE_TEST_SUITE_P(InEveryLanguage, RoadToTown, everyLanguage(), testing::PrintToStringParamName());
