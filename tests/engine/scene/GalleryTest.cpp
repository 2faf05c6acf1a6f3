/*
 * Builds one screen of labelled exhibits, lets the engine run for a moment and saves a screenshot;
 * nothing is compared, so a person has to look at the result. The pictures are computed here, and
 * the font and skeleton files are written to a scratch folder that the global files is pointed at
 * for the length of the test. place() hands out the next cell of a grid, and the other lambdas
 * build on it. Actions start as soon as they are added, so the frames stepped before the
 * screenshot decide what the captions about halves show.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "Paint.h"
#include "engine/data/Files.h"
#include "engine/render/SavePng.h"
#include "engine/scene/Action.h"
#include "engine/scene/BMFontLabel.h"
#include "engine/scene/Button.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/ProgressBar.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/Shape.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TextEntry.h"
#include "engine/skeleton/SkeletonNode.h"
#include "tests/harness/Harness.h"
#include "tests/support/ScratchFolder.h"

namespace {

// A ball lit from the upper left, so that turns, mirrors and shades can be told apart.
Picture ball(int side, Color c) {
    return paint(side, side, [=](int x, int y) {
        // Distances are in units of the radius and taken at pixel centres: with a side of 80, x
        // runs evenly from -0.9875 to 0.9875.
        float half = static_cast<float>(side) / 2;
        float dx = (static_cast<float>(x) + 0.5f - half) / half;
        float dy = (static_cast<float>(y) + 0.5f - half) / half;
        // The distance to the rim in pixels. Clamped to 0 to 1 it becomes the alpha, which gives a
        // soft rim one pixel wide.
        float edge = (1 - std::hypot(dx, dy)) * half;
        // Full light within 0.25 of the bright spot, as 1.2 - 0.25 * 0.8 is 1. At a distance of 1
        // it is 0.4, so a red of 255 becomes 102, and from 1.5 on the ball is black.
        float light = std::clamp(1.2f - std::hypot(dx + 0.4f, dy - 0.4f) * 0.8f, 0.0f, 1.0f);
        auto part = [&](int value) { return static_cast<std::uint8_t>(static_cast<float>(value) * light); };
        return Color{part(c.r), part(c.g), part(c.b),
                     static_cast<std::uint8_t>(std::clamp(edge, 0.0f, 1.0f) * 255)};
    });
}

// A frame with a dot in each corner: stretched wrongly, the dots are no dots.
Picture frame() {
    return paint(60, 60, [](int x, int y) {
        int fromEdge = std::min({x, y, 59 - x, 59 - y});
        // Taking the nearer side folds the four corners into one, so a single circle test draws
        // all the dots. They lie around 10, 10 and reach 4 pixels each way (16 < 20, but 25 is
        // not), so a corner must keep at least 15 pixels to hold its dot whole.
        int cornerX = std::min(x, 59 - x) - 10;
        int cornerY = std::min(y, 59 - y) - 10;
        if (cornerX * cornerX + cornerY * cornerY < 20) return Color{255, 210, 60};
        return fromEdge < 3 ? Color{240, 190, 90} : Color{70, 50, 40, 230};
    });
}

// Digits of 20 by 30 side by side, made of seven bars each.
Image digits() {
    // Top, upper right, lower right, bottom, lower left, upper left, middle.
    constexpr int lit[] = {0x3f, 0x06, 0x5b, 0x4f, 0x66, 0x6d, 0x7d, 0x07, 0x7f, 0x6f};
    const Rect bars[] = {{4, 2, 12, 4},  {14, 4, 4, 10}, {14, 16, 4, 10}, {4, 24, 12, 4},
                         {2, 16, 4, 10}, {2, 4, 4, 10},  {4, 13, 12, 4}};
    Image strip{200, 30, std::vector<std::uint8_t>(200 * 30 * 4)};
    for (std::size_t i = 0; i < 200 * 30; ++i) {
        // Rows count from the top. The remainder by 20 gives the column within a digit because 200
        // is a multiple of 20: for i = 4225 the place is 5, 21.
        const Vec2 place{static_cast<float>(i % 20), static_cast<float>(i / 200)};
        for (std::size_t bar = 0; bar < 7; ++bar) {
            // i % 200 / 20 is the digit, and bit n of its entry switches bars[n] on, so both
            // tables must keep the same order. Pixels that no bar covers stay transparent.
            if (!(lit[i % 200 / 20] >> bar & 1) || !bars[bar].contains(place)) continue;
            std::copy_n(std::initializer_list<std::uint8_t>{255, 230, 90, 255}.begin(), 4,
                        &strip.pixels[i * 4]);
        }
    }
    return strip;
}

const char* const figure = R"({"bones":[{"name":"root"},{"name":"arm","parent":"root","y":20}],
    "slots":[{"name":"body","bone":"root","attachment":"body"},{"name":"arm","bone":"arm","attachment":"arm"}],
    "skins":{"default":{"body":{"body":{"width":40,"height":60}},"arm":{"arm":{"x":25,"width":50,"height":12}}}},
    "animations":{"wave":{"bones":{"arm":{"rotate":[{"angle":0},{"time":1,"angle":90}]}}}}})";
// Both regions name the same cell of the digit strip, the one at 160, and the skeleton draws it at
// two sizes. The wave turns the arm by 90 degrees in 1 s, so half of it is 45 degrees.
const char* const figureAtlas =
    "\nfigure.png\nsize: 200,30\nbody\n  xy: 160, 0\n  size: 20, 30\narm\n  xy: 160, 0\n  size: 20, 30\n";

}  // namespace

// Every kind of node, action and clip on one picture, build/PRESET/screenshots/gallery.png,
// for the eye. What can be said in numbers has tests of its own.
TEST(Gallery, showsAllThereIs) {
    Harness game;
    ScratchFolder folder;
    savePng(digits(), folder / "digits.png");
    savePng(digits(), folder / "figure.png");
    // Only the two characters of "1717" are described. Their x is the digit times 20, and the
    // yoffset of -10 lifts each 7 above the 1 beside it.
    folder.write("numbers.fnt",
                 "common lineHeight=30 base=26\npage id=0 file=\"digits.png\"\n"
                 "char id=49 x=20 y=0 width=20 height=30 xoffset=0 yoffset=0 xadvance=26 page=0\n"
                 "char id=55 x=140 y=0 width=20 height=30 xoffset=0 yoffset=-10 xadvance=26 page=0\n");
    folder.write("figure.json", figure);
    folder.write("figure.atlas", figureAtlas);
    // files is global and outlives the test, so the old value is kept and put back at the end.
    // Starting from an empty one keeps other folders from answering for the names used here.
    const Files before = std::exchange(files, {});
    files.addFirst(folder.path());

    Scene* scene = runningScene();
    scene->add<ColorLayer>(Color{52, 68, 92})->setPosition(320, 568);

    float top = 1136;
    int column = 0;
    // A place of 160 by 142 for the next exhibit, with its origin in the middle.
    auto place = [&](const char* title) {
        Node* stand = scene->add<Node>();
        float x = 80 + 160 * static_cast<float>(column);
        stand->setPosition(x, top - 62);
        auto* caption = scene->add<Label>(title, 14);
        caption->setPosition(x, top - 130);
        if (++column == 4) {
            column = 0;
            top -= 142;
        }
        return stand;
    };
    Picture red = ball(80, {255, 80, 60});
    Picture blue = ball(80, {90, 150, 255});
    Picture board = frame();

    place("sprite")->add<Sprite>(red);
    Node* stand = place("mirrored, turned, scaled");
    auto* flipped = stand->add<Sprite>(red);
    flipped->setFlipped(true);
    flipped->setPosition(-45, 0);
    flipped->setScale(0.6f);
    auto* turned = stand->add<Sprite>(red);
    turned->setRotation(90);
    turned->setScale(0.6f);
    turned->setPosition(5, 0);
    auto* flat = stand->add<Sprite>(red);
    flat->setScale(0.4f, 1);
    flat->setPosition(50, 0);
    stand = place("grey, dim, tinted, faint");
    // stand is captured by reference, so the sprites go to whichever exhibit was assigned to it
    // last.
    auto small = [&stand](const Picture& picture, float x) {
        auto* sprite = stand->add<Sprite>(picture);
        sprite->setScale(0.45f);
        sprite->setPosition(x, 0);
        return sprite;
    };
    small(red, -57)->setShade(Shade::Grey);
    small(red, -19)->setShade(Shade::Dim);
    small(red, 19)->setColor({255, 255, 60});
    small(red, 57)->setOpacity(90);
    stand = place("orders -1, 0, 1");
    // The balls are 36 wide and 14 apart, so they overlap. They are added from the highest order
    // to the lowest, so that the picture shows whether the order counts or the sequence of adding.
    small(blue, 14)->setOrder(1);
    small(red, 0);
    small(blue, -14)->setOrder(-1);

    auto* wide = place("nine-slice, wide")->add<NineSlice>(board);
    wide->setSize(150, 50);
    auto* tall = place("nine-slice, tall")->add<NineSlice>(board);
    tall->setSize(50, 110);
    // Two corners that keep their dots need 30 pixels, more than the height of 24 given here.
    auto* tight = place("nine-slice, tight")->add<NineSlice>(board);
    tight->setSize(100, 24);
    stand = place("shapes");
    stand->add<Shape>(Shape::circle(30), Color{90, 220, 120})->setPosition(-40, 0);
    // The fill has an alpha of 0, so just the outline is to be seen.
    stand->add<Shape>(Shape::box({0, -30, 60, 60}), Color{0, 0, 0, 0}, 4.0f, Color{255, 255, 255, 120});

    // Opacity and colour reach the label and the picture in it.
    auto button = [&](const char* title) {
        auto* made = place(title)->add<Button>("");
        // Order -1 puts the board behind the button's title.
        made->addAt<NineSlice>(-1, board)->setSize(130, 60);
        made->title()->setText("Join");
        return made;
    };
    button("button");
    button("button at half opacity")->setOpacity(128);
    auto bar = [&](const char* title) {
        Node* here = place(title);
        here->add<NineSlice>(board)->setSize(140, 24);
        auto* filling = here->add<ProgressBar>(paint(128, 12, [](int x, int) {
            // The red grows with x, so a bar that is cut off can be told from one that is
            // squeezed. The width of 128 keeps it at 247 or less; beyond 136 it would wrap round.
            return Color{static_cast<std::uint8_t>(120 + x), 200, 40};
        }));
        return filling;
    };
    bar("bar at 0.7")->setValue(0.7f);
    bar("bar, after 0.5 s of 1 s to 0")->runTo(0, 1);

    auto fill = [&](Node* clip) {
        for (int i = -2; i <= 2; ++i) {
            auto* stripe =
                clip->add<ColorLayer>(i % 2 ? Color{255, 200, 60} : Color{200, 60, 160}, Size{24, 200});
            stripe->setPosition(static_cast<float>(24 * i), 0);
            stripe->setRotation(20);
        }
    };
    auto* box = place("clip: box")->add<ClipNode>(Size{90, 60});
    box->setAnchor(0.5f, 0.5f);
    // Inside the box, places count from its lower left corner in spite of the anchor, so this node
    // brings the stripes to the middle.
    Node* inBox = box->add<Node>();
    inBox->setPosition(45, 30);
    fill(inBox);
    auto* turnedBox = place("clip: turned box")->add<ClipNode>(Size{90, 60});
    turnedBox->setAnchor(0.5f, 0.5f);
    turnedBox->setRotation(30);
    Node* inTurned = turnedBox->add<Node>();
    inTurned->setPosition(45, 30);
    fill(inTurned);
    auto* mask = place("clip: picture's shape")->add<ClipNode>();
    mask->setMask<Sprite>(red);
    fill(mask);
    auto* window = place("clip: inverted, nested")->add<ClipNode>(Size{110, 90});
    window->setAnchor(0.5f, 0.5f);
    auto* hole = window->add<ClipNode>();
    hole->setPosition(55, 45);
    hole->setInverted(true);
    hole->setMask<Shape>(Shape::circle(30));
    fill(hole);
    // The white shows only where three clips agree: inside the window, outside the circle and
    // inside the ball. Around 30, 30 the ball reaches to 70, past the window's edges at 55 and 45.
    auto* inner = hole->add<ClipNode>();
    inner->setMask<Sprite>(blue)->setPosition(30, 30);
    inner->add<ColorLayer>(Color{255, 255, 255});

    auto list = [&](const char* title, ScrollView::Direction direction) {
        auto* view = place(title)->add<ScrollView>(Size{120, 100}, direction);
        view->setPosition(-60, -50);
        // Six entries of 50 fill the 300 of the content exactly. The column runs down from 275 to
        // 25; the strip lies at 250, the middle of the topmost 100.
        view->setContentSize({300, 300});
        for (int i = 0; i < 6; ++i) {
            float along = 25 + 50 * static_cast<float>(i);
            auto* entry = view->add<NineSlice>(board);
            entry->setSize(46, 46);
            entry->add<Label>(std::to_string(i + 1), 20)->setPosition(23, 23);
            direction == ScrollView::Direction::Vertical ? entry->setPosition(60, 300 - along)
                                                         : entry->setPosition(along, 250);
        }
        return view;
    };
    auto* rows = list("list, pulled by 70", ScrollView::Direction::Vertical);
    auto* strip = list("strip, pulled by 70", ScrollView::Direction::Horizontal);

    auto acting = [&](const char* title, ActionPtr action) {
        Node* here = place(title);
        // A small white dot stays at the start, so that the way the ball has gone can be seen.
        here->add<Shape>(Shape::circle(2), Color{255, 255, 255});
        auto* actor = here->add<Sprite>(red);
        actor->setScale(0.5f);
        actor->run(std::move(action));
    };
    acting("move by 40, 20", moveBy(0.4f, {40, 20}));
    acting("half of a move to 80, 0", moveTo(1, {80, 0}));
    acting("scale to 1.6, 0.5", scaleTo(0.3f, 1.6f, 0.5f));
    acting("rotate by 180", rotateBy(0.3f, 180));
    acting("half of a fade", fadeOut(1));
    acting("wait, then move", sequence(::wait(0.25f), moveBy(0.5f, {80, 0})));
    acting("move and fade", spawn(moveBy(0.5f, {40, 0}), fadeTo(0.5f, 100)));
    // One round takes 0.4 s, so after 0.5 s the ball is 0.1 s into the second one and 20 up.
    acting("up and back for ever", repeatForever(sequence(moveBy(0.2f, {0, 40}), moveBy(0.2f, {0, -40}))));
    acting("back-out, at the turn", moveTo(1, {50, 0}, Easing::BackOut));
    acting("hidden, then shown", sequence(hide(), ::wait(0.2f), ::show()));

    auto* label = place("label, wrapped")->add<Label>("A text that is too long for one line", 18);
    label->setBox(140);
    label->setAlign(Align::Center);
    label->setOutline({150, 0, 0});
    auto* entry = place("text entry")->add<TextEntry>(Size{140, 36});
    place("bitmap font")->add<BMFontLabel>("1717", "numbers.fnt");
    place("figure, half of a wave")->add<SkeletonNode>("figure.json", "figure.atlas")->play("wave", false);

    // The tap comes before the typing, so that the entry is the one to receive the text.
    game.tap(entry);
    game.type("typed text");
    // Two fingers, 0 and 1, pull both lists at the same time. Neither is lifted before the
    // screenshot, so the lists are caught in the middle of a drag.
    mainStage.touches.down(0, Pilot::middle(*rows));
    mainStage.touches.down(1, Pilot::middle(*strip));
    game.step(6);
    mainStage.touches.move(0, Pilot::middle(*rows) + Vec2{0, 70});
    mainStage.touches.move(1, Pilot::middle(*strip) + Vec2{-70, 0});
    game.step(20);
    game.screenshot("gallery");
    // The gallery's scene is replaced while files still points to the scratch folder.
    game.show<Scene>();
    files = before;
}
