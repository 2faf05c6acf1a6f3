#include "tests/harness/Harness.h"

#include <gtest/gtest.h>

#include "engine/data/Scheduler.h"

namespace {

// The tests of one program share the window: making one takes longer than most tests. It is
// left to the end of the process, since graphics drivers that are unloaded before it leave
// memory behind that no check can name.
App* sharedApp = nullptr;

App& startedApp() {
    if (!sharedApp) sharedApp = new App({.headless = true});
    return *sharedApp;
}

}  // namespace

// What the libraries below us leave behind in the "asan" build is not ours to find.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libfontconfig\n";
}

Harness::Harness() : Pilot(startedApp()) {
    show<Scene>("test");
}

Harness::~Harness() {
    show<Scene>("empty");
    setTimeScale(1);
}

Node* Harness::expect(std::string_view textOrName) {
    Node* found = findText(textOrName);
    if (!found) found = findName(textOrName);
    if (!found) {
        ADD_FAILURE() << "Nothing shows or is called \"" << textOrName << "\". On the screen:\n"
                      << shownTexts();
    }
    return found;
}

void Harness::tap(std::string_view textOrName) {
    Node* found = expect(textOrName);
    if (!found) return;
    Vec2 place = middle(*found);
    EXPECT_TRUE((Rect{0, 0, designSize.width, designSize.height}.contains(place)))
        << '"' << textOrName << "\" lies outside the screen, at " << place.x << ", " << place.y;
    tap(place);
}

void Harness::screenshot(const std::string& name) {
    EXPECT_TRUE(saveScreenshot(SIXFOLD_SCREENSHOTS "/" + name + ".png"));
}
