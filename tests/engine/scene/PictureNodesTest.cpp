/*
 * Checks what sprites, nine-slices, bars and clips put on the screen, by showing small painted
 * pictures and reading single pixels back from a screenshot. Pictures come from paint(), which
 * counts pixels from the lower left just as places on the screen are counted, so both follow the
 * same arithmetic. Many nodes are anchored at their lower left corner, which makes a place on the
 * screen the node's position plus the offset in it. The places lie beside the borders between
 * colours, not on them, so that rounding at an edge does not decide.
 */
#include <gtest/gtest.h>

#include <array>
#include <cmath>
#include <utility>
#include <vector>

#include "Paint.h"
#include "engine/data/Log.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/ProgressBar.h"
#include "engine/scene/Shape.h"
#include "engine/scene/Sprite.h"
#include "tests/harness/Harness.h"

namespace {

const Color red{255, 0, 0};
const Color green{0, 255, 0};
const Color blue{0, 0, 255};
const Color black{0, 0, 0};

struct PictureNodesTest : testing::Test, Harness {
    // What the screen shows at some places.
    void expect(std::initializer_list<std::pair<Vec2, Color>> places) {
        // One screenshot serves all places, so they are compared within the same picture.
        const Image screen = app().screenshot();
        for (const auto& [place, color] : places) {
            EXPECT_EQ(pixelAt(screen, static_cast<int>(place.x), static_cast<int>(place.y)), color)
                << "at " << place.x << ", " << place.y;
        }
    }
    // Returns the type it was given, so that it can wrap add() and the result still has the
    // methods of its class.
    template <class T>
    T* atOrigin(T* node) {
        node->setAnchor(0, 0);
        return node;
    }
};

}  // namespace

TEST_F(PictureNodesTest, aSpriteWithoutItsPictureLivesOn) {
    CapturedLog console;
    auto* sprite = runningScene()->add<Sprite>("no such picture");
    EXPECT_EQ(sprite->size(), Size{});
    sprite->setPicture(paint(20, 10, [](int, int) { return red; }));
    EXPECT_EQ(sprite->size(), (Size{20, 10}));
    EXPECT_FALSE(sprite->setPicture("no such picture either"));
    EXPECT_EQ(sprite->size(), (Size{20, 10}));
    // The second name begins with the first, so one search finds both complaints.
    EXPECT_EQ(console.count("no such picture"), 2u);
}

TEST_F(PictureNodesTest, aPictureThatReachesFarBeyondTheScreenShowsItsRightPart) {
    auto* sprite = atOrigin(runningScene()->add<Sprite>(paint(1000, 1000, [](int x, int y) {
        return y >= 400 ? blue : x < 700 ? red : green;
    })));
    sprite->setScale(2);
    sprite->setPosition(-1200, -500);
    // Place x shows the picture's column (x + 1200) / 2 and place y its row (y + 500) / 2. The
    // borders at column 700 and row 400 therefore fall on x = 200 and y = 300.
    expect({{{0, 0}, red}, {{197, 297}, red}, {{202, 297}, green}, {{639, 0}, green}, {{202, 302}, blue}});
    sprite->setFlipped(true);
    // The sprite now covers x from -400 to 1600. Mirrored, column 700 lies 300 from its left, at
    // -400 + 2 * 300 = 200, so the same border shows with its colours exchanged.
    sprite->setPosition(-400, -500);
    expect({{{197, 297}, green}, {{202, 297}, red}, {{639, 1135}, blue}});
}

// Large pictures are drawn in other ways than small ones, depending on their colours.
TEST_F(PictureNodesTest, coloursAreTheSameAtAnySize) {
    struct Blot : Node {
        Blot(const Picture& from, std::array<Color, 4> tints) : picture(from), colors(tints) {}
        void draw(Canvas& canvas) override {
            // The corners go round from the lower left. The last coordinate is 1 at the bottom,
            // because paint() stores the top row first.
            const Vertex corners[] = {{0, 0, 0, 1, colors[0]},
                                      {size().width, 0, 1, 1, colors[1]},
                                      {size().width, size().height, 1, 0, colors[2]},
                                      {0, size().height, 0, 0, colors[3]}};
            canvas.triangles(picture.texture.get(), corners, rectangleIndices);
        }
        Picture picture;
        std::array<Color, 4> colors;
    };
    const Picture pictures[] = {{},  // plain colour
                                paint(2, 2,
                                      [](int, int) {
                                          return Color{250, 120, 60};
                                      }),
                                paint(2, 2, [](int, int) {
                                    return Color{250, 120, 60, 100};
                                })};
    // Four tints per picture: the default, an opaque one, a translucent one and one that runs from
    // left to right. In the middle of the last the two sides mix evenly, to (110, 170, 150) before
    // the picture's own colour comes in.
    const std::array<Color, 4> tints[] = {
        {},
        {Color{200, 100, 50}, {200, 100, 50}, {200, 100, 50}, {200, 100, 50}},
        {Color{200, 100, 50, 90}, {200, 100, 50, 90}, {200, 100, 50, 90}, {200, 100, 50, 90}},
        {Color{200, 100, 50}, {20, 240, 250}, {20, 240, 250}, {200, 100, 50}}};
    // A backdrop that is not black, so that a wrong blending of translucent colours shows.
    runningScene()->add<ColorLayer>(Color{30, 90, 150})->setPosition(320, 568);
    std::vector<std::pair<Vec2, Vec2>> middles;
    float y = 0;
    for (const Picture& picture : pictures) {
        for (const auto& colors : tints) {
            // The same blot twice in a row of the screen, at x = 40 and x = 180, small enough and
            // large enough to be drawn differently.
            for (float side : {20.0f, 90.0f}) {
                Node* blot = runningScene()->add<Blot>(picture, colors);
                blot->setSize({side, side});
                blot->setPosition(side * 2, y);
            }
            // The centres of the two squares: 40 + 10 and 180 + 45 across, half a side up.
            middles.push_back({{50, y + 10}, {225, y + 45}});
            // Leaves a gap of one above the larger square. Twelve rows take 12 * 91 = 1092 in
            // height.
            y += 91;
        }
    }
    const Image screen = app().screenshot();
    for (const auto& [small, large] : middles) {
        const Color one = pixelAt(screen, static_cast<int>(small.x), static_cast<int>(small.y));
        const Color other = pixelAt(screen, static_cast<int>(large.x), static_cast<int>(large.y));
        // The ways of drawing may round differently, so a few steps of 255 are allowed.
        EXPECT_NEAR(one.r, other.r, 4) << "at " << small.y;
        EXPECT_NEAR(one.g, other.g, 4) << "at " << small.y;
        EXPECT_NEAR(one.b, other.b, 4) << "at " << small.y;
    }
}

TEST_F(PictureNodesTest, aNineSliceStretchesTheMiddleThird) {
    // Red corners of 10 by 10, green sides, a blue middle.
    Picture picture = paint(30, 30, [](int x, int y) {
        bool sideX = x < 10 || x >= 20;
        bool sideY = y < 10 || y >= 20;
        return sideX && sideY ? red : sideX || sideY ? green : blue;
    });
    auto* frame = atOrigin(runningScene()->add<NineSlice>(picture));
    // The corners keep their 10 by 10, so only x from 10 to 290 and y from 10 to 90 are stretched.
    frame->setSize(300, 100);
    const std::initializer_list<std::pair<Vec2, Color>> places = {{{5, 5}, red},    {{294, 94}, red},
                                                                  {{60, 5}, green}, {{240, 95}, green},
                                                                  {{5, 50}, green}, {{150, 50}, blue}};
    expect(places);
    // A middle that was worked out for another size does not fit and changes nothing.
    frame->setMiddle({100, 33, 100, 33});
    expect(places);
    // One that fits counts.
    frame->setMiddle({1, 1, 2, 2});
    // This middle lies wholly within a red corner. The left border is now one pixel wide, so the
    // place at x = 5, green before, shows stretched red.
    expect({{{5, 50}, red}});
}

TEST_F(PictureNodesTest, aBarFillsFromTheLeftAndFollowsTheLastCall) {
    auto* bar = atOrigin(runningScene()->add<ProgressBar>(paint(100, 10, [](int, int) { return red; })));
    // A new bar is full.
    expect({{{99, 5}, red}});
    bar->setValue(0.25f);
    expect({{{24, 5}, red}, {{26, 5}, black}});
    // The goal is held to 1, not 1.7: half of the way from 0.25 is 0.25 + 0.75 / 2 = 0.625.
    bar->runTo(1.7f, 1);
    wait(0.5);
    EXPECT_NEAR(bar->value(), 0.625f, 0.001f);
    // Starts from where the bar stands, not from the old goal, so half of the way down is 0.3125.
    bar->runTo(0, 0.5);
    wait(0.25);
    EXPECT_NEAR(bar->value(), 0.3125f, 0.001f);
    // Ends the run as well. The wait would show one that still went on.
    bar->setValue(-1);
    wait(1);
    EXPECT_EQ(bar->value(), 0);
    // A NaN fails every comparison, so it would slip through a plain clamp between 0 and 1.
    bar->setValue(std::nanf(""));  // none of none
    EXPECT_EQ(bar->value(), 0);
}

TEST_F(PictureNodesTest, clipsByBoxAndByTheShapeOfAPicture) {
    auto* box = runningScene()->add<ClipNode>(Size{50, 50});
    // Larger than the box, so that it is the clip that ends the red.
    box->add<ColorLayer>(red, Size{400, 400});
    expect({{{49, 49}, red}, {{51, 20}, black}, {{20, 51}, black}});
    box->remove();

    // The mask has nothing on the left, is faint in the middle and full on the right.
    Picture half = paint(40, 40, [](int x, int) {
        // Even an alpha of 2 counts as part of the shape, and what shows there has its full
        // colour: the mask decides by yes or no and does not fade.
        return Color{255, 255, 255, static_cast<std::uint8_t>(x < 10 ? 0 : x < 20 ? 2 : 255)};
    });
    auto* clip = runningScene()->add<ClipNode>();
    clip->setPosition(100, 0);
    atOrigin(clip->setMask<Sprite>(half));
    clip->add<ColorLayer>(green, Size{400, 400});
    expect(
        {{{105, 20}, black}, {{115, 20}, green}, {{135, 20}, green}, {{145, 20}, black}, {{95, 20}, black}});
    // Now the empty part of the mask and all that lies around it show, and the shape itself is the
    // hole.
    clip->setInverted(true);
    expect({{{105, 20}, green}, {{115, 20}, black}, {{135, 20}, black}, {{145, 20}, green}});

    // A mask in the cut-out region of another one, and what is drawn afterwards.
    auto* inner = clip->add<ClipNode>();
    // Counted from clip, so on the screen it covers 100 to 150 both ways. That is above the outer
    // mask, where the inverted clip lets things show.
    inner->setMask<Shape>(Shape::box({0, 100, 50, 50}));
    inner->add<ColorLayer>(blue, Size{400, 400});
    // Lies in the hole of clip but is no child of it, so it would be missing if clipping went on
    // after its node.
    runningScene()->add<ColorLayer>(red, Size{20, 20})->setPosition(135, 20);
    expect({{{110, 120}, blue}, {{110, 160}, green}, {{135, 20}, red}, {{122, 5}, black}});
}
