/*
 * Puts many widgets on one screen and saves pictures of it, once for each of three languages. No
 * expectation is written here: the images are the result. The view lays itself out in its
 * constructor, so pushing it is enough to get the whole screen. The test takes one picture of that
 * and a second with a question and a tip on top.
 */
#include <gtest/gtest.h>

#include "engine/scene/ScrollView.h"
#include "engine/scene/Sprite.h"
#include "src/common/JsonManager.h"
#include "src/display/Display.h"
#include "src/display/FlyImg.h"
#include "src/display/ScrollCellTable.h"
#include "src/display/Sprites.h"
#include "src/display/TabCtrl.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/display/UIProgressBar.h"
#include "tests/game/GameHarness.h"

namespace {

// Every widget in each of its states, to be looked at.
class GalleryView : public View {
public:
    GalleryView() {
        addAt<FlyImg>(-1, "res/common/uiMain/main_bg.png");
        float x = 90;
        for (const char* picture : {"btn_normalRed.png", "btn_normalBlue.png", "btn_normalGreen.png"}) {
            add<UIButton>(picture, JsonManager::getText(10040))->setPosition(x, 1060);
            x += 170;
        }
        add<UIButton>("btn_info.png")->setPosition(590, 1060);

        auto* tabs = add<TabCtrl>(Vec2{150, 0});
        tabs->setPosition(110, 980);
        tabs->setList("btn_tabLight.png", "btn_tabDark.png",
                      {JsonManager::getText(19805), JsonManager::getText(19806)}, [](int) { return true; });

        add<UIProgressBar>(0.65f, "res/common/uiMain/main_expFrame.png", "res/common/uiMain/main_exp.png")
            ->setPosition(490, 980);

        x = 40;
        // Three rows share this loop: the first stars at x 40 to 280, the second at 290 to 530,
        // the balls at 60 to 300 lower down. A sixth level would run the first row of stars into
        // the second.
        for (int level : {1, 6, 12, 20, 32}) {
            addChild(LuaUtil::getBSStar(level))->setPosition(x, 900);
            addChild(UiUtil::getWekeStar(level))->setPosition(x + 250, 900);
            addChild(UiUtil::getCardBallNode(level))->setPosition(x + 20, 810);
            x += 60;
        }
        auto* vip = add<Node>();
        vip->setPosition(500, 850);
        LuaUtil::drawVip(vip, 12);

        addSprite9(this, "public_twoFrame.png", {560, 460}, {320, 420});
        // 40 rows of 70 make 2800 in a window of 400, so the list can scroll. The frames repeat
        // after nine rows: row 9 gives 9 % 9 + 1 = 1 again.
        auto* list = add<ScrollCellTable>(Rect{60, 210, 520, 400}, 70, 40, [](Node* cell, int row) {
            addSprite(cell, "zr_frame" + std::to_string(row % 9 + 1), {40, 0})->setScale(0.6f);
            auto* name = cell->add<UILabel>(JsonManager::getText(40000 + row), 22.0f);
            name->setAnchor(0, 0.5f);
            name->setPosition(90, 0);
        });
        list->scrollView()->setInertia(true);
    }
};

struct Gallery : testing::TestWithParam<const char*>, GameHarness {
    // The harness gets the language before the view is built, and the view has to be registered
    // before the test pushes it by its type.
    Gallery() : GameHarness(GetParam()) { registerView<GalleryView>(); }
};

}  // namespace

TEST_P(Gallery, showsEveryWidget) {
    display.pushView<GalleryView>();
    wait(0.1);
    screenshot(std::string("widgets-") + GetParam());
    display.confirmView(JsonManager::getText(40597), {}, JsonManager::getText(10040));
    display.showTip(JsonManager::getText(40232, {12}));
    // Long enough for the tip to be on its way and too short for it to be gone; OverlayTest still
    // finds one after 0.92 seconds.
    wait(0.45);
    screenshot(std::string("overlays-") + GetParam());
}

INSTANTIATE_TEST_SUITE_P(Languages, Gallery, testing::Values("cn", "tw", "en"));
