/*
 * Plays a finger on buttons and checks when lifting it counts as a press, above all when the
 * button sits in a list that scrolls under the same finger. The fixture is both a gtest case and
 * the game harness, so the tests act on a running scene. Several of them put a control in a list,
 * slide the finger and read one shared counter, which adds up over a whole test.
 */
#include <gtest/gtest.h>

#include "engine/scene/ScrollView.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "tests/game/GameHarness.h"

namespace {

struct ButtonTest : testing::Test, GameHarness {
    // A list whose only row is a button in the middle of the screen.
    template <class T, class... Arguments>
    T* placeInList(Arguments&&... arguments) {
        // On screen the row stands at 168 + 1000 - 600 = 568, which is where slide() puts the
        // finger down; change one of these numbers and the others must follow. With inertia off
        // the list does not glide on after a slide.
        list = runningScene()->add<ScrollView>(Size{640, 800});
        list->setPosition(0, 168);
        list->setInertia(false);
        list->setContentHeight(2000);
        list->setOffset({0, -600});
        T* placed = list->add<T>(std::forward<Arguments>(arguments)...);
        placed->setPosition(320, 1000);
        return placed;
    }
    // The finger goes up by these steps, each in a frame of its own, and leaves.
    void slide(std::initializer_list<float> steps) {
        // The slide before may have scrolled the list, so the row is brought back under the finger
        // first.
        if (list) list->setOffset({0, -600});
        Vec2 place{320, 568};
        touchDown(place);
        for (float step : steps) {
            place.y += step;
            touchMove(place);
        }
        touchUp(place);
    }

    ScrollView* list = nullptr;
    int pressed = 0;
    Handler<> press = [this] { ++pressed; };
};

}  // namespace

TEST_F(ButtonTest, aButtonMeasuresItsOwnWay) {
    auto* button = placeInList<UIButton>("btn_normalRed.png");
    button->setButtonEndEvent(press);
    slide({29});
    EXPECT_EQ(pressed, 1);
    slide({30});
    EXPECT_EQ(pressed, 1) << "scrolled by as much as a press allows";
    // The finger ends only 10 from its start, yet the 60 in between has already ended the press
    // for good.
    slide({60, -50});
    EXPECT_EQ(pressed, 1) << "carried away and back";

    // Without a list to carry it, the finger may wander over the whole button.
    auto* still = runningScene()->add<UIButton>("btn_normalRed.png");
    still->setSize(400, 400);
    still->setPosition(320, 568);
    still->setButtonEndEvent(press);
    // 120 up is still inside the button, which reaches 200 from its middle; the next slide ends
    // 220 up.
    slide({60, 60});
    EXPECT_EQ(pressed, 2);
    slide({60, 160});
    EXPECT_EQ(pressed, 2) << "left outside";
}

TEST_F(ButtonTest, aPressedButtonShrinksUntilItIsCarriedAway) {
    auto* button = placeInList<UIButton>("btn_normalRed.png");
    button->setScale(2);
    touchDown({320, 568});
    EXPECT_FLOAT_EQ(button->scaleX(), 1.8f);
    touchMove({320, 598});
    EXPECT_FLOAT_EQ(button->scaleX(), 1.8f);
    // At exactly 30 the button still looks pressed, though a release there no longer counts, as
    // slide({30}) shows above; 31 gives it its full size back.
    touchMove({320, 599});
    EXPECT_FLOAT_EQ(button->scaleX(), 2);
    touchUp({320, 599});

    button->noScale = true;
    touchDown({320, 600});
    EXPECT_FLOAT_EQ(button->scaleX(), 2);
    touchUp({320, 600});
}

TEST_F(ButtonTest, aPressOnTheEdgeCounts) {
    auto* button = addButton(runningScene(), "btn_normalRed.png", "", {320, 568}, press);
    tap(button->worldPoint({1, 1}));
    button->setButtonEndEventByUI(press);
    tap(button->worldPoint({button->size().width - 1, 1}));
    EXPECT_EQ(pressed, 2);
}

TEST_F(ButtonTest, noKindIsPressedByScrolling) {
    placeInList<UIButton>("btn_normalRed.png")->setButtonEndEvent(press);
    slide({20, 20});
    placeInList<UIButton>("btn_normalRed.png")->setButtonEndEventByUI(press);
    slide({20, 20});
    placeInList<UIBlank>(Size{640, 400})->luaFun = press;
    slide({20, 20});
    EXPECT_EQ(pressed, 0);
}

TEST_F(ButtonTest, aBlankAreaCountsMoves) {
    auto* blank = placeInList<UIBlank>(Size{640, 400});
    blank->luaFun = press;
    // Nine moves and 28 in all still press. The next slide goes only 15 but takes ten moves, and
    // does not. The last takes fifteen, yet stays within 5 of its start.
    slide({20, 1, 1, 1, 1, 1, 1, 1, 1});
    EXPECT_EQ(pressed, 1) << "nine moves";
    slide({6, 1, 1, 1, 1, 1, 1, 1, 1, 1});
    EXPECT_EQ(pressed, 1) << "ten moves, however short";
    slide({1, 1, 1, 1, 1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1});
    EXPECT_EQ(pressed, 2) << "the finger only trembled";
}

TEST_F(ButtonTest, aButtonMayCloseWhatItStandsIn) {
    auto* panel = runningScene()->add<Node>();
    auto* button = panel->add<UIButton>("btn_normalRed.png");
    button->setPosition(320, 568);
    // The handler removes the node that holds its own button and then still uses its captures, so
    // it has to stay alive until it returns.
    button->setButtonEndEvent([&] {
        panel->remove();
        ++pressed;
    });
    slide({});
    slide({});
    EXPECT_EQ(pressed, 1);
}

TEST_F(ButtonTest, longTitlesAreMadeToFit) {
    auto* button = runningScene()->add<UIButton>("btn_normalRed.png", "OK");
    EXPECT_FLOAT_EQ(button->title()->scaleX(), 1);
    button->setTitle("Exchange all of them at once");
    float shown = button->title()->size().width * button->title()->scaleX();
    EXPECT_LT(shown, button->size().width);
    button->setSize(500, 60);
    EXPECT_FLOAT_EQ(button->title()->scaleX(), 1);
}

// True for a type whose onTouch can be assigned from outside. The check below runs at compile
// time, so the build stops if UIButton becomes such a type.
template <class Control>
concept RawTouches = requires(Control control) {
    control.onTouch = nullptr;
};
static_assert(RawTouches<Button> && !RawTouches<UIButton>, "no way around the rule against scrolling");

TEST_F(ButtonTest, aButtonChangesItsPictureInEveryState) {
    auto* button = addButton(runningScene(), "btn_normalRed.png", "OK", {320, 568}, press);
    button->setPicture("btn_normalBlue.png");
    EXPECT_EQ(button->shownPicture(), "btn_normalBlue.png");
    touchDown({320, 568});
    EXPECT_EQ(button->shownPicture(), "btn_normalBlue.png");
    touchUp({320, 568});
    EXPECT_EQ(pressed, 1);
}
