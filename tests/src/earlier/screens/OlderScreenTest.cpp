/*
 * Fills the older game with its fakes and runs the screens given as ScreenRows: once to the end
 * with a screenshot, and twice removed early, where no timer, call or touch blocker may remain.
 * The OlderTown base registers the fakes before the members of OlderScreenTest show the town,
 * which may already need them.
 */
#include "OlderScreenTest.h"

#include "SourceRoot.h"

namespace earlier {

OlderTown::OlderTown() {
    files.addLast(SIXFOLD_ROOT "/build/earlier-artwork");
    files.addLast(SIXFOLD_ROOT "/build/artwork");
    provide<c_Icon, FakeIcon>();
    provide<l_ObtainCell, FakeObtainCell>();
    provide<DailyTask, FakeDailyTask>();
    provide<DailyCell, FakeDailyCell>();
    provideComponents();
}

OlderScreenTest::OlderScreenTest() {
    scenes.tipsLayer = town->tips;
    takeCalls();
}

bool OlderScreenTest::reachesTown(Vec2 place) {
    // Shared, because the listener stays on the background after this call has returned.
    auto reached = std::make_shared<bool>(false);
    listenToTouches(town->background, [reached](const TouchEvent&) { *reached = true; });
    tap(place);
    return *reached;
}

namespace {

// What the engine and the platform log when something is missing or a call-back throws.
void expectNoComplaint(const CapturedLog& log) {
    for (const std::string& line : log.lines()) {
        for (const char* start : {"No picture", "Picture ", "Sheet ", "No animation", "Skeleton ",
                                  "The layout ", "Nobody provides", "Exception in"})
            EXPECT_FALSE(line.starts_with(start)) << line;
    }
}

TEST_P(EveryScreen, runsToItsEnd) {
    GetParam().open(*this, town->add<Node>());
    wait(GetParam().seconds);
    screenshot("earlier-" + GetParam().name);
    wait(4);
    expectNoComplaint(console);
}

void expectCleanRemoval(EveryScreen& test, double afterSeconds) {
    // Counted before the screen opens, so that timers of the town itself do not count against it.
    const std::size_t timers = TimeLiteA3::count();
    Node* parent = test.town->add<Node>();
    EveryScreen::GetParam().open(test, parent);
    test.wait(afterSeconds);
    parent->remove();
    // A row may open its screen on the tips layer, which the parent's removal does not reach.
    test.town->tips->removeAllChildren();
    // Drops the calls made so far, so the check below sees those of left-over call-backs.
    takeCalls();
    test.wait(1);
    EXPECT_TRUE(test.reachesTown());
    EXPECT_LE(TimeLiteA3::count(), timers);
    test.wait(4);
    EXPECT_THAT(takeCalls(), testing::IsEmpty());
    expectNoComplaint(test.console);
}

TEST_P(EveryScreen, leavesNothingBehindWhenRemovedEarly) {
    expectCleanRemoval(*this, 0.05);
}

TEST_P(EveryScreen, leavesNothingBehindWhenRemovedHalfWay) {
    expectCleanRemoval(*this, GetParam().seconds / 2);
}

}  // namespace

}  // namespace earlier
