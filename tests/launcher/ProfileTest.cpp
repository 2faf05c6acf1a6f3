#include <gtest/gtest.h>

#include "ClientHarness.h"
#include "engine/scene/TextEntry.h"
#include "src/common/JsonManager.h"
#include "src/display/Display.h"

namespace {

struct Profile : testing::TestWithParam<const char*>, ClientHarness {
    void shot(const std::string& name) {
        wait(0.3);
        screenshot(name + "-" + GetParam());
    }
};

}  // namespace

TEST_P(Profile, changesWhoThePlayerIs) {
    server.tell("start veteran");
    enterTown(GetParam());
    shot("town");
    tap(Vec2{62, 1040});
    shot("profile");
    press("rename");
    shot("profile-rename");
    display.closeView();
    display.pushView<RoleHeadNode>();
    shot("profile-frames");
    tap(JsonManager::getText(40164));
    shot("profile-heads");
    display.closeView();
    display.pushView<GiftView>();
    shot("profile-gift");
    display.showLvUp();
    shot("level-up-1");
    wait(2);
    shot("level-up");
}

INSTANTIATE_TEST_SUITE_P(Languages, Profile, testing::Values("cn", "en"));
