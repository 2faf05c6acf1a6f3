/*
 * Puts widgets, icons, figures and pop-ups on screen once for each language, checks what is shown
 * for flaws and takes a screenshot named after the picture and the language. Flaws on screen are
 * looked for at each picture, those in the log once, when the test ends.
 */
#include <gmock/gmock.h>

#include "Gallery.h"
#include "engine/data/Log.h"
#include "src/common/JsonManager.h"
#include "src/display/Display.h"
#include "src/enum/LabelColor.h"
#include "tests/game/Flaws.h"

class HelpView;

// Everything, under the checks of the tour and in screenshots, which show what does not match.
namespace {

struct Gallery : testing::TestWithParam<const char*>, GalleryHarness {
    Gallery() : GalleryHarness(GetParam()) {}

    void TearDown() override { EXPECT_THAT(flawsInLog(log.lines()), testing::IsEmpty()); }

    void picture(const std::string& name) {
        EXPECT_THAT(flawsOnScreen(*this), testing::IsEmpty()) << name;
        screenshot("gallery-" + name + "-" + GetParam());
    }
    // What a button of the widget page shows after a moment.
    void pictureOf(const std::string& name, double seconds = 0.45) {
        display.pushView<WidgetPage>();
        step();
        tap(name);
        wait(seconds);
        picture(name);
        // A new scene and forgotten views keep one pop-up out of the next picture, as overlays()
        // comes here six times in a row.
        show<Scene>("next");
        display.forgetViews();
    }

    CapturedLog log;
};

}  // namespace

TEST_P(Gallery, widgetsAndIcons) {
    display.pushView<WidgetPage>();
    wait(0.1);
    // The finger rests on the button during the picture and is lifted elsewhere, at {0, 0}.
    touchDown(middle(*expect("tip")));
    picture("widgets");
    touchUp({0, 0});
    display.pushView<IconPage>();
    wait(0.1);
    picture("icons");
    display.pushView<FigurePage>();
    wait(0.5);
    picture("figures");
}

TEST_P(Gallery, overlays) {
    for (const char* name : {"tip", "question", "award", "awards", "busy", "help"}) pictureOf(name);
    display.pushView<HelpView>(100);
    display.showTip(
        JsonManager::getText(40597) + JsonManager::getText(40232, {12}) + JsonManager::getText(40232, {12}),
        COLOR_GREEN);
    wait(0.45);
    picture("long");
}

INSTANTIATE_TEST_SUITE_P(Languages, Gallery, testing::Values("cn", "tw", "en"));
