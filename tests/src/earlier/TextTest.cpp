/*
 * Checks the plain functions under the older game's texts: cutting and measuring UTF-8, comparing,
 * reading colours and file names, filling formats and writing tables out. Most need nothing but
 * their arguments. The string resources and the log are shared state, so those tests add their own
 * texts, capture the lines, and put back the setting they change.
 */
#include "src/earlier/start/Text.h"

#include <gtest/gtest.h>

#include "engine/data/Log.h"
#include "src/earlier/start/Tables.h"
#include "src/earlier/start/strres.h"

using namespace earlier;

TEST(EarlierText, cutsByCharacters) {
    struct Case {
        std::string_view text;
        int first, last;
        std::string_view cut;
    };
    // Positions count characters from 1 and include the last one: 2 to 3 of "战a🐉斗" is "a🐉". An end
    // past the text is cut back, and a start of 0 gives the text from its beginning. A character
    // broken off at the end still counts as one.
    for (const Case& c : {Case{"abc", 1, 2, "ab"}, Case{"战a🐉斗", 2, 3, "a🐉"}, Case{"abc", 3, 2, ""},
                          Case{"abc", 3, 1, ""}, Case{"abc", 2, 10, "abc"}, Case{"abc", 0, 1, "abc"},
                          Case{"", 1, 1, ""}, Case{"a\xE6\x88", 2, 2, "\xE6\x88"}})
        EXPECT_EQ(utf8sub(c.text, c.first, c.last), c.cut) << c.text << ' ' << c.first << ' ' << c.last;

    EXPECT_EQ(utfstrlen("战a🐉斗"), 4u);
    auto [characters, bytes] = fixStrLen("战a\xFF🐉");
    EXPECT_EQ(characters, (std::vector<std::string>{"战", "a", "\xFF", "🐉"}));
    // 3 + 1 + 1 + 4 bytes. The stray byte is kept as an element of its own.
    EXPECT_EQ(bytes, 9u);
}

TEST(EarlierText, tellsWhatIsNoCharacter) {
    // The second argument is a byte position counted from 1.
    EXPECT_EQ(utf8charbytes("a战", 2), 3u);
    EXPECT_EQ(utf8charbytes("\xF4\x8F\xBF\xBF"), 4u);
    const std::string invalid = "Invalid UTF-8 character";
    const std::string cutShort = "UTF-8 string terminated early";
    // The zero byte is built by length, because a literal would end before it and test the empty
    // text instead. The invalid ones include overlong forms, a surrogate and values beyond
    // U+10FFFF; the rest stop before the character is complete.
    const std::pair<std::string, std::string> cases[] = {{std::string(1, '\0'), invalid},
                                                         {"\x80", invalid},
                                                         {"\xC1\x80", invalid},
                                                         {"\xE0\x80\x80", invalid},
                                                         {"\xED\xA0\x80", invalid},
                                                         {"\xF4\x90\x80\x80", invalid},
                                                         {"\xF0\x90\x80z", invalid},
                                                         {"\xF5\x80\x80\x80", invalid},
                                                         {"\xC3", cutShort},
                                                         {"\xE6\x88", cutShort},
                                                         {"", cutShort}};
    for (const auto& [text, problem] : cases) {
        try {
            utf8charbytes(text);
            // Reached when nothing was thrown.
            ADD_FAILURE() << string::tohex(text);
        } catch (const std::exception& error) {
            EXPECT_EQ(error.what(), problem) << string::tohex(text);
        }
    }
}

TEST(EarlierText, comparesPlainText) {
    EXPECT_TRUE(string::endwith("abab", "ab"));
    EXPECT_FALSE(string::endwith("ab", "abab"));
    // An empty ending is not counted as a match.
    EXPECT_FALSE(string::endwith("ab", ""));
    EXPECT_TRUE(string::startwith("a.b", "a."));
    // The dot is taken literally and not as a pattern.
    EXPECT_FALSE(string::startwith("axb", "a."));
}

TEST(EarlierText, readsColoursAndNames) {
    // The last colour with six digits wins, and shorter ones are passed over. Six characters that
    // are not all digits give black.
    EXPECT_EQ(colorFromWeb("from #000001 to #fF8000, not #12345 or #FFF"), (Color{255, 128, 0}));
    EXPECT_EQ(colorFromWeb("#-12345"), (Color{0, 0, 0}));
    EXPECT_EQ(string::tohex("a\xFF", ":"), "61:FF:");
    // Names are split at their first dot.
    EXPECT_EQ(fileExt("a.b.c") + "|" + fileExt("a"), "b.c|");
    EXPECT_EQ(fileBaseName("a.b.c") + "|" + fileBaseName("a") + "|" + fileBaseName(".c"), "a|a|");
}

TEST(EarlierFormat, fillsAsCDoes) {
    EXPECT_EQ(format("%s: %02d:%02d, %.1f%%", {"tower", 7, 30, 12.5}), "tower: 07:30, 12.5%");
    EXPECT_EQ(format("%02X %x %o %u %c", {10, 255, 8, 3, 65}), "0A ff 10 3 A");
    EXPECT_EQ(format("[%5d|%-5d|%05d|%+d|% d|%.3d]", {-42, -42, -42, 42, 42, 7}),
              "[  -42|-42  |-0042|+42| 42|007]");
    // -1.005 rounds to -1.00 because the nearest double lies slightly closer to zero.
    EXPECT_EQ(format("[%6.2f|%e|%g|%G]", {-1.005, 12345.678, 0.5, 1e20}), "[ -1.00|1.234568e+04|0.5|1E+20]");
    EXPECT_EQ(format("[%5s|%-5s|%.2s]", {"ab", "ab", "abc"}), "[   ab|ab   |ab]");
    // Text that holds a number is accepted for %d, and a fraction is cut off.
    EXPECT_EQ(format("%d %d %s %s", {"12", 3.9, true, Value()}), "12 3 true nil");
    // The smallest integer has no positive counterpart, so its sign cannot be removed by negation.
    EXPECT_EQ(format("%d", {INT64_MIN}), "-9223372036854775808");
}

TEST(EarlierFormat, refusesWhatDoesNotFit) {
    for (const char* text : {"%d", "%d %d", "%n", "%", "%123d", "%5", "%*d", "%ld"})
        EXPECT_THROW(format(text, {"no number"}), std::runtime_error) << text;
}

TEST(EarlierTables, areWrittenOut) {
    Value row = Value::parse(R"({"id": 3, "tags": ["a", true, null]})");
    // The text form of a table identifies that table and is not known beforehand, so the expected
    // dump is put together from it.
    const std::string id = textForm(row);
    const std::string tags = textForm(row["tags"]);
    EXPECT_NE(id, tags);
    const std::string dump = id + "\n{\n  [\"id\"]=3\n  [\"tags\"]=" + tags +
                             "\n  {\n    [1]=\"a\"\n    [2]=true\n    [3]=null\n  }\n}";
    CapturedLog lines;
    logt(row);
    log("row", row, Value(), 1.5);
    logf("%03d%%", 7);
    std::string all;
    for (const std::string& line : lines.lines()) all += line + "\n";
    EXPECT_EQ(all, dump + "\nrow\t" + id + "\tnil\t1.5\n007%\n");

    EXPECT_EQ(table::find(row, 3).text(), "id");
    EXPECT_EQ(table::find(row["tags"], true).integer(), 2);
    EXPECT_TRUE(table::find(row, "3").isAbsent());
}

TEST(EarlierStrres, fillsItsTexts) {
    strres::addString("count", "%d of %s");
    strres::addString(5, "{1} {2} {1} {10}");
    EXPECT_EQ(strres::format("count", {3, "all"}), "3 of all");
    EXPECT_EQ(strres::formatWithArray("count", Value::parse(R"([3, "all"])")), "3 of all");
    EXPECT_THROW(strres::format("count", {"three", "all"}), std::runtime_error);
    // Inserted text is not filled again, so "100%d" comes out unchanged. {10} is read as the tenth
    // value and stays because there is none.
    EXPECT_EQ(strres::formatWithIndex(5, {"100%d", 7}), "100%d 7 100%d {10}");
    EXPECT_EQ(strres::formatWithIndex(5, {"{1}"}), "{1} {2} {1} {10}");

    EXPECT_FALSE(strres::hasKey("other"));
    EXPECT_EQ(strres::format("other", {}), std::nullopt);
    strres::setReturnBlankIfLack(true);
    EXPECT_EQ(strres::formatWithIndex("other", {1}), "");
    // The setting outlives this test, so it is put back for the others.
    strres::setReturnBlankIfLack(false);
}
