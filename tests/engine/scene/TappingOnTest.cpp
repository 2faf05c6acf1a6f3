/*
 * Checks which taps count when somebody goes on tapping at one place while views open, close and
 * change beneath the thumb. Panels count their presses, and the tests tell
 * mainStage.touches.tappingOn of each layer that comes or goes. What then decides is the time
 * since the last tap or change, the place, and whether the button costs something, through its
 * price, or only leads on. The tests drive all this by waits between taps, so their lengths
 * matter: a tap holds for 0.08 seconds and normally rests for 0.13, which makes 0.21 from one to
 * the next.
 */
#include "engine/scene/TappingOn.h"

#include <gtest/gtest.h>

#include "engine/scene/ScrollView.h"
#include "engine/scene/Stage.h"
#include "tests/harness/Harness.h"

namespace {

constexpr Vec2 place{320, 500};

struct TappingOnTest : testing::Test, Harness {
    // Held for a moment, as panels here press on release and both ends of a touch have their time.
    void tapAt(Vec2 finger) {
        touchDown(finger);
        wait(0.08);
        touchUp(finger);
    }
    // Four times a second, as a thumb does it that wants to get on.
    void tapOn(int times, double rest = 0.13) {
        for (int i = 0; i < times; ++i) {
            tapAt(place);
            wait(rest);
        }
    }
    TouchPanel* add(Node* parent, Size size, std::function<void()> press) {
        auto* panel = parent->add<TouchPanel>(size);
        // The parent may have its corner anywhere, so the place on the screen is turned into its
        // own coordinates. This keeps every panel beneath the thumb, whatever it is added to.
        panel->setPosition(parent->ownPoint(place));
        // Holds a copy of press, so that the panel may outlive the caller's variable.
        panel->onTouch = [press](TouchPhase phase, const Touch&) {
            if (phase == TouchPhase::Release) press();
        };
        return panel;
    }
    TouchPanel* addButton(Node* parent, std::function<void()> press) {
        return add(parent, {100, 100}, std::move(press));
    }
    // A layer over the whole screen, as under a pop-up.
    Node* cover(bool isSeen = true) {
        // Added before it is reported, just as uncover() removes before it reports.
        Node* layer = runningScene()->add<TouchPanel>(Size{3000, 3000});
        mainStage.touches.tappingOn.layerChanged(isSeen);
        return layer;
    }
    static void uncover(Node* layer, bool isSeen = true) {
        layer->remove();
        mainStage.touches.tappingOn.layerChanged(isSeen, true);
    }

    int pressed = 0;
};

}  // namespace

TEST_F(TappingOnTest, pressesNoButtonOfTheViewThatItHasOpened) {
    int opened = 0;
    addButton(runningScene(), [&] {
        // Opens only once. The new button lies exactly above the old one and gets the other seven
        // taps.
        if (++opened == 1) addButton(cover(), [this] { ++pressed; });
    });
    tapOn(8);
    EXPECT_EQ(opened, 1);
    EXPECT_EQ(pressed, 0);
    // Together with the rest after the last tap this makes a pause of 0.43 seconds.
    wait(0.3);
    tapOn(3);
    EXPECT_EQ(pressed, 3) << "after a pause it is meant";
}

TEST_F(TappingOnTest, closesAResultButDoesNotAskForTheNext) {
    Node* result = nullptr;
    int closed = 0;
    TouchPanel* summon = addButton(runningScene(), [&] {
        ++pressed;
        result = cover();
        add(result, designSize, [&] {
            ++closed;
            // result is one variable of the test, captured by reference, and holds the latest
            // layer by the time this runs.
            uncover(result);
        })->setPosition(result->ownPoint({designSize.width / 2, designSize.height / 2}));
    });
    // From hasty to slow: 0.13, 0.21 and 0.33 seconds from tap to tap.
    for (const double rest : {0.05, 0.13, 0.25}) {
        pressed = closed = 0;
        wait(0.5);
        tapOn(8, rest);
        // One tap opens, one closes, and the rest fall on the summon button again without asking
        // for another.
        EXPECT_EQ(closed, 1) << rest;
        EXPECT_EQ(pressed, 1) << rest;
    }
    summon->leadsOn = true;
    tapOn(8);
    // Opening and closing in turn would make at most 4 of 8 taps, so only a short delay is
    // allowed.
    EXPECT_GE(pressed, 3) << "what only leads on answers after a moment";
}

// An icon lies over the area that closes, and shows more of its thing to whoever wants that.
TEST_F(TappingOnTest, closesAResultWithoutPressingWhatLiesOnIt) {
    int closed = 0;
    addButton(runningScene(), [&] {
        Node* result = cover();
        // Copies result, because that variable ends with the outer press, long before this one
        // runs.
        add(result, {3000, 3000}, [&, result] {
            ++closed;
            uncover(result);
        });
        // Does not swallow its touches, so a tap on the icon reaches the closing area below as
        // well.
        addButton(result, [this] { ++pressed; })->setSwallowTouches(false);
    });
    tapOn(8);
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(pressed, 0);
    wait(0.5);
    // Opens the result anew. The next tap, after its own pause, counts for both the icon and the
    // area.
    tapOn(1);
    wait(0.5);
    tapOn(1);
    EXPECT_EQ(closed, 2);
    EXPECT_EQ(pressed, 1) << "after a pause it is meant";
}

// Down a list of rewards, each of which is shown. A summon is not meant by that.
TEST_F(TappingOnTest, steadyTapsGoOnBehindAResultUnlessTheyCost) {
    Node* result = nullptr;
    TouchPanel* claim = addButton(runningScene(), [&] {
        ++pressed;
        result = cover();
        add(result, {3000, 3000}, [&] { uncover(result); });
    });
    // Slow enough, at 0.48 seconds a tap, that each is meant: six claim and six close.
    tapOn(12, 0.4);
    EXPECT_EQ(pressed, 6);
    claim->price = [] { return 280; };
    // The twelfth tap has closed the last result, so these all fall on the button, which now costs
    // and stays unpressed.
    tapOn(12, 0.4);
    EXPECT_EQ(pressed, 6);
}

TEST_F(TappingOnTest, doesNotTurnTheNextApplicantAwayAsWell) {
    auto* list = runningScene()->add<ScrollView>(Size{640, 1136});
    std::vector<TouchPanel*> rows;
    for (int i = 0; i < 3; ++i) {
        // All rows lie at the same place, so removing one brings the next beneath the thumb, as in
        // a list that moves up. The index is copied, since the loop goes on.
        rows.push_back(addButton(list->content(), [&, i] {
            ++pressed;
            rows[static_cast<std::size_t>(i)]->remove();
        }));
    }
    tapOn(6);
    EXPECT_EQ(pressed, 1);
}

TEST_F(TappingOnTest, paysNoHigherPriceThanAtFirst) {
    TouchPanel* refresh = addButton(runningScene(), [this] { ++pressed; });
    // Asked anew as it is a function: free for three presses, then 50.
    refresh->price = [this] { return pressed < 3 ? 0 : 50; };
    tapOn(8);
    EXPECT_EQ(pressed, 3);
    wait(0.4);
    tapOn(4);
    // The pause accepts the new price, and the taps after it, at that same price, go through
    // without another.
    EXPECT_EQ(pressed, 7);
}

// The thumb may have rested long before the price has changed, since a reply takes its time.
TEST_F(TappingOnTest, givesTimeToReadAPriceThatComesLate) {
    std::int64_t price = 50;
    addButton(runningScene(), [this] { ++pressed; })->price = [&] { return price; };
    tapOn(1, 0.1);
    Node* busy = cover(false);
    // The thumb rests through the whole request, yet this does not count as time to read the
    // price.
    wait(0.5);
    price = 100;
    uncover(busy, false);
    // Too short after the new price appeared, so the next tap is refused. The rest of 0.5 seconds
    // behind it is enough.
    wait(0.4);
    tapOn(1, 0.5);
    EXPECT_EQ(pressed, 1);
    tapOn(1);
    EXPECT_EQ(pressed, 2);
}

// Whoever has tapped on through a long request has not meant to pay again at its end. If he goes on then, he
// has; and whoever has waited pays at once, as does whatever costs nothing.
TEST_F(TappingOnTest, seesThatALongRequestIsOverBeforeItPaysAgain) {
    TouchPanel* plus = addButton(runningScene(), [this] { ++pressed; });
    for (const bool costs : {true, false}) {
        for (const bool tapsOn : {true, false}) {
            SCOPED_TRACE(testing::Message() << costs << tapsOn);
            // An empty function means that the button has no price at all.
            plus->price = costs ? [] { return 20; } : std::function<std::int64_t()>();
            pressed = 0;
            wait(1);
            tapOn(1, 0);
            Node* busy = cover(false);
            if (tapsOn)
                tapOn(14);
            else
                wait(3);
            uncover(busy, false);
            tapOn(2);
            // The first press plus two more, except where tapping on meets a price.
            EXPECT_EQ(pressed, costs && tapsOn ? 1 : 3);
            tapOn(3);
            EXPECT_GE(pressed, costs && tapsOn ? 3 : 6) << "without a pause";
        }
    }
}

TEST_F(TappingOnTest, mayWanderFromAResultToWhatIsFreeButNotToWhatCosts) {
    TouchPanel* button = addButton(runningScene(), [this] { ++pressed; });
    for (const auto& [price, presses] : {std::pair(0, 1), {280, 0}}) {
        if (price > 0) button->price = [] { return 280; };
        pressed = 0;
        wait(1);
        Node* result = cover();
        add(result, {3000, 3000}, [&] { uncover(result); });
        wait(0.5);
        tapAt(place + Vec2{30, 0});
        wait(0.1);
        // 58 from the tap that closed the result, but still on the button, which reaches 50 to
        // either side.
        tapAt(place - Vec2{28, 0});
        EXPECT_EQ(pressed, presses) << price;
        // After this pause the button counts in both rounds, whatever it costs.
        wait(0.6);
        tapAt(place);
        EXPECT_EQ(pressed, presses + 1) << price;
    }
}

// Down a list of opponents, say.
TEST_F(TappingOnTest, whoHasStoppedAListMaySoonPressWhatCosts) {
    // Two ways to be let through: the same place after 0.35 seconds, or 60 away almost at once.
    for (const auto& [stop, rest] : {std::pair(place, 0.35), {place + Vec2{0, 60}, 0.05}}) {
        pressed = 0;
        touchDown(stop);
        mainStage.touches.tappingOn.stoppedList(stop);
        touchUp(stop);
        TouchPanel* fight = addButton(runningScene(), [this] { ++pressed; });
        fight->price = [] { return 1; };
        wait(rest);
        tapAt(place);
        EXPECT_EQ(pressed, 1) << rest;
        fight->remove();
    }
}

TEST_F(TappingOnTest, goesOnWithTheSameButton) {
    Node* panel = runningScene()->add<Node>();
    // Every press draws the panel anew.
    std::function<void()> press = [&] {
        // Needs a std::function and not auto, since the lambda hands itself on to the next button.
        ++pressed;
        panel->removeAllChildren();
        addButton(panel, press);
    };
    addButton(panel, press);
    for (int i = 1; i <= 5; ++i) {
        tapOn(1);
        // The button is a new node each time, so it has to be known as the same by something other
        // than its pointer.
        EXPECT_EQ(pressed, i);
        Node* busy = cover(false);
        wait(0.1);
        uncover(busy, false);
    }
}

TEST_F(TappingOnTest, isNoHindranceElsewhereNorToScrolling) {
    auto* list = runningScene()->add<ScrollView>(Size{640, 1136});
    list->setContentHeight(5000);
    tapOn(2);
    // Puts the new layer behind the list, so that the list still gets its touches.
    cover()->setOrder(-1);
    addButton(list->content(), [this] { ++pressed; });
    TouchPanel* other = addButton(runningScene(), [this] { pressed += 10; });
    other->setPosition(place + Vec2{120, 0});
    // Beyond the button in the list, which ends at +50, and on the other one, which begins at +70.
    touchDown(place + Vec2{90, 0});
    touchUp(place + Vec2{90, 0});
    EXPECT_EQ(pressed, 10);
    const float before = list->offset().y;
    drag(place, place + Vec2{0, 100});
    EXPECT_EQ(list->offset().y, before + 100);
    // The drag began on the button in the list and scrolled instead of pressing it.
    EXPECT_EQ(pressed, 10);
}
