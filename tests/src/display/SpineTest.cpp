/*
 * Checks which skeleton file and animation a skin number leads to, and that a figure played once
 * sends its event and then leaves the scene by itself.
 */
#include <gtest/gtest.h>

#include "src/common/EventA3.h"
#include "src/common/LuaUtil.h"
#include "src/display/SpineManager.h"
#include "src/enum/ClintEnum.h"
#include "tests/game/GameHarness.h"

namespace {

struct SpineTest : testing::Test, GameHarness {
    // The switch is global and would give the next test the other pictures.
    ~SpineTest() override { LuaUtil::IS_CHECK = false; }
};

}  // namespace

TEST_F(SpineTest, aSkinBringsItsFigure) {
    auto figure = SpineManager::createSpineBySkin(11800101);
    EXPECT_EQ(figure->shownPicture(), "res/commonNo/effect/card/card_11800101.json");
    EXPECT_EQ(figure->playing(), "stand");
    // An unknown skin still gives a figure, but one that plays nothing.
    EXPECT_EQ(SpineManager::createSpineBySkin(1)->playing(), "");

    LuaUtil::IS_CHECK = true;
    EXPECT_EQ(SpineManager::createSpineBySkin(11800101)->shownPicture(),
              "res/checkEft/card/card_11600101.json");
    addRow("skin", {{"id", 2}, {"className", "x"}, {"Scale", 0.5}, {"skinX", 7}});
    figure = SpineManager::createSpineBySkin(2);
    EXPECT_EQ(figure->shownPicture(), "res/checkEft/card/hnCard.json");
    EXPECT_EQ(figure->scaleX(), 0.5f);
    EXPECT_EQ(figure->position(), (Vec2{7, 0}));
}

TEST_F(SpineTest, whatPlaysOnceSendsItsEventsAndGoes) {
    int begins = 0;
    EventHandler count = [&] { ++begins; };
    dataEvent.addEventListener(ClintEnum::vebrate1Begin, count);
    // The reference turns false once the figure is gone, which a plain pointer could not show.
    NodeRef<SkeletonNode> figure = runningScene()->addChild(
        SpineManager::createPlayOnece("res/commonNo/effect/battle/zhandoukaishi", "begin"));
    SpineManager::registerSpineEventHandler(figure);
    double seconds = figure->length("begin");
    ASSERT_GT(seconds, 0.1);
    wait(seconds - 0.05);
    EXPECT_TRUE(figure);
    wait(0.1);
    EXPECT_FALSE(figure);
    EXPECT_EQ(begins, 1);
    // The handler refers to the local `begins`, so it must not stay registered after this test.
    dataEvent.removeEventListener(ClintEnum::vebrate1Begin, count);
}
