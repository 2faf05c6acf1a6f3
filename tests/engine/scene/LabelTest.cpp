/*
 * Checks text drawn with the built-in fonts and with bitmap fonts, by the sizes labels report and
 * by the pixels of real screenshots. put() hangs a label from its upper left corner, and count()
 * then looks for pixels of one exact colour, which is why the colours are unblended and the limits
 * are lower bounds. One test draws a sheet for the eye and limits its draw calls. PictureFontTest
 * adds a font picture whose digits differ in red, so that a single pixel tells which glyph landed
 * there.
 */
#include "engine/scene/Label.h"

#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/data/Utf8.h"
#include "engine/render/Canvas.h"
#include "engine/render/SavePng.h"
#include "engine/scene/BMFontLabel.h"
#include "engine/text/GlyphAtlas.h"
#include "tests/harness/Harness.h"
#include "tests/support/ScratchFolder.h"

namespace {

class Plate : public Node {
public:
    Plate(Rect place, Color color) {
        setPosition(place.x, place.y);
        setSize(place.width, place.height);
        setColor(color);
    }

protected:
    // Without a picture the rectangle is a plain area in the node's colour, a ground for the text
    // above it.
    void draw(Canvas& canvas) override { canvas.picture(nullptr, {0, 0, size().width, size().height}); }
};

constexpr Color rim{13, 11, 11};

struct LabelTest : testing::Test, Harness {
    Label* put(std::string_view text, float size, float x, float top) {
        Label* label = runningScene()->add<Label>(text, size);
        // With the upper left corner fixed, a label that grows does so to the right and downwards.
        label->setAnchor(0, 1);
        label->setPosition(x, top);
        return label;
    }
    // How many pixels of the screen have that colour.
    long count(const Image& screen, Color color) {
        long found = 0;
        for (std::size_t i = 0; i < screen.pixels.size(); i += 4)
            found += screen.pixels[i] == color.r && screen.pixels[i + 1] == color.g &&
                     screen.pixels[i + 2] == color.b;
        return found;
    }
};

// For the eye: build/PRESET/screenshots/labels.png.
TEST_F(LabelTest, gallery) {
    glyphAtlas().clear();  // so that all share a page, whatever other tests have written
    runningScene()->add<Plate>(Rect{0, 0, 320, 1136}, Color{180, 150, 110});
    runningScene()->add<Plate>(Rect{320, 0, 320, 1136}, Color{40, 60, 110});
    float y = 1130;
    for (float size : {14, 16, 18, 20, 24, 30}) {
        put("战斗力 Power 12345 败", size, 10, y)->setOutline(rim);
        y -= put("战斗力 Power 12345", size, 350, y)->size().height + 2;
    }
    for (Align align : {Align::Left, Align::Center, Align::Right}) {
        // The number of align picks the column: 0, 1 and 2 give x = 10, 220 and 430, so boxes of
        // 200 stand 10 apart.
        Label* wrapped = put("恭喜您获得了“青龙偃月刀”×3，请前往背包查看！Level 12 reached, 3,000 gold.", 20,
                             10 + 210 * static_cast<float>(align), y);
        wrapped->setBox(200);
        wrapped->setAlign(align);
        wrapped->setOutline(rim);
        wrapped->setColor({255, 213, 65});
    }
    y -= 130;
    for (VerticalAlign align : {VerticalAlign::Top, VerticalAlign::Center, VerticalAlign::Bottom}) {
        float x = 10 + 210 * static_cast<float>(align);
        // The plate has the size of the label's box, so that the text's place within it can be
        // seen.
        runningScene()->add<Plate>(Rect{x, y - 80, 180, 80}, Color{90, 90, 90});
        Label* boxed = put("青龙\n偃月刀", 19, x, y);
        boxed->setBox(180, 80);
        boxed->setAlign(Align::Center, align);
    }
    y -= 90;
    for (int opacity : {255, 192, 128, 64}) {
        Label* dark = put("渐隐 Fading text with rim", 24, 10, y);
        dark->setOutline(rim, 2);
        dark->setOpacity(opacity);
        Label* bright = put("渐隐 Fading rim", 24, 340, y);
        bright->setOutline({255, 80, 0}, 2);
        bright->setColor({80, 255, 226});
        bright->setOpacity(opacity);
        y -= 34;
    }
    Label* spaced = put("字间距 spaced", 24, 10, y);
    spaced->setLetterSpacing(5);
    spaced->setShadow({0, 0, 0, 160}, {2, -2});
    put("字间距 tight", 24, 340, y)->setLetterSpacing(-2);
    put("faint rim 淡", 24, 480, y)->setOutline({255, 0, 0, 100}, 3);
    put("大字 Big", 120, 10, y - 40)->setOutline(rim, 4);
    // The byte \xff cannot occur in UTF-8, and the label has to cope with it. The space behind it
    // is needed: without it "bad" would be read as further hex digits.
    put("😀 العربية 한국어 \xff bad", 24, 10, y - 220);
    Label* tilted = put("Tilted 斜", 30, 400, y - 220);
    tilted->setRotation(-45);
    tilted->setOutline(rim);
    screenshot("labels");
    // Glyphs of all sizes and colours share a call, up to the next of the four plates.
    EXPECT_LE(app().drawCalls(), 9);
}

TEST_F(LabelTest, sizeFollowsEachChangeAtOnce) {
    Label* label = put("12", 20, 0, 100);
    Size two = label->size();
    label->setText("1234");
    // Sizes are read straight after each setter, with no frame between. Digits are equally wide,
    // so four take twice the room of two.
    EXPECT_FLOAT_EQ(label->size().width, 2 * two.width);
    label->setFontSize(40);
    EXPECT_FLOAT_EQ(label->size().height, 2 * two.height);
    label->setText("");
    EXPECT_EQ(label->size(), Size{});
    label->setFontSize(20);
    label->setText("一二三四五六");
    label->setBox(70);
    // The characters are about 20 wide, so three fit into 70 and six make two lines. The width is
    // then that of the box, while the height still follows the lines until the box sets it too.
    EXPECT_EQ(label->lineCount(), 2);
    EXPECT_EQ(label->size(), (Size{70, 2 * two.height}));
    label->setBox(110, 80);
    EXPECT_EQ(label->size(), (Size{110, 80}));
}

TEST_F(LabelTest, colourIsThatOfTheTextAndNotOfItsRim) {
    Label* label = put("田田田", 60, 100, 500);
    label->setColor({0, 200, 0});
    label->setOutline({0, 0, 250}, 3);
    Image screen = app().screenshot();
    EXPECT_GT(count(screen, {0, 200, 0}), 300);
    EXPECT_GT(count(screen, {0, 0, 250}), 300);
    // Faint text lets the ground shine through evenly: the rim does not darken it.
    label->setOpacity(128);
    screen = app().screenshot();
    // 128 of 255 is about half: 200 becomes 100, and 250 becomes 125.49, so both neighbours are
    // counted for the rim. A rim showing through the text would add blue to the green.
    EXPECT_GT(count(screen, {0, 100, 0}), 300);
    EXPECT_GT(count(screen, {0, 0, 125}) + count(screen, {0, 0, 126}), 300);
}

TEST_F(LabelTest, survivesMoreGlyphsThanTheAtlasHolds) {
    put("田田田", 60, 100, 500)->setColor({0, 200, 0});
    long green = count(app().screenshot(), {0, 200, 0});
    std::u32string many;
    // At size 220 these take some 350 * 220 * 220, or 17 million, pixels, too many for the atlas.
    // The label hangs from y = -100, below the screen, so it cannot hide any green.
    for (char32_t c = 0; c < 350; ++c) many += U'一' + c;
    Label* large = put(encodeUtf8(many), 220, 0, -100);
    // Read after put(), so that the change expected below has to come from drawing. The small
    // label must look the same although its glyphs had to be made anew.
    unsigned before = glyphAtlas().generation();
    EXPECT_EQ(count(app().screenshot(), {0, 200, 0}), green);
    EXPECT_NE(glyphAtlas().generation(), before);
    large->remove();
    EXPECT_EQ(count(app().screenshot(), {0, 200, 0}), green);
}

// Digits 4 wide and 6 high, each in a red of its own: 10 for "0", 20 for "1" and so on.
struct PictureFontTest : LabelTest {
    PictureFontTest() {
        Image strip{40, 6, {}};
        for (int i = 0; i < 240; ++i) {
            // i % 40 / 4 is the digit: pixel 5 belongs to digit 1 and gets 20. The highest is 100,
            // and all six rows are alike.
            auto red = static_cast<std::uint8_t>(10 + i % 40 / 4 * 10);
            strip.pixels.insert(strip.pixels.end(), {red, 0, 0, 255});
        }
        savePng(strip, folder / "digits.png");
        before = files;
        files = {};
        files.addFirst(folder.path());
    }
    // This body runs before the members are destroyed, so files is put back while folder still
    // exists.
    ~PictureFontTest() override { files = before; }
    std::vector<int> redsAt(float y, std::initializer_list<float> places) {
        Image screen = app().screenshot();
        std::vector<int> reds;
        for (float x : places)
            reds.push_back(screen.pixels.at((std::size_t(1135 - int(y)) * 640 + std::size_t(x)) * 4));
        return reds;
    }
    ScratchFolder folder;
    Files before;
};

TEST_F(PictureFontTest, bitmapFontPlacesGlyphsAsItsFileSays) {
    folder.write("n.fnt",
                 "info face=\"Some Font\" size=6\r\n"
                 "common lineHeight=10 base=8 scaleW=40 scaleH=6 pages=1\r\n"
                 "page id=0 file=\"digits.png\"\r\n"
                 "char id=49 x=4 y=0 width=4 height=6 xoffset=1 yoffset=2 xadvance=7 page=0\r\n"
                 "char id=45 x=36 y=0 width=4 height=3 xoffset=0 yoffset=0 xadvance=5 page=0\r\n"
                 "kerning first=49 second=49 amount=-2\r\n");
    auto* label = runningScene()->add<BMFontLabel>("-1?1", "n.fnt");
    label->setAnchor(0, 0);
    label->setPosition(100, 200);
    // The file has no "?", so it takes no room, and the kerning of -2 applies to the two ones
    // around it.
    EXPECT_EQ(label->size(), (Size{5 + 7 - 2 + 7, 10}));
    // The line's top is at 210. The dash fills x 100 to 103 and y 207 to 209; the first 1 starts
    // two lower, at 207, so nothing of it shows here.
    EXPECT_EQ(redsAt(208, {100, 103, 104, 105, 106, 111}), (std::vector{100, 100, 0, 0, 0, 0}));
    // The first 1 begins at 100 + 5 + 1 = 106 and ends at 109. The second begins at 105 + 7 - 2 +
    // 1 = 111, which leaves 110 empty.
    EXPECT_EQ(redsAt(204, {100, 106, 109, 110, 111}), (std::vector{0, 20, 20, 0, 20}));
}

}  // namespace
