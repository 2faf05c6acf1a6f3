#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <set>
#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/modes/DOFBObject.h"

// The campaign: stars and star boxes, today's fights, and when the activity chapters are open. How
// far the player has come is the player's own (`fbid` and `jyid` of RoleInfoModeData); which stage
// follows from that is answered here. The fights of all modes reply under one act, so every one of
// them passes through this model.
struct FBModeData {
    static constexpr char updateBox[] = "update_box";
    // After each `roleInfo` that tells of the activity chapters, and after a sweep in one. Nothing here
    // listens to it.
    static constexpr char eventFBActivity[] = "eventFBActivity";

    static constexpr std::int64_t minNormalStageId = 10000101;
    static constexpr std::int64_t minHardStageId = 20000101;
    static constexpr std::int64_t minNormalChapterId = 100001;
    static constexpr std::int64_t minHardChapterId = 200001;
    static constexpr std::int64_t minActiveChapterId = 600001;

    struct Chapter {
        int star = 0;
        // Copper, silver and gold: 0 not earned, 1 earned, 2 claimed.
        int firstBox = 0;
        int towBox = 0;
        int threeBox = 0;

        // By the box's place, from 0.
        int boxState(int box) const { return box == 0 ? firstBox : box == 1 ? towBox : threeBox; }
        bool operator==(const Chapter&) const = default;
    };
    struct Window {
        std::string startTime;  // date texts
        std::string endTime;
    };
    struct NextStage {
        std::int64_t stage = 0;
        std::int64_t chapter = 0;

        bool operator==(const NextStage&) const = default;
    };
    // How far the map of a chapter was scrolled.
    struct MapPlace {
        std::int64_t chapter = 0;
        float offset = 0;
    };
    struct Stage {
        Value temp;  // row of the table "pveStage"
        std::optional<DOFBObject> stageData;
    };

    std::map<std::int64_t, Chapter> chapterData;  // normal and elite chapters
    std::map<std::int64_t, DOFBObject> normalData;
    std::map<std::int64_t, DOFBObject> hardData;
    // By activity chapter: today's fights, its time, the stages that may be swept.
    std::map<std::int64_t, int> activity;
    std::map<std::int64_t, Window> activityInfo;
    std::map<std::int64_t, std::set<std::int64_t>> activityStarData;

    // Where the campaign's screen opens again. The stage last fought or swept is 0 once it has
    // become the newest that is cleared.
    std::int64_t curNormalStageId = 0;
    std::int64_t curHardStageId = 0;
    std::int64_t curPageChapterId = -1;
    std::optional<MapPlace> fbPos;  // when a stage or a box was tapped; used once
    std::int64_t historyActiveId = minActiveChapterId;
    bool isUpdate = false;  // today's times of the activity chapters have been fetched

    static void join();
    // Takes stars and boxes over. Today's fights are told apart from them, and only for stages that
    // have a record, so the counts of the same reply must be taken after it.
    void reflishALLFB(const Value& boxes);
    // Takes today's fights on elite stages: chapter, then stage, then count.
    void updateHardDayNum(const Value& counts);
    // Takes today's fights in activity chapters: out of the snapshot, or as a map by chapter.
    void saveActivityInfo(const Value& snapshot);
    void takeActivityCounts(const Value& counts);
    // Takes the reply to "getFullStarStageId", which does not name its chapter.
    void takeSweepableStages(std::int64_t chapter, const Value& reply);
    // Takes the reply to a fight on a normal or elite stage, after the pipeline has.
    void takeStageFight(std::int64_t stage, const Value& reply);
    // Takes today's counts out of the reply to a sweep, and tells the screens.
    void takeSweep(const Value& reply);
    // The campaign's screen opens on this stage's chapter from now on.
    void rememberStage(std::int64_t stage);

    // 0 for a stage that was never won.
    int starsOf(std::int64_t stage) const;
    // Of one that the player has not begun, all is 0.
    Chapter chapterOf(std::int64_t chapter) const;
    // Whether the chapter's stars reach what the box, counted from 0, asks for.
    bool isBoxEarned(std::int64_t chapter, int box) const;
    // The level that keeps the player from the next normal stage; 0 when none does.
    int lockLevel() const;
    // The level that the player still has to reach for a chapter; 0 when it is reached.
    int chapterIsOpenLv(std::int64_t chapter) const;
    // The elite chapter before it is finished, and so is the normal one that it asks for.
    bool hardChapterIsOpen(std::int64_t chapter) const;
    // The stage after the newest cleared one; that one itself while the next chapter is locked.
    NextStage getNextNormalStageId() const;
    NextStage getNextHardStageId() const;
    // Looks at the order of the stages alone, not at whether their chapter is locked.
    bool canFightByStageId(std::int64_t stage) const;
    // The fights left today on an elite or activity stage, which may be below 0. Normal stages have
    // no limit.
    std::optional<int> leftDayNum(std::int64_t stage) const;
    // The same for an activity chapter, by the chapter's own limit.
    int leftActivityNum(std::int64_t chapter) const;

    // A copy of the chapter's row with `next`, the chapter after it, where there is one.
    Value _getChapterData(std::int64_t chapter) const;
    std::int64_t _getChpterByStage(std::int64_t stage) const;
    Array<Stage> _getStageListByChapter(std::int64_t chapter) const;

    // The rows of the activity chapters that are open now; copies with `startTime` and `endTime`
    // for those that have a time.
    Array<Value> getActiveChapterList() const;
    bool canFightActivity(std::int64_t chapter) const;
    bool canSaodangActivity(std::int64_t chapter, std::int64_t stage) const;

private:
    void takeFight(const Value& reply);
    void takeChapters(const Value& chapters, std::map<std::int64_t, DOFBObject>& stages);
    void takeWindows(const Value& groups);
    int fightsToday(std::int64_t activityChapter) const;
};

extern FBModeData fbModeData;
