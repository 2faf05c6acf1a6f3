/*
 * Checks what lies over a screen: questions, the busy overlay, the shade and tips. A blank button
 * in the corner serves as a probe, since a tap that raises its counter has got through to the
 * screen. The tests put overlays up, take them down or change the scene, and ask the probe each
 * time. The display is shared, so locks must not outlive the scene they were made for.
 */
#include <gtest/gtest.h>

#include "engine/scene/Stage.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/display/Display.h"
#include "src/display/UIButton.h"
#include "tests/game/GameHarness.h"

// Declared outside the unnamed namespace, because showLvUp() opens this very type; a class of the
// same name inside would be another one.
class LevelUpView : public View {};

namespace {

constexpr int textConfirm = 10040;
constexpr int textCancel = 40061;

struct OverlayTest : testing::Test, GameHarness {
    OverlayTest() { placeButton(); }

    void placeButton() {
        // The button belongs to the scene running now, so a test that changes the scene has to
        // place it again.
        auto* button = runningScene()->add<UIBlank>(Size{100, 100});
        button->setPosition(100, 100);
        button->luaFun = [this] { ++reached; };
    }
    // Whether a tap reaches the screen under the overlays.
    bool isFree() {
        // Compares before and after, as the probe itself raises reached each time it gets through.
        int before = reached;
        tap(Vec2{100, 100});
        return reached > before;
    }
    void tapText(int id) { tap(JsonManager::getText(id)); }

    int reached = 0;
};

}  // namespace

TEST_F(OverlayTest, oneQuestionAtATime) {
    int confirmed = 0;
    display.confirmView("first", [&] { ++confirmed; });
    display.confirmView("second", [&] { confirmed += 10; });
    EXPECT_FALSE(findText("second"));
    EXPECT_FALSE(isFree());
    tapText(textCancel);
    EXPECT_EQ(confirmed, 0);
    // The second question was dropped and not queued, or it would cover the screen now.
    EXPECT_TRUE(isFree());

    // The answer may ask the next question.
    display.confirmView("third", [&] { display.confirmView("fourth", [&] { ++confirmed; }); });
    // The question has to count as closed before its handler runs; otherwise the rule of one at a
    // time would drop the fourth.
    tapText(textConfirm);
    EXPECT_FALSE(findText("third"));
    tapText(textConfirm);
    EXPECT_EQ(confirmed, 1);
    EXPECT_TRUE(isFree());
}

TEST_F(OverlayTest, whatComesUpEndsThePressUnderIt) {
    registerView<LevelUpView>();
    const std::pair<const char*, void (*)()> all[] = {
        {"question", [] { display.confirmView("question"); }},
        {"busy overlay", [] { display.showMiniLoading(true); }},
        {"shade", [] { display.unClickShade(true); }},
        {"view", [] { display.pushView<LevelUpView>(); }},
        {"scene", [] { display.replaceScene(std::make_unique<Scene>()); }},
    };
    for (auto [name, comeUp] : all) {
        show<Scene>("next");
        placeButton();
        touchDown({100, 100});
        comeUp();
        // The release goes straight to the stage, so no frame passes between what came up and the
        // lifted finger. The press must already be over by then.
        mainStage.touches.up(0, {100, 100});
        mainStage.dispatchTouches();
        EXPECT_EQ(reached, 0) << name;
    }
}

TEST_F(OverlayTest, allLocksEndWithTheirScene) {
    display.confirmView("question");
    display.showMiniLoading(true);
    display.unClickShade(true);
    EXPECT_FALSE(isFree());
    show<Scene>("next");
    placeButton();
    EXPECT_TRUE(isFree());
    // A new question must be accepted too: the old one went with its scene and may not go on
    // counting as open.
    display.confirmView("question");
    EXPECT_TRUE(findText("question"));
}

TEST_F(OverlayTest, theBusyOverlayIsASwitch) {
    display.showMiniLoading(false);
    EXPECT_TRUE(isFree());
    display.showMiniLoading(true);
    display.showMiniLoading(true);
    EXPECT_FALSE(isFree());
    // Calls are not counted: one false undoes two trues, and the false at the start leaves no
    // debt.
    display.showMiniLoading(false);
    EXPECT_TRUE(isFree());
}

TEST_F(OverlayTest, theShadeIsPutUpOnce) {
    display.unClickShade(true);
    display.unClickShade(true);
    EXPECT_FALSE(isFree());
    display.unClickShade(false);
    EXPECT_TRUE(isFree());
}

TEST_F(OverlayTest, tipsRiseSideBySideAndGo) {
    display.showTip("one");
    wait(0.5);
    display.showTip("two");
    EXPECT_TRUE(isFree());
    EXPECT_TRUE(findText("one"));
    // The first tip is now 1.42 seconds old and gone, the second 0.92 and still up. Each runs on
    // its own clock.
    wait(0.92);
    EXPECT_FALSE(findText("one"));
    EXPECT_TRUE(findText("two"));
    wait(0.5);
    EXPECT_FALSE(findText("two"));
}

TEST_F(OverlayTest, reviewModeHidesNewLevels) {
    registerView<LevelUpView>();
    LuaUtil::IS_CHECK = true;
    display.showLvUp();
    EXPECT_FALSE(find<LevelUpView>());
    // The flag is static and would carry over into later tests, so it is put back here.
    LuaUtil::IS_CHECK = false;
    display.showLvUp();
    EXPECT_TRUE(find<LevelUpView>());
}
