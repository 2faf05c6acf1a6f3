/*
 * Drives the whole App through single steps and through its own loop. One test has each stage of a
 * frame write a word into a shared log and compares the order, one reads pixels from screenshots
 * of windows in several shapes, and one measures the pace of run(). Scene, touches and frame
 * timers are reached through globals, so timers that refer to a test's local variables are removed
 * before it ends.
 */
#include "engine/app/App.h"

#include <gmock/gmock.h>

#include <thread>

#include "engine/data/Scheduler.h"
#include "engine/render/Canvas.h"
#include "engine/scene/Action.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TouchPanel.h"

using testing::ElementsAre;

namespace {

Color pixel(const Image& image, int x, int y) {
    // Four bytes a pixel, row after row from the top: in a picture 640 wide, x 2 and y 1 begin at
    // byte (640 + 2) * 4 = 2568.
    const std::uint8_t* at = &image.pixels[static_cast<std::size_t>(y * image.width + x) * 4];
    return {at[0], at[1], at[2], at[3]};
}

}  // namespace

TEST(App, doesAFrameInItsOrder) {
    std::vector<std::string> log;
    App app({.headless = true});

    struct Witness : TouchPanel {
        explicit Witness(std::vector<std::string>& to) : TouchPanel({100, 100}), log(to) {}
        void onEnter() override { log.push_back("entered"); }
        void draw(Canvas&) override { log.push_back("drawn"); }
        std::vector<std::string>& log;
    };
    struct Doomed : Node {
        explicit Doomed(std::vector<std::string>& to) : log(to) {}
        ~Doomed() override { log.push_back("freed"); }
        std::vector<std::string>& log;
    };
    auto scene = std::make_unique<Scene>();
    auto* witness = scene->add<Witness>(log);
    witness->onTouch = [&](TouchPhase, const Touch&) { log.push_back("touched"); };
    witness->run(call([&] { log.push_back("acted"); }));
    // The action takes the node out in the middle of the frame, but it is expected to be freed
    // only after drawing.
    scene->add<Doomed>(log)->run(removeSelf());
    replaceScene(std::move(scene));
    // The touch comes before the scene has been entered and still has to reach it, since entering
    // precedes touches within the step.
    mainStage.touches.down(0, {10, 10});
    Scheduler::Id timer = frameScheduler.add([&](double) { log.push_back("timer"); });
    // Any thread may post.
    std::thread([&] { app.post([&] { log.push_back("posted"); }); }).join();

    app.step(0.1);
    frameScheduler.remove(timer);
    EXPECT_THAT(log, ElementsAre("posted", "entered", "touched", "timer", "acted", "drawn", "freed"));
}

TEST(App, showsTheWholeSceneInAnyWindow) {
    struct {
        int width, height;
        int left, top;  // the pixel in the scene's upper left corner
    } const windows[] = {{640, 1136, 0, 0}, {1000, 1136, 180, 0}, {320, 1000, 0, 216}, {1280, 2272, 0, 0}};
    // The scene measures 640 by 1136 and is scaled to fit, then centred. At 1000 by 1136 the scale
    // is 1 and (1000 - 640) / 2 = 180 columns stay free on the left. At 320 by 1000 it is a half,
    // the scene is 568 high, and (1000 - 568) / 2 = 216 rows stay free above.
    for (const auto& window : windows) {
        SCOPED_TRACE(window.width);
        // Also with a screen, where each frame is sent.
        for (bool headless : {true, false}) {
            App app({.width = window.width, .height = window.height, .headless = headless});
            auto scene = std::make_unique<Scene>();
            // Larger than the scene, so black margins also prove that what sticks out is cut off.
            scene->add<ColorLayer>(Color{0, 255, 0}, Size{2000, 2000})->setPosition(320, 568);
            replaceScene(std::move(scene));
            app.step(0.1);
            Image image = app.screenshot();
            ASSERT_EQ(image.width, window.width);
            ASSERT_EQ(image.height, window.height);
            const Color green{0, 255, 0};
            const Color black{0, 0, 0};
            EXPECT_EQ(pixel(image, window.left, window.top), green);
            EXPECT_EQ(pixel(image, image.width - 1 - window.left, image.height - 1 - window.top), green);
            // Without a margin there is no pixel to look at, and black stands in for it.
            Color left = window.left ? pixel(image, window.left - 1, image.height / 2) : black;
            Color above = window.top ? pixel(image, image.width / 2, window.top - 1) : black;
            EXPECT_EQ(left, black);
            EXPECT_EQ(above, black);
        }
    }
}

TEST(App, runsAtMostSixtyFramesASecond) {
    App app({.headless = true});
    int frames = 0;
    double seconds = 0;
    Scheduler::Id timer = frameScheduler.add([&](double passed) {
        ++frames;
        seconds += passed;
        if (frames == 13) app.quit();
    });
    app.run();
    frameScheduler.remove(timer);
    // Thirteen frames have twelve pauses between them, so 0.2 seconds must have passed, less a
    // millisecond for rounding.
    EXPECT_GE(seconds, 12 / 60.0 - 0.001);
}
