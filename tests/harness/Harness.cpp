#include "tests/harness/Harness.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/data/Random.h"
#include "engine/data/Scheduler.h"
#include "engine/scene/Stage.h"

namespace {

// The tests of one program share the window: making one takes longer than most tests.
std::unique_ptr<App> sharedApp;

struct CloseApp : testing::Environment {
    void TearDown() override { sharedApp.reset(); }
};
const auto* const closeApp = testing::AddGlobalTestEnvironment(new CloseApp);

App& startedApp() {
    if (!sharedApp) {
        sharedApp = std::make_unique<App>(AppOptions{.headless = true});
        // A benchmark has no tear-down, and the window must close while the engine's globals live.
        std::atexit([] { sharedApp.reset(); });
    }
    return *sharedApp;
}

}  // namespace

Harness::Harness() : Pilot(startedApp()) {
    chance.seed(1);
    mainStage.touches = {};
    show<Scene>("test");
}

Harness::~Harness() {
    show<Scene>("empty");
    setTimeScale(1);
}

Node* Harness::expect(std::string_view what) {
    Node* found = findToTap(what);
    if (!found) {
        ADD_FAILURE() << "Nothing on the screen is \"" << what << "\". It shows:\n" << shownTexts();
    }
    return found;
}

void Harness::tap(const Node* node) {
    ASSERT_TRUE(node) << "There is nothing to tap";
    Vec2 place = middle(*node);
    EXPECT_TRUE((Rect{0, 0, designSize.width, designSize.height}.contains(place)))
        << "What is tapped lies outside the screen, at " << place.x << ", " << place.y;
    tap(place);
}

void Harness::tap(std::string_view what) {
    SCOPED_TRACE("tapping " + std::string(what));
    if (Node* found = expect(what)) tap(found);
}

void Harness::flick(Vec2 from, Vec2 way, double seconds) {
    touchDown(from);
    for (double passed = frameSeconds_; passed < seconds - 1e-6; passed += frameSeconds_)
        touchMove(from + way * static_cast<float>(passed / seconds));
    touchUp(from + way);
}

void Harness::tremble(Vec2 place, double seconds, float points) {
    const Vec2 beside[] = {{points, 0}, {0, points}, {-points, 0}, {0, -points}};
    touchDown(place);
    std::size_t frames = 0;
    for (double passed = frameSeconds_; passed < seconds - 1e-6; passed += frameSeconds_)
        touchMove(place + beside[frames++ % std::size(beside)]);
    touchUp(place + beside[frames % std::size(beside)]);
    step();
}

void Harness::frame() {
    app().step(frameSeconds_);
}

void Harness::screenshot(const std::string& name) {
    EXPECT_TRUE(saveScreenshot(screenshotPath(name)));
}

std::string Harness::screenshotPath(const std::string& name) {
    return SIXFOLD_SCREENSHOTS "/" + name + ".png";
}
