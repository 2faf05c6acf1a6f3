#include "src/common/LuaUtil.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/data/Store.h"
#include "src/common/ClientHooks.h"
#include "src/common/JsonManager.h"
#include "src/common/Launcher.h"
#include "src/common/UiUtil.h"
#include "src/enum/LabelColor.h"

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
    EXPECT_EQ(LuaUtil::formatTimeToDate(90061), (std::array<std::string, 3>{"25", "01", "01"}));
}

TEST(LuaUtil, DatesReadAsLocalTimeAndBack) {
    for (const char* date : {"2024-01-31 23:59:59", "2024-02-29 00:00:00", "1999-12-31 12:00:01"})
        EXPECT_EQ(LuaUtil::time2string(LuaUtil::string2time(date).value(), 2), date);
    EXPECT_EQ(LuaUtil::time2string(LuaUtil::string2time("2024/1/2T3.4.5 +08:00").value(), 1),
              "2024.01.02 03:04:05");
    for (const Value& none : {Value("2024-01-31"), Value(""), Value(20240131), Value(), Value::list({1}),
                              Value("99999999999-1-1 0:0:0")})
        EXPECT_FALSE(LuaUtil::string2time(none)) << none.toJson();
    EXPECT_EQ(LuaUtil::getCurHour("2024-01-31 07:59:59"), "07");
    EXPECT_EQ(LuaUtil::getCurHour("noon"), "");
    EXPECT_EQ(LuaUtil::time2string(0, 3), "");
}

TEST(LuaUtil, TextsAreFilledWithoutEverTouchingAFormatCall) {
    struct {
        const char* text;
        std::vector<Value> values;
        const char* filled;
    } cases[] = {{"%s has %d", {"Ann", 7}, "Ann has 7"},
                 {"100%% %s", {"%s"}, "100% %s"},
                 {"5% off, %n %5d %", {1}, "5% off, %n %5d %"},
                 {"%s and %s", {0.1}, "0.1 and "},
                 {"", {1}, ""}};
    for (const auto& c : cases) EXPECT_EQ(LuaUtil::fillText(c.text, c.values), c.filled) << c.text;
}

TEST(LuaUtil, DescriptionsTakeTheirNumbersFromTables) {
    JsonManager::setTable("skill", Table::parse(R"([{"id": 7, "damage": 150, "name": "Fire"}])"));
    JsonManager::setTable("skillPassive",
                          Table::parse(R"([{"id": 1, "attributeValue1": 5, "upAttributeValue1": 0.5,
        "triggerConditionValue1": "20", "upTriggerConditionValue1": 1, "other": "x"}])"));
    JsonManager::setTable("buff", Table::parse(R"([{"id": 7, "value": 10, "up": 2}])"));
    constexpr char skill[] = "$skill&&7&&name$ deals $skill&&7&&damage$%$skill&&8&&damage$";
    EXPECT_EQ(LuaUtil::getInfoStringByCsv(skill), "Fire deals 150%");
    EXPECT_EQ(LuaUtil::getInfoStringByCsv(skill, 3, 1.5), "Fire deals 151.5%");
    EXPECT_EQ(LuaUtil::getInfoPassiveByCsv("+$skillPassive&&1&&attributeValue1$, at $skillPassive&&1&&"
                                           "triggerConditionValue1$$skillPassive&&1&&other$, $any&&7&&value$ "
                                           "$any&&9&&value$",
                                           3),
              "+6.5, at 23x, 16 ");
}

TEST(LuaUtil, GradesOfEvolution) {
    struct {
        int level, step;
        const char *added, *frame, *ball;
        Color color;
    } cases[] = {{0, 0, "", "zr_frame1", "zr_frame1", COLOR_QUALITY_A},
                 {1, 0, "", "zr_frame2", "zr_frame2", COLOR_QUALITY_B},
                 {2, 0, "", "zr_frame3", "public_ballBlue", COLOR_QUALITY_C},
                 {5, 3, "+3", "zr_frame3", "public_ballBlue", COLOR_QUALITY_C},
                 {6, 0, "", "zr_frame4", "public_ballPurple", COLOR_QUALITY_D},
                 {29, 3, "+3", "zr_frame9", "public_ballPink", COLOR_FEN},
                 {30, 0, "", "zr_frame9", "public_ballWhite", COLOR_FEN},
                 {31, 1, "+1", "zr_frame9", "public_ballWhite", COLOR_QUALITY_A},
                 {34, 0, "", "", "", COLOR_QUALITY_A},
                 {-1, 0, "", "", "", COLOR_QUALITY_A}};
    for (const auto& c : cases) {
        EXPECT_EQ(LuaUtil::getTupoAddCt(c.level), c.step) << c.level;
        EXPECT_EQ(LuaUtil::tupoAddText(c.level), c.added) << c.level;
        EXPECT_EQ(LuaUtil::tupoImg(c.level), c.frame) << c.level;
        EXPECT_EQ(LuaUtil::tupoBall(c.level), c.ball) << c.level;
        EXPECT_EQ(LuaUtil::getTupoColor(c.level), c.color) << c.level;
    }
    EXPECT_EQ(LuaUtil::getColorByBasic(), COLOR_QUALITY_A);
    EXPECT_EQ(LuaUtil::getColorByBasic(9), COLOR_FEN);
    for (double white : {10.0, 11.0, 0.0, -1.0, 1.5, std::nan("")})
        EXPECT_EQ(LuaUtil::getColorByBasic(white), COLOR_CHUN_WHITE) << white;
    EXPECT_EQ(LuaUtil::getColorByFightPoint(999999), COLOR_QUALITY_A);
    EXPECT_EQ(LuaUtil::getColorByFightPoint(1000000), COLOR_QUALITY_A);
    EXPECT_EQ(LuaUtil::getColorByFightPoint("10000000"), COLOR_QUALITY_B);
    EXPECT_EQ(LuaUtil::getColorByFightPoint(12345678901234567), COLOR_FEN);
}

TEST(LuaUtil, FirstStartStoresWhatThePlayerHasNotChosen) {
    struct {
        const char *sdk, *stored, *device, *language;
        int reports;
    } cases[] = {{"my", "", "en", "en", 0},
                 {"my", "", "../../etc", "cn", 0},
                 {"qnsdk", "", "tw", "tw", 1},
                 {"qnsdk", "en", "tw", "en", 0},
                 {"my", "fr", "tw", "cn", 0}};
    for (const auto& c : cases) {
        int reports = 0;
        hooks.runJavaFunction = [&](std::string_view, const Value& event) {
            reports += event.at(0).text() == "Firstopen";
        };
        store = {};
        if (*c.stored) store.set("lang", c.stored);
        SDK = c.sdk;
        launcher.systemLang = c.device;
        LuaUtil::init();
        EXPECT_EQ(LuaUtil::language, c.language) << c.device;
        EXPECT_EQ(reports, c.reports) << c.device;
        EXPECT_TRUE(LuaUtil::getMusicOnOff() && LuaUtil::getEffectOnOff() && LuaUtil::getPictureQuality());
    }
    LuaUtil::setEffectOff();
    LuaUtil::setPictureQuality();
    store.set("audio_music", "loud");
    EXPECT_FALSE(LuaUtil::getMusicOnOff() || LuaUtil::getEffectOnOff() || LuaUtil::getPictureQuality());
    hooks = {};
    SDK = "my";
    LuaUtil::language = "cn";
}

TEST(LuaUtil, OnlyTheNumberZeroEndsReviewMode) {
    for (const Value& check : {Value(), Value("0"), Value(1), Value(2), Value(0)}) {
        launcher.isCheck = check;
        LuaUtil::init();
        EXPECT_EQ(LuaUtil::IS_CHECK, !(check == Value(0))) << check.toJson();
    }
}

TEST(LuaUtil, HalvesOfARoleKey) {
    EXPECT_EQ(LuaUtil::getUUID("abc&12"), "abc");
    EXPECT_EQ(LuaUtil::getUUIDChannel("abc&12"), "12");
    EXPECT_EQ(LuaUtil::getUUIDChannel("abc&12&3"), "12&3");
    EXPECT_FALSE(UiUtil::stringHandle("a/b") || UiUtil::stringHandle("a\\b"));
    EXPECT_TRUE(UiUtil::stringHandle("龙之队"));
}
