/*
 * Checks how a scrolling list answers to fingers, flings and calls from the program, by sending
 * touches through the harness and reading the offset. The offset is where the content's lower left
 * corner lies in the view: 0 shows the bottom, and the view's height minus the content's, 500 -
 * 2000 = -1500, shows the top. A finger that moves up raises it. What goes on after the finger has
 * left, gliding or springing back, needs frames, so the tests wait before they compare.
 */
#include "engine/scene/ScrollView.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/scene/TouchDispatcher.h"
#include "engine/scene/TouchPanel.h"
#include "tests/harness/Harness.h"

namespace {

struct ScrollViewTest : testing::Test, Harness {
    // Initialised after the bases, so the harness already has its running scene.
    ScrollView* list = runningScene()->add<ScrollView>(Size{400, 500});

    ScrollViewTest() { list->setContentHeight(2000); }
    void pull(float way) { drag({200, 200}, {200, 200 + way}); }
};

}  // namespace

TEST_F(ScrollViewTest, showsItsTopFirstAndKeepsItWhenTheContentGrows) {
    EXPECT_EQ(list->offset().y, -1500);
    list->setContentHeight(3000);
    EXPECT_EQ(list->offset().y, -2500);
    pull(100);
    list->setContentHeight(2000);
    // The distance from the top is kept, not the offset: 100 below the top of -1500.
    EXPECT_EQ(list->offset().y, -1400);
    list->setContentHeight(10);
    // Content never gets smaller than the view, which leaves only the offset 0.
    EXPECT_EQ(list->contentSize().height, 500);
    EXPECT_EQ(list->offset().y, 0);
}

TEST_F(ScrollViewTest, stopsAtItsEndsOrSpringsBackToThem) {
    pull(-100);
    EXPECT_EQ(list->offset().y, -1500);
    list->setBounce(true);
    touchDown({200, 300});
    touchMove({200, 100});
    // Pulled beyond the top by more than 50, though the finger has gone 200.
    EXPECT_LT(list->offset().y, -1550);
    touchUp({200, 100});
    wait(1);
    EXPECT_EQ(list->offset().y, -1500);
    fling({200, 100}, {200, 400});
    wait(0.1);
    fling({200, 100}, {200, 400});
    fling({200, 100}, {200, 400});
    wait(3);
    EXPECT_EQ(list->offset().y, 0);
}

// Also where it turns round, and stands for a frame or two.
TEST_F(ScrollViewTest, reachesNothingInItWhileItSpringsBack) {
    list->setBounce(true);
    list->add<TouchPanel>(Size{400, 2000});
    // The list itself may be among the results, so only a second one tells that the panel in it
    // was reached.
    const auto isReached = [] { return TouchDispatcher::reachedFrom(runningScene(), {200, 200}).size() > 1; };
    EXPECT_TRUE(isReached());
    fling({200, 300}, {200, 100});
    // Looks at every frame until the list is within 5 of its end, so a single frame that lets a
    // touch through is noticed.
    while (list->offset().y < -1505) {
        EXPECT_FALSE(isReached()) << list->offset().y;
        step();
    }
    wait(1);
    EXPECT_TRUE(isReached());
}

TEST_F(ScrollViewTest, glidesOnOnlyWithInertia) {
    list->setInertia(false);
    fling({200, 100}, {200, 200});
    wait(1);
    EXPECT_EQ(list->offset().y, -1400);
    list->setInertia(true);
    fling({200, 100}, {200, 200});
    wait(0.2);
    float after = list->offset().y;
    // The drag alone gives -1300. Whatever is beyond that is gliding.
    EXPECT_GT(after, -1280);
    // A touch stops it, and a finger that rests before it leaves flings nothing.
    touchDown({200, 100});
    // The rest makes the finger's speed zero before it leaves.
    step(20);
    touchUp({200, 100});
    float stopped = list->offset().y;
    wait(1);
    EXPECT_EQ(list->offset().y, stopped);
}

// Or the next quick tap would only stop it.
TEST_F(ScrollViewTest, aTapThatRollsFlingsNothing) {
    for (const float way : {14.0f, 40.0f}) {
        flick({200, 200}, {0, way}, 0.05);
        // Read after the finger has left, so only gliding counts. The short way of 14 gives none,
        // the one of 40 does.
        const float before = list->offset().y;
        wait(0.1);
        EXPECT_EQ(list->offset().y > before, way > 15) << way;
    }
}

TEST_F(ScrollViewTest, aFingerThatComesBackInFullMovementFlings) {
    // Makes room above, or the end of the list would stop the fling.
    pull(300);
    touchDown({200, 200});
    for (const float y : {240, 280, 320, 280, 240}) touchMove({200, y});
    touchUp({200, 200});
    const float before = list->offset().y;
    wait(0.1);
    // The finger ends where it began, so the last movement decides and not the whole way.
    EXPECT_LT(list->offset().y, before - 50);
}

TEST_F(ScrollViewTest, doesNotJumpWhenATremblingFingerBeginsToMove) {
    touchDown({200, 100});
    float last = list->offset().y;
    for (float way = 1; way <= 20; ++way) {
        touchMove({200, 100 + way});
        // exchange() keeps the new offset for the next round, so each step is measured against the
        // one before.
        EXPECT_LE(std::fabs(list->offset().y - std::exchange(last, list->offset().y)), 1.001f);
    }
    // 15 of the 20 steps have arrived. What was held back at the beginning is not made up for in
    // one leap.
    EXPECT_EQ(list->offset().y, -1485);
}

TEST_F(ScrollViewTest, jumpsAndScrollsSlowingDown) {
    list->scrollToBottom();
    EXPECT_EQ(list->offset().y, 0);
    list->scrollToTop(4);
    wait(1);
    EXPECT_LT(list->offset().y, -800) << "more than half of the way in a quarter of the time";
    wait(3.1);
    EXPECT_EQ(list->offset().y, -1500);
    // A touch takes over.
    list->scrollToBottom(4);
    wait(0.5);
    touchDown({200, 100});
    float held = list->offset().y;
    wait(1);
    EXPECT_EQ(list->offset().y, held);
}

TEST_F(ScrollViewTest, staysWithTheFingerThatHoldsIt) {
    list->setBounce(true);
    touchDown({200, 300});
    list->scrollToBottom(0.2f);
    wait(0.5);
    // The call came while the finger was down and has not moved the list, not even when its time
    // was over.
    EXPECT_EQ(list->offset().y, -1500);
    touchMove({200, 100});
    touchUp({200, 100});
    wait(1);
    EXPECT_EQ(list->offset().y, -1500) << "it springs back";
}

TEST_F(ScrollViewTest, scrollsSideways) {
    auto* strip = runningScene()->add<ScrollView>(Size{400, 100}, ScrollView::Direction::Horizontal);
    strip->setContentWidth(700);
    EXPECT_EQ(strip->offset(), (Vec2{0, 0}));
    drag({300, 50}, {200, 90});
    // Only the sideways part of the slanted drag counts.
    EXPECT_EQ(strip->offset(), (Vec2{-100, 0}));
    strip->setOffset({-1000, 0});
    // Held to the range from 400 - 700 = -300 to 0.
    EXPECT_EQ(strip->offset(), (Vec2{-300, 0}));
}
