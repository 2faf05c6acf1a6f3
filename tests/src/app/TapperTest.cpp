#include <gtest/gtest.h>

#include <cstdlib>

#include "Gallery.h"
#include "engine/data/Random.h"
#include "src/common/JsonManager.h"
#include "src/display/Display.h"
#include "src/display/UIButton.h"

// Somebody who taps, drags and flings without a plan. Whatever that opens must come to an end,
// and nothing may crash. SIXFOLD_TAPPER_SECONDS says for how much game time.
namespace {

constexpr int textCancel = 40061;
constexpr Vec2 corner{4, 4};

struct TapperTest : testing::Test, GalleryHarness {
    TapperTest() { open(); }

    void open() {
        auto* ground = runningScene()->addAt<UIBlank>(-1, Size{640, 1136});
        ground->setPosition(320, 568);
        ground->luaFun = [this] { ++reached; };
        display.pushView<WidgetPage>();
    }
    float within(float size) { return static_cast<float>(random.real()) * size; }
    Vec2 anywhere() { return {within(640), within(1136)}; }

    // True when, with all views closed, a tap reaches the scene again: at the latest once the
    // player has answered the question and tapped the award pop-up away.
    bool comesToRest() {
        for (int i = 0; i < 5; ++i) {
            wait(2);
            display.closeAll();
            if (Node* cancel = findText(JsonManager::getText(textCancel))) tap(cancel);
            reached = 0;
            tap(corner);
            if (reached > 0) return true;
        }
        return false;
    }

    void actOnce() {
        std::int64_t dice = random.integer(0, 99);
        if (dice < 50) {
            std::vector<UIButton*> buttons = findAll<UIButton>();
            tap(buttons.empty() ? anywhere() : middle(*buttons[random.integer(0, buttons.size() - 1)]));
        } else if (dice < 70) {
            tap(anywhere());
        } else if (dice < 85) {
            drag(anywhere(), anywhere(), random.real());
        } else if (dice < 98) {
            fling(anywhere(), anywhere());
        } else {
            // A logout, whatever is going on.
            show<Scene>("next");
            display.forgetViews();
            open();
            display.closeAll();
            reached = 0;
            tap(corner);
            EXPECT_EQ(reached, 1) << "something of the last scene holds the next one";
        }
        if (display.viewCount() == 0) display.pushView<WidgetPage>();
    }

    void frame() override {
        ++frames;
        GalleryHarness::frame();
    }

    Random random{1};
    int frames = 0;
    int reached = 0;
};

}  // namespace

TEST_F(TapperTest, findsNothingThatStaysOrBreaks) {
    const char* asked = std::getenv("SIXFOLD_TAPPER_SECONDS");
    double seconds = asked ? std::atof(asked) : 20;
    while (frames / 60.0 < seconds) {
        actOnce();
        if (random.integer(0, 199) == 0) {
            ASSERT_TRUE(comesToRest()) << shownTexts();
        }
    }
    EXPECT_TRUE(comesToRest()) << shownTexts();
}
