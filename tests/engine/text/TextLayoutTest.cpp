/*
 * Lays out short texts and checks where the lines break, where the pens stand and how large the
 * whole becomes, then checks the glyph lookup and the UTF-8 decoding that text depends on. The
 * layout tests share one style whose size makes a Chinese character 20 wide, so the expected
 * widths and positions can be worked out by hand. Breaks are not asked of the layout but read from
 * the heights of its pens.
 */
#include "engine/text/TextLayout.h"

#include <gtest/gtest.h>

#include <string>

#include "engine/data/Utf8.h"

namespace {

TextStyle chineseStyle(float width) {
    TextStyle style;
    style.font = &Font::named("Noto Sans CJK SC");
    style.size = 20;  // as wide as a Chinese character
    style.box.width = width;
    return style;
}

// The text with a bar between its lines.
std::string lines(const std::string& text, float width) {
    // A bar goes wherever a character's pen has another height than the one before it. The text
    // must not be empty, as the first character gives the starting height.
    TextLayout layout;
    layout.set(text, chineseStyle(width));
    std::u32string characters = decodeUtf8(text);
    std::string result;
    float y = layout.characters().front().pen.y;
    for (std::size_t i = 0; i < characters.size(); ++i) {
        float own = layout.characters().at(i).pen.y;
        if (own != y) result += '|';
        y = own;
        result += encodeUtf8(characters.substr(i, 1));
    }
    return result;
}

TEST(TextLayout, breaksLinesWhereReadersExpectIt) {
    struct Case {
        const char* text;
        float width;
        const char* expected;
    };
    // At 20 each, a width of 100 holds five Chinese characters. A comma may not begin a line, so
    // it takes 五 along; spaces and line ends stay on the line they close. Width 0 sets no limit,
    // while 5 still leaves one character on each line.
    const Case cases[] = {
        {"一二三四五六七", 100, "一二三四五|六七"},
        {"一二三四五，六", 100, "一二三四|五，六"},
        {"一二三四（五）", 100, "一二三四|（五）"},
        {"五星 VIP 会员", 85, "五星 VIP |会员"},
        {"the quick brown fox", 100, "the quick |brown fox"},
        {"unbelievably", 64, "unbeli|evably"},
        {"等级Lv.12提升", 60, "等级|Lv.12|提升"},
        {"甲\n乙丙", 100, "甲\n|乙丙"},
        {"甲乙 \n丙", 40, "甲乙 \n|丙"},
        {"甲乙 \r\n丙", 40, "甲乙 \r\n|丙"},
        {"。。。。", 40, "。。|。。"},
        {"甲乙丙", 0, "甲乙丙"},
        {"甲乙", 5, "甲|乙"},
    };
    for (const Case& each : cases) EXPECT_EQ(lines(each.text, each.width), each.expected);
}

TEST(TextLayout, alignsEachLineInItsBox) {
    TextStyle style = chineseStyle(100);
    TextLayout layout;
    auto pens = [&](Align align, VerticalAlign vertical) {
        style.align = align;
        style.verticalAlign = vertical;
        layout.set("一二三四五 六七", style);
        // Index 6 is 六, the first of the second line, since the space at 5 stays on the first.
        return std::pair{layout.characters()[0].pen, layout.characters()[6].pen};
    };
    auto [first, second] = pens(Align::Left, VerticalAlign::Top);
    float line = first.y - second.y;
    EXPECT_EQ(layout.size(), (Size{100, 2 * line}));
    EXPECT_EQ(layout.lineCount(), 2);
    EXPECT_EQ(second.x, 0);
    // The second line is 40 wide in a box of 100, so 60 are left over: half of it in front when
    // centred, all of it at the right.
    EXPECT_FLOAT_EQ(pens(Align::Center, VerticalAlign::Top).second.x, 30);
    EXPECT_FLOAT_EQ(pens(Align::Right, VerticalAlign::Top).second.x, 60);

    // This leaves 40 to spare. Heights grow upwards, so text at the top stands 40 higher than text
    // at the bottom.
    style.box.height = 2 * line + 40;
    EXPECT_FLOAT_EQ(pens(Align::Left, VerticalAlign::Top).first.y, first.y + 40);
    EXPECT_FLOAT_EQ(pens(Align::Left, VerticalAlign::Center).first.y, first.y + 20);
    EXPECT_FLOAT_EQ(pens(Align::Left, VerticalAlign::Bottom).first.y, first.y);
}

TEST(TextLayout, letterSpacingStandsBetweenCharactersOnly) {
    TextStyle style = chineseStyle(0);
    TextLayout layout;
    style.letterSpacing = -2;
    layout.set("甲乙丙", style);
    // Three characters and two gaps: 3 * 20 - 2 * 2 = 56.
    EXPECT_FLOAT_EQ(layout.size().width, 56);
    layout.set("", style);
    EXPECT_EQ(layout.size(), Size{});
}

TEST(Font, missingGlyphsComeFromOtherFonts) {
    Font& latin = Font::named("DejaVu Sans");
    ASSERT_TRUE(latin.glyph('A').face);
    const Font::Glyph& chinese = latin.glyph(U'龙');
    EXPECT_NE(chinese.face, latin.glyph('A').face);
    EXPECT_NE(chinese.index, 0);
    EXPECT_EQ(latin.glyph(0x200b).face, nullptr);
    EXPECT_TRUE(latin.glyph(0x10fffd).face);  // nobody's character
}

TEST(Utf8, keepsWhatIsValidAndReplacesTheRest) {
    std::string text = "aé龙😀";
    EXPECT_EQ(decodeUtf8(text), U"aé龙😀");
    EXPECT_EQ(encodeUtf8(decodeUtf8(text)), text);
    const std::u32string bad = U"\xfffd";
    // The literal is split because b is a hex digit and would otherwise be read as part of \xff.
    EXPECT_EQ(decodeUtf8("a\xff"
                         "b"),
              U"a" + bad + U"b");
    EXPECT_EQ(decodeUtf8("\xe9\xbe"), bad + bad);                      // cut off
    EXPECT_EQ(decodeUtf8("\xc0\x80"), bad + bad);                      // longer than need be
    EXPECT_EQ(decodeUtf8("\xed\xa0\x80"), bad + bad + bad);            // half of a pair
    EXPECT_EQ(decodeUtf8("\xf7\xbf\xbf\xbf"), bad + bad + bad + bad);  // beyond the last character
}

}  // namespace
