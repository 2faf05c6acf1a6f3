/*
 * Checks how touches are handed to the panels, lists and buttons of a running scene. Panels write
 * the phases they receive into a shared log; a test sends fingers in and compares the log, which
 * takeLog empties at the same time. Touches given straight to mainStage.touches wait there until a
 * frame is stepped, so a test can put several into one frame. The expected lists often depend on
 * the order in which panels were added, since a later sibling lies in front of an earlier one.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "engine/scene/Button.h"
#include "engine/scene/Label.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TouchPanel.h"
#include "tests/harness/Harness.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct TouchTest : testing::Test, Harness {
    std::vector<std::string> log;

    // Leaves the log empty, so an expectation covers just what came since the previous call; a
    // call whose result is dropped discards what the preparation wrote.
    std::vector<std::string> takeLog() { return std::exchange(log, {}); }

    // A panel of 100 by 100 with its lower left corner at the place, that writes down its
    // touches: "name down", "name release" ...
    TouchPanel* panel(Node* parent, std::string name, Vec2 corner = {}) {
        auto* made = parent->add<TouchPanel>(Size{100, 100});
        made->setAnchor(0, 0);
        made->setPosition(corner);
        listen(made, std::move(name));
        return made;
    }
    void listen(TouchPanel* made, std::string name) {
        made->onTouch = [this, name = std::move(name)](TouchPhase phase, const Touch& touch) {
            // The numeric value of the phase is the index, so these texts must stand in the order
            // of the TouchPhase values.
            const char* const phases[] = {" down", " move", " release", " cancel"};
            log.push_back(name + phases[static_cast<int>(phase)]);
            moves = touch.moves;
        };
    }
    int moves = 0;
};

constexpr Vec2 inside{50, 50};

}  // namespace

TEST_F(TouchTest, goesFromFrontToBackUntilSomeoneSwallowsIt) {
    panel(runningScene(), "back");
    TouchPanel* middle = panel(runningScene(), "middle");
    TouchPanel* front = panel(runningScene(), "front");
    front->setSwallowTouches(false);
    tap(inside);
    EXPECT_THAT(takeLog(), ElementsAre("front down", "middle down", "front release", "middle release"));

    front->setTouchable(false);
    // The tap has x = 50, which is not above 60, so middle refuses it and, with front untouchable,
    // it falls through to back.
    middle->accepts = [](const Touch& touch) { return touch.position.x > 60; };
    tap(inside);
    EXPECT_THAT(takeLog(), ElementsAre("back down", "back release"));

    // An area larger than the screen, behind everything.
    auto* everywhere = runningScene()->addAt<TouchPanel>(-1, Size{2000, 2000});
    everywhere->setPosition(320, 568);
    listen(everywhere, "everywhere");
    tap(Vec2{600, 1100});
    EXPECT_THAT(takeLog(), ElementsAre("everywhere down", "everywhere release"));
}

TEST_F(TouchTest, reachesNothingHiddenOrScaledToNothing) {
    Node* parent = runningScene()->add<Node>();
    panel(parent, "it");
    parent->setScale(1, 0);
    tap(inside);
    parent->setScale(1);
    parent->setVisible(false);
    tap(inside);
    EXPECT_THAT(takeLog(), IsEmpty());
    parent->setVisible(true);
    tap(inside);
    EXPECT_THAT(takeLog(), ElementsAre("it down", "it release"));
}

TEST_F(TouchTest, movesOnceAFrameAndOnlyForRealMovements) {
    panel(runningScene(), "it");
    touchDown(inside);
    for (float x : {61.0f, 62.0f, 63.0f}) mainStage.touches.move(0, {x, 50});
    step();
    // The finger is already at 63, 50, so these frames bring no further move.
    mainStage.touches.move(0, {63, 50});
    step(5);
    EXPECT_THAT(takeLog(), ElementsAre("it down", "it move"));
    // What happens within one frame comes in order, with the last movement before the end.
    mainStage.touches.move(0, {60, 50});
    mainStage.touches.move(0, {500, 500});
    // The finger lifts far outside the panel, which turns the release into a cancel.
    mainStage.touches.up(0, {500, 500});
    step();
    EXPECT_THAT(takeLog(), ElementsAre("it move", "it cancel"));
    EXPECT_EQ(moves, 2);
}

TEST_F(TouchTest, aFingerTremblesBeforeItMoves) {
    panel(runningScene(), "it");
    touchDown(inside);
    // The farthest of these places is 5 points from where the finger came down, too little to
    // count as a movement.
    for (Vec2 place : {Vec2{51, 50}, {55, 50}, {50, 45}, {47, 47}}) touchMove(place);
    EXPECT_THAT(takeLog(), ElementsAre("it down"));
    touchMove({57, 50});
    // This is 1 point from the start and is reported all the same: once the finger has gone 7
    // points away, short distances count too.
    touchMove({51, 50});
    touchUp({51, 50});
    EXPECT_THAT(takeLog(), ElementsAre("it move", "it move", "it release"));
    EXPECT_EQ(moves, 2);
}

TEST_F(TouchTest, belongsToWhoeverTookItUntilItEnds) {
    panel(runningScene(), "first");
    touchDown(inside);
    panel(runningScene(), "opened meanwhile");
    touchMove({60, 50});
    wait(0.5);
    // A second finger on the same panel has no effect, and does not reach what lies behind.
    mainStage.touches.down(1, inside);
    mainStage.touches.up(1, inside);
    // Finger 0 was last at 60, 50, so lifting it at 50, 50 gives a move before the release.
    touchUp(inside);
    EXPECT_THAT(takeLog(), ElementsAre("first down", "first move", "opened meanwhile down",
                                       "opened meanwhile release", "first move", "first release"));

    touchDown(inside);
    takeLog();
    mainStage.touches.loseAll();
    step();
    touchUp(inside);
    EXPECT_THAT(takeLog(), ElementsAre("opened meanwhile cancel"));

    // Also one that has begun in the same frame.
    mainStage.touches.down(7, inside);
    mainStage.touches.loseAll();
    step();
    EXPECT_THAT(takeLog(), ElementsAre("opened meanwhile down", "opened meanwhile cancel"));
}

// A second thumb must not set off what the first one's press has covered.
TEST_F(TouchTest, whatCoversTheScreenEndsThePressesUnderIt) {
    TouchPanel* opener = panel(runningScene(), "opener");
    panel(runningScene(), "other", {200, 0});
    auto* list = runningScene()->add<ScrollView>(Size{200, 200});
    list->setPosition(100, 300);
    list->setContentHeight(1000);
    panel(list, "row", {0, 850});
    opener->onTouch = [&](TouchPhase phase, const Touch&) {
        if (phase != TouchPhase::Release) return;
        log.push_back("opener release");
        // This runs while the touches of the frame are still being worked off. The lift of finger
        // 1 comes later in the same frame and finds its press already ended, so other gets a
        // cancel and no release.
        mainStage.touches.losePresses();
    };
    TouchDispatcher& fingers = mainStage.touches;
    touchDown(inside);
    touchDown({250, 50}, 1);
    touchDown({150, 400}, 2);
    takeLog();

    fingers.up(0, inside);
    fingers.up(1, {250, 50});
    fingers.move(2, {150, 440});
    step();
    EXPECT_THAT(takeLog(), ElementsAre("opener release", "other cancel", "row cancel"));
    // Content of 1000 in a window of 200 starts at 200 - 1000 = -800, and the 40 points that the
    // finger went upwards make it -760.
    EXPECT_EQ(list->offset().y, -760) << "a list goes on following its finger";
    touchUp({150, 440}, 2);
    tap(Vec2{250, 50});
    EXPECT_THAT(takeLog(), ElementsAre("other down", "other release"));
}

TEST_F(TouchTest, aButtonMayCloseTheViewThatItStandsIn) {
    Node* view = runningScene()->add<Node>();
    TouchPanel* behind = panel(view, "behind");
    TouchPanel* close = panel(view, "close");
    close->setSwallowTouches(false);
    close->onTouch = [&](TouchPhase phase, const Touch&) {
        if (phase != TouchPhase::Release) return;
        view->remove();
        // behind is read after its view was removed, so removing has to take nodes out of the
        // running scene without freeing them before the handler returns.
        log.push_back(behind->running() ? "still there" : "closed");
    };
    tap(inside);
    // close lies in front and is served first; by then behind has left the scene and gets neither
    // a release nor a cancel.
    EXPECT_THAT(takeLog(), ElementsAre("behind down", "closed"));
}

TEST_F(TouchTest, aListScrollsFromItsButtonsWhichThenLoseTheirPress) {
    auto* list = runningScene()->add<ScrollView>(Size{200, 200});
    list->setPosition(100, 100);
    list->setContentHeight(1000);
    list->setInertia(false);
    TouchPanel* button = panel(list, "button", {0, 850});  // 50 to 150 points below the top
    // At the starting offset of -800 this panel lies 50 to 150 points below the lower edge of the
    // list.
    TouchPanel* hidden = panel(list, "hidden", {0, 650});
    tap(Vec2{150, 200});
    EXPECT_THAT(takeLog(), ElementsAre("button down", "button release"));
    tap(middle(*hidden));
    EXPECT_THAT(takeLog(), IsEmpty()) << "outside of the list nothing in it is touched";

    touchDown({150, 200});
    // 30 points are not yet enough for the list to take the finger over. At 80 points the button
    // still gets that move and then its cancel.
    touchMove({150, 230});
    EXPECT_THAT(takeLog(), ElementsAre("button down", "button move"));
    touchMove({150, 280});
    EXPECT_THAT(takeLog(), ElementsAre("button move", "button cancel"));
    touchMove({150, 200});
    touchUp({150, 200});
    EXPECT_THAT(takeLog(), IsEmpty()) << "not even when it comes back";
    EXPECT_EQ(list->offset().y, -800);
    EXPECT_EQ(button->worldPoint({0, 0}).y, 150);
}

TEST_F(TouchTest, whatLiesOutsideTheListKeepsItsPress) {
    panel(runningScene(), "behind", {100, 200})->setOrder(-1);
    auto* list = runningScene()->add<ScrollView>(Size{200, 200});
    list->setPosition(100, 100);
    list->setSwallowTouches(false);
    panel(list, "button", {0, 100})->setSwallowTouches(false);
    panel(list, "other", {100, 0});
    touchDown({150, 210});
    touchDown({250, 150}, 1);
    takeLog();
    // A flick within one frame, over a list without anything to scroll.
    mainStage.touches.move(0, {150, 260});
    mainStage.touches.up(0, {150, 260});
    step();
    // The list ends the press on its own button but not the one on behind, which stands outside
    // it. The panel other is held by a different finger and keeps its press as well.
    EXPECT_THAT(takeLog(), ElementsAre("button move", "behind move", "button cancel", "behind release"));
    touchUp({250, 150}, 1);
    EXPECT_THAT(takeLog(), ElementsAre("other release"));
}

TEST_F(TouchTest, whatStopsAListPressesNothing) {
    panel(runningScene(), "behind")->setSize(640, 1136);
    auto* list = runningScene()->add<ScrollView>(Size{200, 400});
    list->setSwallowTouches(false);
    list->setContentHeight(20000);
    for (float y = 0; y < 20000; y += 100) panel(list, "row", {0, y});
    const auto flick = [&] {
        fling({50, 100}, {50, 200});
        takeLog();
    };
    flick();
    wait(0.3);
    const Vec2 before = list->offset();
    step();
    EXPECT_NE(list->offset(), before);
    for (int taps = 0; taps < 2; ++taps) {
        touchDown(inside);
        touchUp(inside);
    }
    EXPECT_THAT(takeLog(), IsEmpty()) << "nor does a second tap that follows at once";
    const Vec2 stopped = list->offset();
    tap(inside);
    EXPECT_THAT(takeLog(), ElementsAre("row down", "row release"));
    EXPECT_EQ(list->offset(), stopped);

    // At its end it only creeps.
    flick();
    // The list starts at 400 - 20000 = -19600, far from the first value of last, so the loop is
    // entered; it ends once a frame moves the list by 0.8 or less.
    for (Vec2 last{1, 1}; std::fabs(list->offset().y - last.y) > 0.8f; step()) last = list->offset();
    const Vec2 creeping = list->offset();
    step();
    ASSERT_NE(list->offset(), creeping);
    tap(inside);
    EXPECT_THAT(takeLog(), ElementsAre("row down", "row release"));
}

TEST_F(TouchTest, disabledButtonsSwallowWithoutEffect) {
    panel(runningScene(), "behind");
    auto* button = runningScene()->add<Button>("");
    button->setSize(100, 100);
    button->setPosition(50, 50);
    int taps = 0;
    button->onTouch = [&](TouchPhase phase, const Touch&) { taps += phase == TouchPhase::Release; };
    tap(inside);
    EXPECT_EQ(taps, 1);
    button->setEnabled(false);
    tap(inside);
    EXPECT_EQ(taps, 1);
    // The disabled button still takes the touch, otherwise behind would have written to the log.
    EXPECT_THAT(takeLog(), IsEmpty());
}

TEST_F(TouchTest, theHarnessTapsTheButtonInFront) {
    auto button = [&](Node* parent, std::string name) {
        auto* made = parent->add<Button>("");
        made->setSize(100, 100);
        made->setPosition(300, 300);
        made->title()->setText("OK");
        listen(made, std::move(name));
    };
    Node* below = runningScene()->add<Node>();
    button(below, "below");
    Node* above = runningScene()->add<Node>();
    // This lies behind its sibling button but in front of everything in below, so the lower button
    // cannot be reached at this place.
    above->addAt<TouchPanel>(-1, Size{2000, 2000});
    above->add<Label>("OK")->setPosition(300, 600);
    button(above, "above");
    tap("OK");
    EXPECT_THAT(takeLog(), ElementsAre("above down", "above release"));
}
