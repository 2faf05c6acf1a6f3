/*
 * Checks the campaign's progress rules: which stage comes next, which may be fought, how many
 * daily fights are left and which activity chapters are open. The fixture fills the chapter and
 * stage tables, then a test either writes the player's progress straight into roleInfoModeData or
 * sends JSON replies through receive. The answers are read from the global fbModeData. Where
 * replies are used they build on one another, so their order is part of the test.
 */
#include "PlayerTest.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/data/modes/WarfareModeData.h"

namespace {

// Two chains, normal (100001, 100002) and elite (200001, 200002), are tied together by needNormal:
// an elite chapter waits for its normal one as well as for its own front and level. A stage id is
// its chapter id times 100 plus a running number.
struct Campaign : PlayerTest {
    Campaign() {
        setTable("pveChapter", R"([
            {"id": 100001, "needLv": 1, "front": 0, "beginId": 10000101, "endId": 10000102},
            {"id": 100002, "needLv": 10, "front": 100001, "beginId": 10000201, "endId": 10000202},
            {"id": 200001, "needLv": 1, "front": 0, "needNormal": 100001, "beginId": 20000101, "endId": 20000101},
            {"id": 200002, "needLv": 12, "front": 200001, "needNormal": 100002, "beginId": 20000201, "endId": 20000201},
            {"id": 600001}, {"id": 600002}, {"id": 600004}])");
        setTable("pveStage", R"([
            {"id": 10000101, "type": 1, "parent": 100001, "next": 10000102},
            {"id": 10000102, "type": 1, "parent": 100001, "next": 10000201},
            {"id": 10000201, "type": 1, "parent": 100002, "next": 10000202},
            {"id": 10000202, "type": 1, "parent": 100002, "next": 0},
            {"id": 20000101, "type": 2, "parent": 200001, "next": 20000201, "daynum": 3},
            {"id": 20000201, "type": 2, "parent": 200002, "next": 0, "daynum": 3},
            {"id": 60000101, "type": 3, "parent": 600001, "daynum": 2}])");
    }

    void standAt(int level, int normal, int hard) {
        // Progress is kept as text, so the ids are converted; 0 means that nothing is cleared yet.
        roleInfoModeData.level = level;
        roleInfoModeData.fbid = std::to_string(normal);
        roleInfoModeData.jyid = std::to_string(hard);
    }
};

const std::string boxes =
    R"({"hard": "{\"200001\": {\"star\": 2, \"silverBox\": \"1\", \"stage\": {\"20000101\": 2}}}"})";

}  // namespace

// While the next chapter is locked, the last cleared stage is still given as the next one. With
// 10000102 cleared, level 9 gives 10000102 again, because chapter 100002 needs level 10; level 10
// gives 10000201. The elite chapter 200002 needs both level 12 and 10000202, the end of its normal
// chapter.
TEST_F(Campaign, TheNextStageWaitsForItsChapter) {
    struct {
        const char* what;
        int level, normal, hard, nextNormal, nextHard;
    } cases[] = {
        {"nothing cleared", 1, 0, 0, 10000101, 20000101},
        {"within a chapter", 1, 10000101, 0, 10000102, 20000101},
        {"a level too low", 9, 10000102, 20000101, 10000102, 20000101},
        {"at the level", 10, 10000102, 20000101, 10000201, 20000101},
        {"the elite chapter's normal one is unfinished", 12, 10000201, 20000101, 10000202, 20000101},
        {"the elite chapter's level", 11, 10000202, 20000101, 10000202, 20000101},
        {"all is open", 12, 10000202, 20000101, 10000202, 20000201},
    };
    for (const auto& c : cases) {
        standAt(c.level, c.normal, c.hard);
        using Next = FBModeData::NextStage;
        // Integer division drops the running number and leaves the chapter: 10000201 / 100 is
        // 100002.
        EXPECT_EQ(fbModeData.getNextNormalStageId(), Next(c.nextNormal, c.nextNormal / 100)) << c.what;
        EXPECT_EQ(fbModeData.getNextHardStageId(), Next(c.nextHard, c.nextHard / 100)) << c.what;
    }
    // Fighting is judged by the stage chain alone. At level 1 the stage after 10000102 may be
    // fought although its chapter needs level 10.
    standAt(1, 10000102, 0);
    EXPECT_TRUE(fbModeData.canFightByStageId(10000201)) << "its chapter's lock is not looked at";
    EXPECT_TRUE(fbModeData.canFightByStageId(20000101));
    // The first two have an uncleared stage before them, and 5 is not in the table.
    for (int stage : {10000202, 20000201, 5}) EXPECT_FALSE(fbModeData.canFightByStageId(stage)) << stage;
    // The chapter table has no "next" field; it is derived by turning "front" around, so the last
    // chapter of a chain has none.
    EXPECT_EQ(fbModeData._getChapterData(100001)["next"].integer(), 100002);
    EXPECT_FALSE(fbModeData._getChapterData(100002).has("next"));
}

// Fight counts come keyed by chapter and stage for elite stages, but by chapter alone for
// activities.
TEST_F(Campaign, BoxesComeBeforeTheDaysCounts) {
    receive(R"({"mod": "roleInfo", "fE": {"200001": {"20000101": 1.5}, "200002": {"20000201": 1}},
                "fightActivity": {"fightActivity": {"600001": "3"}}, "rB": )" +
            boxes + "}");
    EXPECT_EQ(fbModeData.chapterData[200001].towBox, 1);
    EXPECT_EQ(fbModeData._getStageListByChapter(200001).at(0).stageData.value().star, 2);
    EXPECT_FALSE(fbModeData._getStageListByChapter(200002).at(0).stageData) << "a lost fight draws no stars";
    // A daynum of 3 less 1.5 used fights leaves 1 whole fight.
    EXPECT_EQ(fbModeData.leftDayNum(20000101), 1);
    // The count may go below zero: 2 allowed less 3 used. A stage without a daynum has no count at
    // all, which differs from 0.
    EXPECT_EQ(fbModeData.leftDayNum(60000101), -1);
    EXPECT_EQ(fbModeData.leftDayNum(10000101), std::nullopt);

    listen(FBModeData::updateBox);
    // In a fight reply the activity counts lie one level higher than in roleInfo. The new count
    // replaces the old one, so 60000101 goes from -1 to 2 - 1 = 1, while the elite count that the
    // reply leaves out stays as it was.
    EXPECT_EQ(receive(R"({"mod": "fight", "wareCt": "4", "fightActivity": {"600001": 1}})"), "");
    EXPECT_EQ(warfareModeData.fight_times, 4);
    EXPECT_EQ(fbModeData.leftDayNum(60000101), 1);
    EXPECT_EQ(fbModeData.leftDayNum(20000101), 1);
    EXPECT_EQ(receive(R"({"mod": "getBoxAward", "roleBoxDB": )" + boxes + "}"), "update_box");
    EXPECT_EQ(fbModeData.leftDayNum(20000101), 1) << "a box gives no fights back";

    // The next day, with nothing new to tell of the elite chapters.
    receive(R"({"mod": "roleInfo", "rB": {"normal": "{}"}})");
    // A roleInfo without elite data keeps the stars already known but starts the day's counts
    // afresh.
    EXPECT_EQ(fbModeData._getStageListByChapter(200001).at(0).stageData.value().star, 2);
    EXPECT_EQ(fbModeData.leftDayNum(20000101), 3);
}

TEST_F(Campaign, AnActivityChapterIsOpenFromItsFirstSecondToItsLast) {
    receive(
        R"({"mod": "getStartEndTime", "faSE": [{"600002": ["2024-01-01 10:00:00", "2024-01-01 11:00:00"]}]})");
    // The case inside the window comes last, so the clock is left at 11:00:00 and the chapter is
    // still listed for the endTime check below.
    const std::pair<std::string, int> cases[] = {
        {"09:59:59", 1}, {"10:00:00", 2}, {"11:00:01", 1}, {"11:00:00", 2}};
    for (const auto& [time, open] : cases) {
        receive(R"({"serverData": "2024-01-01 )" + time + "\"}");
        // One other activity chapter is listed at all four times, so opening 600002 moves the
        // length from 1 to 2. A wrong length must end the test here, as the second entry is read
        // afterwards.
        ASSERT_EQ(fbModeData.getActiveChapterList().length(), open) << time;
    }
    EXPECT_EQ(fbModeData.getActiveChapterList()[1]["endTime"].text(), "2024-01-01 11:00:00");

    fbModeData.takeSweepableStages(600001, Value::parse(R"({"fullStarStageIdArr": ["60000101"]})"));
    // Sweepable stages arrive as text and are kept per chapter, so the same stage id under 600002
    // is refused.
    EXPECT_TRUE(fbModeData.canSaodangActivity(600001, 60000101));
    EXPECT_FALSE(fbModeData.canSaodangActivity(600002, 60000101));
}
