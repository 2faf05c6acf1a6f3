/*
 * Checks the texts that LuaUtil makes from numbers, durations and dates. The fixture fills the
 * translation table with short unit words, so expected strings show which row was used and where.
 * Date tests need no table and therefore run without the fixture. LuaUtil::language is shared by
 * the whole program, so the test that changes it puts it back.
 */
#include "src/common/Formats.h"

#include <gtest/gtest.h>

#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"

namespace {

struct Texts : testing::Test {
    void SetUp() override {
        JsonManager::setTable("translation", Table::parse(R"([
            {"id": 40160, "info_cn": "W"}, {"id": 40159, "info_cn": "Y"}, {"id": 40334, "info_cn": "%s ago"},
            {"id": 40331, "info_cn": "d"}, {"id": 40209, "info_cn": "h"}, {"id": 40332, "info_cn": "m"},
            {"id": 40333, "info_cn": "s"}])"));
    }
};

}  // namespace

TEST_F(Texts, LargeNumbers) {
    struct {
        Value number;
        const char *full, *shortened;
    } cases[] = {{0, "0", "0"},
                 {99999, "99999", "99999"},
                 {"99999", "99999", "99999"},
                 {100000, "100000", "10W"},
                 {99999999, "99999999", "9999W"},
                 {123456789, "1Y2345W", "1Y"},
                 {100050000, "1Y", "1Y"},
                 {100100000, "1Y10W", "1Y"},
                 {1234500000000, "12345Y", "12345Y"},
                 {-5, "-5", "-5"},
                 {"what", "what", "what"}};
    for (const auto& c : cases) {
        EXPECT_EQ(LuaUtil::intstring(c.number), c.full);
        EXPECT_EQ(LuaUtil::intstring(c.number, true), c.shortened);
    }
}

TEST_F(Texts, LargeNumbersInEnglish) {
    // Digits are cut, not rounded: 1299999 is 1.2M and 999999 stays 999K. The decimal disappears
    // for larger counts, so 499900000 reads 499M.
    const std::pair<std::int64_t, const char*> cases[] = {
        {99999, "99999"},  {100000, "100K"},    {999999, "999K"},      {1000000, "1M"},
        {1299999, "1.2M"}, {499900000, "499M"}, {12345000000, "12.3B"}};
    const std::string before = std::exchange(LuaUtil::language, "en");
    for (const auto& [number, shortened] : cases) {
        EXPECT_EQ(LuaUtil::intstring(number), std::to_string(number));
        EXPECT_EQ(LuaUtil::intstring(number, true), shortened);
    }
    LuaUtil::language = before;
}

TEST_F(Texts, Durations) {
    struct {
        const char *duration, *text;
    } cases[] = {{"30:10:05", "1d ago"}, {"5:10:05", "5h ago"}, {"0:10:00", "10m ago"},
                 {"0:0:5", "5s ago"},    {"0:0:0", ""},         {"", ""}};
    for (const auto& c : cases) EXPECT_EQ(LuaUtil::formatDiffTime(c.duration), c.text) << c.duration;
    EXPECT_EQ(LuaUtil::formatTimeToDate(3725), (std::array<std::string, 3>{"01", "02", "05"}));
    // Hours do not wrap into days: 90061 seconds are 25 hours, 1 minute and 1 second.
    EXPECT_EQ(LuaUtil::formatTimeToDate(90061), (std::array<std::string, 3>{"25", "01", "01"}));
}

TEST(Formats, DatesReadAsLocalTimeAndBack) {
    for (const char* date : {"2024-01-31 23:59:59", "2024-02-29 00:00:00", "1999-12-31 12:00:01"})
        EXPECT_EQ(LuaUtil::time2string(LuaUtil::string2time(date).value(), 2), date);
    // Separators may vary and fields may have one digit. The trailing zone is ignored, so the
    // clock reading is not shifted.
    EXPECT_EQ(LuaUtil::time2string(LuaUtil::string2time("2024/1/2T3.4.5 +08:00").value(), 1),
              "2024.01.02 03:04:05");
    // A date needs its time of day and must be text. A year far out of range gives no value
    // either.
    for (const Value& none : {Value("2024-01-31"), Value(""), Value(20240131), Value(), Value::list({1}),
                              Value("99999999999-1-1 0:0:0")})
        EXPECT_FALSE(LuaUtil::string2time(none)) << none.toJson();
    EXPECT_EQ(LuaUtil::getCurHour("2024-01-31 07:59:59"), "07");
    EXPECT_EQ(LuaUtil::getCurHour("noon"), "");
    EXPECT_EQ(LuaUtil::time2string(0, 3), "");
}
