#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "src/earlier/platform/Platform.h"
#include "src/earlier/screens/guide/GuideManager.h"
#include "tests/harness/Harness.h"
#include "tests/src/earlier/fakes/FakeComponents.h"
#include "tests/src/earlier/fakes/FakeTown.h"
#include "tests/src/earlier/fakes/OlderGame.h"

namespace earlier {

// What the older screens need beyond OlderGame: their artwork, and the town's managers.
struct OlderTown : OlderGame {
    OlderTown();

    Installed<FakeChat, g_chatManager> chat;
    Installed<FakeActivities, g_activityManager> activities;
    Installed<FakeArena, g_arenaManager> arena;
    Installed<FakeEnergy, g_energyManager> energy;
    Installed<LeagueManager, g_leagueManager> league;
    Installed<MiJingManager, g_miJingManager> secretRealm;
    Installed<FakePetCalculator, g_petCalculateManager> calculator;
    Installed<GuideManager, g_guideManager> guide;
};

// The older game in a window, with an empty town as the running scene.
struct OlderScreenTest : testing::Test, OlderTown, Harness {
    using Texts = std::vector<std::string>;

    OlderScreenTest();

    // Whether a touch there gets through to the town behind everything.
    bool reachesTown(Vec2 place = screenCentre);

    Platform platform;
    FakeTown* town = show<FakeTown>();
};

// A row of the test that opens every screen, lets it run to its end, saves the screenshot
// "earlier-NAME", and in further runs removes it in the middle of its show.
struct ScreenRow {
    std::string name;
    // Sets the fakes up and opens the screen below `parent`, or on the tips layer. It may play on.
    void (*open)(OlderScreenTest& test, Node* parent);
    double seconds = 1;  // until its picture is taken
};

inline void PrintTo(const ScreenRow& row, std::ostream* out) {
    *out << row.name;
}

//     INSTANTIATE_TEST_SUITE_P(Town, EveryScreen, testing::ValuesIn(rows),
//     testing::PrintToStringParamName());
struct EveryScreen : OlderScreenTest, testing::WithParamInterface<ScreenRow> {};

}  // namespace earlier
