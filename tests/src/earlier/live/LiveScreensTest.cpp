/*
 * Runs older screens on the live display, with the game's harness around them. One test covers the
 * moment from which a pop-up may be closed, the other the tips layer across changes of scene.
 */
#include <gtest/gtest.h>

#include "src/common/Lookup.h"
#include "src/display/Display.h"
#include "src/earlier/live/BianshenEffectNode.h"
#include "src/earlier/live/LiveSceneManager.h"
#include "src/earlier/live/RoleHeadNode.h"
#include "src/earlier/live/ShowHeroSkinNode.h"
#include "src/enum/text/InfoText.h"
#include "tests/game/GameHarness.h"

namespace {

struct OlderOnLive : testing::Test, GameHarness {
    OlderOnLive() {
        registerViews<earlier::ShowHeroSkinNode, earlier::RoleHeadNode, earlier::BianshenEffectNode>();
    }
};

TEST_F(OlderOnLive, theSkinPopUpClosesOnlyAfterItsOpening) {
    // The pop-up must open for both skins, but the aptitude text is expected only for the first.
    for (int skin : {11600103, 5}) {
        display.pushView<earlier::ShowHeroSkinNode>({{"cardId", 116001}, {"skinId", skin}});
        // Comes during the opening and must be ignored; the same tap after the wait closes the
        // view.
        tap(Vec2{320, 568});
        wait(2);
        EXPECT_TRUE(findText(text(Text::newSkin)));
        EXPECT_EQ(findText(text(Text::aptitude)) != nullptr, skin != 5);
        if (skin != 5) screenshot("earlier-skin");
        tap(Vec2{320, 568});
        EXPECT_EQ(display.viewCount(), 0u);
    }
}

TEST_F(OlderOnLive, everySceneGetsATipsLayerOfItsOwn) {
    SceneManager::registerScene("CityScene",
                                [](const Value&) { return std::make_unique<Scene>("CityScene"); });
    earlier::LiveSceneManager scenes;
    // The second visit replaces a scene of the same name, so a layer kept from the first would
    // fail the check of its parent.
    for (int visit = 0; visit < 2; ++visit) {
        scenes.changeScene("CityScene");
        step(3);
        EXPECT_EQ(scenes.runningSceneName(), "CityScene");
        ASSERT_TRUE(scenes.getTipsLayer());
        EXPECT_EQ(scenes.getTipsLayer()->parent(), runningScene());
    }
}

}  // namespace
