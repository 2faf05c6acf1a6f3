/*
 * Pins how JSON is read through Value and how Table finds its rows. Reading does not fail: a
 * member that is missing, or a text that does not parse, gives an absent Value, and its readers
 * answer with a fallback. Lookups can therefore be chained without checks, and Table hands out the
 * same kind of absent Value for a row it lacks.
 */
#include "engine/data/Value.h"

#include <gtest/gtest.h>

#include <limits>

#include "engine/data/Log.h"
#include "engine/data/Table.h"

// A pointer converts to bool by itself, so a plain bool constructor would accept one and read it
// as true.
static_assert(!std::is_constructible_v<Value, int*>, "a pointer is no flag");

TEST(Value, ReadsWhatIsMissingAsEmpty) {
    Value reply = Value::parse(R"({"rD":{"level":"12","name":null,"items":[],"flag":false}})");
    EXPECT_EQ(reply["rD"]["level"].integer(), 12);
    // An absent value gives further absent ones, down to number(7), which returns its argument.
    EXPECT_EQ(reply["no"]["such"]["member"].number(7), 7);
    EXPECT_TRUE(reply["rD"]["items"].empty());
    // An empty list is present, while null and false are not.
    EXPECT_TRUE(reply["rD"]["items"].present());
    EXPECT_FALSE(reply["rD"]["name"].present());
    EXPECT_FALSE(reply["rD"]["flag"].present());
    // Text after the end of the document spoils all of it, even the part that would parse.
    EXPECT_TRUE(Value::parse("{\"a\":1} x").isAbsent());
}

TEST(Value, NumbersAndTextsReadAsEachOther) {
    struct Case {
        const char* json;
        std::int64_t whole;
        const char* text;
        bool zero;
    };
    // 9007199254740993 is 2^53 + 1, which a double cannot hold, so whole numbers must not pass
    // through one. Fractions are cut (151.5 gives 151), and numbers beyond the range stop at its
    // ends. "nan" reads as 0 yet is not zero. A null text leaves the written form unchecked.
    for (const Case& c :
         {Case{"10000", 10000, "10000", false}, Case{"1e4", 10000, "10000", false},
          Case{"\"10000\"", 10000, "10000", false},
          Case{"9007199254740993", 9007199254740993, "9007199254740993", false},
          Case{"\"9007199254740993\"", 9007199254740993, "9007199254740993", false},
          Case{"0.1", 0, "0.1", false}, Case{"151.5", 151, "151.5", false}, Case{"\"0\"", 0, "0", true},
          Case{"0.0", 0, "0", true}, Case{"\"\"", 0, "", true}, Case{"1e300", INT64_MAX, nullptr, false},
          Case{"-1e999", INT64_MIN, nullptr, false}, Case{"\"nan\"", 0, "nan", false}}) {
        Value value = Value::parse(c.json);
        EXPECT_EQ(value.integer(), c.whole) << c.json;
        if (c.text) {
            EXPECT_EQ(value.text(), c.text) << c.json;
        }
        EXPECT_EQ(value.isZero(), c.zero) << c.json;
    }
}

TEST(Value, ListsAndMapsAreWalkedAlike) {
    for (const char* json : {R"(["a","b"])", R"({"1":"a","2":"b"})"}) {
        Value value = Value::parse(json);
        // Entries count from 1: the second element of the list, the member "2" of the map. Walking
        // a list gives the same keys, "1" and "2".
        EXPECT_EQ(value.entry(2).text(), "b") << json;
        EXPECT_TRUE(value.entry(0).isAbsent()) << json;
        std::string walked;
        for (const auto& [key, entry] : value.members()) walked += key + entry.text();
        EXPECT_EQ(walked, "1a2b") << json;
    }
}

TEST(Value, KeepsItsDocumentAlive) {
    Value hero;
    {
        // The reply ends with this block while hero lives on.
        Value reply = Value::parse(R"({"roleCard":[{"name":"a longer text than fits inside"}]})");
        hero = reply["roleCard"].at(0);
    }
    EXPECT_EQ(hero["name"].text(), "a longer text than fits inside");
    // An absent Value keeps its place in a list and is written as null.
    Value copies = Value::list({Value::parse("{\"a\":[\"another text that is long\"]}"), Value()});
    EXPECT_EQ(copies.toJson(), "[{\"a\":[\"another text that is long\"]},null]");
}

TEST(Value, DecodesJsonInsideTexts) {
    CapturedLog log;
    EXPECT_EQ(Value("[[1010001,5]]").decoded().at(0).at(1).integer(), 5);
    // In this raw string the backslashes are part of the text, so the quotes arrive still escaped.
    EXPECT_EQ(Value(R"([\"a\"])").decoded().at(0).text(), "a");
    EXPECT_TRUE(Value("").decoded().isAbsent());
    EXPECT_EQ(log.lines().size(), 0u);
    EXPECT_TRUE(Value("[1,").decoded().isAbsent());
    EXPECT_EQ(log.lines().size(), 1u);
}

TEST(Value, HalfASurrogatePairDoesNotLoseTheReply) {
    Value reply = Value::parse(R"({"name":"x\ud83dy","smile":"\ud83d\ude00","level":3})");
    // The lone half becomes U+FFFD, and the rest of the reply stays readable.
    EXPECT_EQ(reply["name"].text(), "x\xEF\xBF\xBDy");
    EXPECT_EQ(reply["smile"].text(), "\xF0\x9F\x98\x80");
    EXPECT_EQ(reply["level"].integer(), 3);
}

TEST(Value, WritesWhatItReads) {
    Record request{{"cuid", 12}, {"rate", 2.0}, {"part", 0.1}, {"name", "a\"\\\n"}, {"gone", 1}};
    // Setting an absent Value removes the member, so "gone" is missing below.
    request.set("gone", Value()).set("list", Value::list({1, "b", true}));
    EXPECT_EQ(Value(request).toJson(),
              R"({"cuid":12,"rate":2,"part":0.1,"name":"a\"\\\n","list":[1,"b",true]})");
}

TEST(Value, EndlessNumbersStayNumbers) {
    // The first number exceeds a double, but JSON has no infinity to write, so it must read as
    // finite to survive the round trip.
    Value value = Value::parse("[1e432070771,0e2929]");
    EXPECT_LT(value.at(0).number(), std::numeric_limits<double>::infinity());
    EXPECT_EQ(value.at(1).number(), 0);
    EXPECT_EQ(Value::parse(value.toJson()).toJson(), value.toJson());
}

TEST(Value, DepthIsBounded) {
    EXPECT_TRUE(Value::parse(std::string(100000, '[')).isAbsent());
    // This one is well-formed, so it is the depth of 100 that is refused.
    EXPECT_TRUE(Value::parse(std::string(100, '[') + std::string(100, ']')).isAbsent());
}

TEST(Table, FindsRowsByNumberAndText) {
    Table table = Table::parse(
        R"([{"id":5,"v":"old"},{"id":"pve","v":"t"},{"v":"none"},{"id":"5","v":"new"},{"id":"007","v":"bond"}])");
    // The row without an id is left out, and the later "5" replaces the number 5, which leaves 5,
    // "pve" and "007". The last is a text of its own, not the number 7.
    EXPECT_EQ(table.size(), 3u);
    EXPECT_EQ(table.find(5)["v"].text(), "new");
    EXPECT_EQ(table.find("5")["v"].text(), "new");
    EXPECT_EQ(table.find(Value(5.0))["v"].text(), "new");
    EXPECT_EQ(table.find("pve")["v"].text(), "t");
    EXPECT_TRUE(table.find(7).isAbsent());
    Table odd = Table::parse(R"([{"id":-1},{"id":""},{"id":0.5,"v":"half"}])");
    EXPECT_EQ(odd.find(Value(0.5))["v"].text(), "half");
    EXPECT_TRUE(odd.find(Value(1.5)).isAbsent());
    // This is 2^64 - 1, which would wrap to -1 in 64 signed bits and find the first row.
    EXPECT_TRUE(odd.find(Value::parse("18446744073709551615")).isAbsent());
    EXPECT_TRUE(Table().find(1).isAbsent());
    EXPECT_TRUE(Table::parse("{}").empty());
}

TEST(Value, IsReadBehindAByteOrderMark) {
    EXPECT_EQ(Value::parse("\xEF\xBB\xBF{\"code\":\"success\"}")["code"].text(), "success");
}
