/*
 * Checks when a change of scene takes effect, what the new scene is made with and what ends with
 * the old one. The fixture registers factories that note their record in `made` and return a bare
 * scene under the registered name, so the running scene can be told by its name. changeScene only
 * asks for the change; the frames stepped afterwards carry it out.
 */
#include <gtest/gtest.h>

#include "engine/data/Scheduler.h"
#include "src/common/TimeLiteA3.h"
#include "src/display/SceneManager.h"
#include "tests/game/GameHarness.h"

namespace {

// What each scene was made with, oldest first.
std::vector<Value> made;

struct SceneTest : testing::Test, GameHarness {
    SceneTest() {
        made.clear();
        add<0>("LoginScene");
        add<1>("MainTownScene");
        add<2>("BattleScene");
        // Wherever an earlier test has left.
        go("MainTownScene");
        go("MainTownScene");
        made.clear();
    }

    // Each number has its own `known`, which the factory reads without a capture after add has
    // returned. With one shared string all three scenes would bear the last name.
    template <int Number>
    static void add(const char* name) {
        static std::string known;
        known = name;
        SceneManager::registerScene(name, [](const Value& record) -> std::unique_ptr<Scene> {
            made.push_back(record);
            return std::make_unique<Scene>(known);
        });
    }
    void go(const char* name) {
        g_sceneManager.changeScene(name);
        wait(0.1);
    }
    static std::string running() { return runningScene()->name(); }
};

}  // namespace

TEST_F(SceneTest, aSceneGetsItsDataAndBothNames) {
    g_sceneManager.changeScene("BattleScene", Value::parse(R"({"data": {"round": 3}})"));
    EXPECT_EQ(running(), "MainTownScene") << "what runs in this frame still finds the old scene";
    step();
    EXPECT_EQ(running(), "BattleScene");
    EXPECT_EQ(made.back().toJson(), R"({"data":{"round":3},"from":"MainTownScene","to":"BattleScene"})");
}

TEST_F(SceneTest, theSpeedOfABattleEndsWithIt) {
    go("BattleScene");
    setTimeScale(3);
    go("MainTownScene");
    EXPECT_EQ(timeScale(), 1);
}

TEST_F(SceneTest, theWayToTheLoginShowsItsPicture) {
    g_sceneManager.changeScene("LoginScene");
    step();
    EXPECT_EQ(running(), "TempScene");
    // TempScene comes from none of the factories above.
    EXPECT_TRUE(made.empty());
    wait(0.1);
    EXPECT_EQ(running(), "LoginScene");

    // The battle of a newcomer begins at once.
    g_sceneManager.changeScene("BattleScene");
    step();
    EXPECT_EQ(running(), "BattleScene");
}

TEST_F(SceneTest, theLastSwitchWins) {
    g_sceneManager.changeScene("LoginScene");
    step();
    // In the very frame in which the login would be made.
    TimeLiteA3::delayCall(0.001, [] { g_sceneManager.changeScene("BattleScene"); });
    wait(0.2);
    EXPECT_EQ(running(), "BattleScene");
    // The login that was due in that frame was never made.
    EXPECT_EQ(made.size(), 1u);
}
