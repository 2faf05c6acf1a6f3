/*
 * Checks that the manager calls its loader before the factory of a scene, by letting both append
 * to one string.
 */
#include <gtest/gtest.h>

#include "engine/scene/Scene.h"
#include "src/display/SceneManager.h"
#include "tests/game/GameHarness.h"

namespace {

std::string steps;

}  // namespace

TEST(SceneLoader, runsBeforeEachSceneIsMade) {
    GameHarness game;
    steps.clear();
    SceneManager::registerScene("LoadedScene", [](const Value&) {
        steps += "made;";
        return std::make_unique<Scene>("LoadedScene");
    });
    SceneManager manager;
    manager.setLoader([](std::string_view kind, std::string_view name) {
        steps.append(kind).append(" ").append(name).append(";");
    });
    // Setting the loader has already run it once, before any change of scene.
    EXPECT_EQ(steps, "scene scene_res;");
    manager.changeScene("LoadedScene");
    EXPECT_EQ(steps, "scene scene_res;scene scene_res;made;");
}
