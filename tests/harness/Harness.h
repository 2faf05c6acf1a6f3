#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>

#include "engine/app/App.h"
#include "engine/app/Pilot.h"
#include "engine/scene/Scene.h"

// The engine for a test: it runs without a screen, its clock stands still between the
// test's own steps, `chance` draws the same in every run, and a test plays it like a player.
// What cannot be found fails the test and lists what is on the screen.
//
//     TEST(ShopView, buysWhatIsTapped) {
//         Harness game;
//         game.show<ShopScene>();
//         game.tap("Buy");
//         EXPECT_TRUE(game.findText("Sold out"));
//         game.screenshot("shop");
//     }
//
// Tests that share a start derive their fixture: struct ShopTest : testing::Test, Harness {};
class Harness : public Pilot {
public:
    Harness();
    ~Harness() override;

    // Makes a scene and steps until it is the running one.
    template <class S = Scene, class... Arguments>
    S* show(Arguments&&... arguments) {
        auto scene = std::make_unique<S>(std::forward<Arguments>(arguments)...);
        S* shown = scene.get();
        replaceScene(std::move(scene));
        step();
        return shown;
    }

    using Pilot::tap;
    // Taps the middle of the node, which has to be there and on the screen.
    void tap(const Node* node);
    // Taps the visible node of that text, name or picture.
    void tap(std::string_view what);
    // The visible node of that text, name or picture; fails the test when there is none.
    Node* expect(std::string_view what);

    // A quick thumb, which takes as long on a phone that draws only 30 frames a second. A flick moves
    // from its first frame on and lets go in full movement; a tremble is a tap that lies that many
    // points beside its start, in each frame elsewhere.
    void flick(Vec2 from, Vec2 way, double seconds = 0.1);
    void tremble(Vec2 place, double seconds = 0.1, float points = 1);
    void setFrameRate(int framesASecond) { frameSeconds_ = 1.0 / framesASecond; }

    // Writes build/PRESET/screenshots/NAME.png.
    void screenshot(const std::string& name);
    static std::string screenshotPath(const std::string& name);

protected:
    void frame() override;

    double frameSeconds_ = 1.0 / 60;
};
