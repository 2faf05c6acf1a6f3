/*
 * Runs short scripts through play() against a tiny client and looks at the exit code, the console
 * and the screenshot folder. The client has just what the commands need: a button that comes late,
 * a text entry and a label that repeats it. Script and pictures share one scratch folder for each
 * test.
 */
#include "tools/play/Play.h"

#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/scene/Action.h"
#include "engine/scene/Button.h"
#include "engine/scene/Label.h"
#include "engine/scene/Scene.h"
#include "engine/scene/TextEntry.h"
#include "tests/support/ScratchFolder.h"

namespace {

// A button "Enter" that appears after a while and opens a scene with a text entry, whose
// text a label repeats.
void startSmallClient() {
    auto scene = std::make_unique<Scene>();
    auto* enter = scene->add<Button>("");
    enter->setSize(200, 80);
    enter->setPosition(320, 300);
    enter->title()->setText("Enter");
    // For the first 0.2 seconds there is nothing to tap, so a script that begins with this button
    // depends on the player waiting for it.
    enter->run(sequence(hide(), wait(0.2f), show()));
    enter->onTouch = [](TouchPhase phase, const Touch&) {
        // A touch reports several phases; acting on one of them opens the next scene once.
        if (phase != TouchPhase::Release) return;
        auto next = std::make_unique<Scene>();
        auto* entry = next->add<TextEntry>(Size{200, 40});
        entry->setPosition(320, 800);
        auto* echo = next->add<Label>("-");
        echo->setPosition(320, 600);
        // The pointers are captured by value, as the local variables are gone when this runs. Both
        // nodes belong to the same scene as the action.
        echo->run(repeatForever(call([=] { echo->setText("Hello " + entry->text()); })));
        replaceScene(std::move(next));
    };
    replaceScene(std::move(scene));
}

struct PlayTest : testing::Test {
    ScratchFolder folder;
    CapturedLog console;

    int playScript(std::string_view script) {
        const std::string path = folder.write("script.txt", script);
        const std::string pictures = "--screenshots=" + folder.path();
        const char* const arguments[] = {"sixfold-play", pictures.c_str(), path.c_str()};
        // The arguments are laid out as main() gets them, with the program's name first.
        return play(3, arguments, startSmallClient);
    }
};

}  // namespace

TEST_F(PlayTest, playsAClientFromAFile) {
    // The second tap lands on the place of the text entry and opens it; `type` fails without an
    // open entry, as the next test shows.
    EXPECT_EQ(playScript(R"(
        # Sign in.
        tap "Enter"
        tap 320 800
        type Lin
        expect Hello Lin
        texts
        screenshot hello
    )"),
              0);
    EXPECT_EQ(console.count("Hello Lin"), 1u);
    EXPECT_TRUE(fileExists(folder / "hello.png"));
}

TEST_F(PlayTest, saysWhichLineCannotBeDone) {
    struct {
        const char* script;
        const char* reason;
    } const cases[] = {{"wait 0.1\ntype Lin", "Line 2, \"type Lin\": no text entry is open"},
                       {"drag 1 2 3", "two places"},
                       {"jump", "no such command"},
                       {"wait", "number of seconds"}};
    // All four runs write to the same console, so each reason must be found in the message of its
    // own script alone. The first script has a good line before the bad one, to show that lines
    // are counted from 1.
    for (const auto& each : cases) {
        EXPECT_EQ(playScript(each.script), 1) << each.script;
        EXPECT_EQ(console.count(each.reason), 1u) << each.script;
    }
}
