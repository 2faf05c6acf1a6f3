/*
 * Keeps the player's progress in the campaign and answers which stages and chapters can be fought.
 * Replies and three snapshots fill the maps: stars and boxes by chapter, records by stage, the
 * day's fights, and the time windows of activity chapters. What comes next is not read from these
 * maps but from the newest stage ids in roleInfoModeData, followed through the tables pveStage and
 * pveChapter. Stage records must be stored before the elite counts, because a count for a stage
 * without a record is dropped.
 */
#include "src/data/modes/FBModeData.h"

#include <cmath>

#include "engine/data/Log.h"
#include "src/common/EventA3.h"
#include "src/common/Formats.h"
#include "src/common/Lookup.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/enum/ClintEnum.h"

FBModeData fbModeData;

namespace {

Value stageRow(std::int64_t id) {
    return tableRow("pveStage", id);
}

Value chapterRow(std::int64_t id) {
    return tableRow("pveChapter", id);
}

bool isElite(std::int64_t stage) {
    return stageRow(stage)["type"].integer() == ClintEnum::fightHard;
}

std::int64_t newestNormal() {
    // The callers below read 0 as a campaign not yet begun and fall back to the first stage.
    return Value(roleInfoModeData.fbid).integer();
}

std::int64_t newestHard() {
    return Value(roleInfoModeData.jyid).integer();
}

// The last stage of all follows itself.
std::int64_t stageAfter(std::int64_t stage) {
    std::int64_t next = stageRow(stage)["next"].integer();
    return next > 0 ? next : stage;
}

FBModeData::NextStage withChapter(std::int64_t stage) {
    return {stage, stageRow(stage)["parent"].integer()};
}

}  // namespace

void FBModeData::join() {
    models.add("FBModeData", fbModeData)
        .reply("fight", &FBModeData::takeFight)
        .reply("getBoxAward",
               [](FBModeData& model, const Value& reply) {
                   model.reflishALLFB(reply["roleBoxDB"]);
                   dataEvent.dispatchEventSync({updateBox, true});
               })
        .reply("getStartEndTime",
               [](FBModeData& model, const Value& reply) {
                   // Marks the windows as received; the next fightActivity snapshot takes the mark
                   // back in saveActivityInfo.
                   model.isUpdate = true;
                   model.takeWindows(reply["faSE"]);
               })
        .snapshot("rB",
                  [](FBModeData& model, const Value& boxes) {
                      // A copy from before the update, to tell whether the stars or boxes of a
                      // chapter have changed.
                      const auto before = model.chapterData;
                      // updateHardDayNum overwrites just the stages it is sent, so without this a
                      // stage left out would keep an old day's count.
                      for (auto& [id, stage] : model.hardData) stage.hardDayNum = 0;
                      model.reflishALLFB(boxes);
                      // A fight or a claim whose reply was lost.
                      if (model.chapterData != before) dataEvent.dispatchEventSync({updateBox, true});
                  })
        .snapshot("fE", &FBModeData::updateHardDayNum)
        .snapshot("fightActivity", &FBModeData::saveActivityInfo);
}

void FBModeData::takeFight(const Value& reply) {
    takeActivityCounts(reply["fightActivity"]);
    // Has to precede the elite counts: a first win creates its record here, and updateHardDayNum
    // skips a stage that has none.
    reflishALLFB(reply["roleBoxDB"]);
    // Taken here, since the tutorial's elite fight does not pass through the stage's pop-up.
    if (reply["fightEliteDB"].present()) updateHardDayNum(reply["fightEliteDB"]);
    warfareModeData.fight_times = toInt(reply["wareCt"], warfareModeData.fight_times);
}

void FBModeData::reflishALLFB(const Value& boxes) {
    takeChapters(boxes["normal"].decoded(), normalData);
    takeChapters(boxes["hard"].decoded(), hardData);
}

// Merges what was sent, so chapters and stages left out stay as they were. Both difficulties write
// their chapters into the one chapterData, but their stages into the map handed in.
void FBModeData::takeChapters(const Value& chapters, std::map<std::int64_t, DOFBObject>& stages) {
    for (const auto& [chapterId, chapter] : chapters.members()) {
        chapterData[Value(chapterId).integer()] = {toInt(chapter["star"]), toInt(chapter["copperBox"]),
                                                   toInt(chapter["silverBox"]), toInt(chapter["goldBox"])};
        for (const auto& [stageId, stars] : chapter["stage"].members()) {
            std::int64_t id = Value(stageId).integer();
            // Creates the record if there is none yet. An existing one keeps its hardDayNum, as
            // updateFBData sets the id and stars alone.
            stages[id].updateFBData(id, toInt(stars));
        }
    }
}

void FBModeData::updateHardDayNum(const Value& counts) {
    for (const Value& chapter : counts) {
        for (const auto& [stageId, count] : chapter.members()) {
            // A stage that was only ever lost gets no record, since a record draws stars.
            auto stage = hardData.find(Value(stageId).integer());
            // A fractional count is rounded up, so 1.5 becomes 2 fights.
            if (stage != hardData.end()) stage->second.hardDayNum = toInt(std::ceil(count.number()));
        }
    }
    dataEvent.dispatchEventSync({ClintEnum::eventHardDayNum, true});
}

void FBModeData::saveActivityInfo(const Value& snapshot) {
    // The merge below touches only the chapters it is sent, so old counts have to go first.
    activity.clear();
    isUpdate = false;
    // The counts lie one level deeper here than in the reply to a fight, hence the same key twice.
    takeActivityCounts(snapshot["fightActivity"]["fightActivity"]);
    dataEvent.dispatchEventSync({eventFBActivity, true});
}

void FBModeData::takeActivityCounts(const Value& counts) {
    for (const auto& [chapter, count] : counts.members()) activity[Value(chapter).integer()] = toInt(count);
}

void FBModeData::takeSweepableStages(std::int64_t chapter, const Value& reply) {
    Value stages = reply["fullStarStageIdArr"];
    // A missing list keeps the stages known for this chapter. One that is present replaces them,
    // so a stage it no longer names cannot be swept any more.
    if (!stages.present()) return;
    activityStarData[chapter].clear();
    for (const Value& stage : stages) activityStarData[chapter].insert(stage.integer());
}

void FBModeData::takeStageFight(std::int64_t stage, const Value& reply) {
    bool elite = isElite(stage);
    // True for a win on the stage that the reply itself gives as the newest, and 0 is then
    // remembered instead of the stage. If the reply's fbid is 105, a win on 105 stores 0, while a
    // loss on 105 or a win on 103 stores the stage fought. Reading the reply avoids depending on
    // whether roleInfoModeData is up to date yet.
    bool isNewest =
        reply["data"]["isWin"].boolean() && reply["roleInfo"][elite ? "jyid" : "fbid"].sameId(stage);
    (elite ? curHardStageId : curNormalStageId) = isNewest ? 0 : stage;
}

void FBModeData::takeSweep(const Value& reply) {
    if (reply["fightEliteDB"].present()) updateHardDayNum(reply["fightEliteDB"]);
    // Elite counts have sent their own event by now, so a sweep without activity counts is done
    // here.
    if (!reply["fightActivityDB"].present()) return;
    takeActivityCounts(reply["fightActivityDB"]);
    dataEvent.dispatchEventSync({eventFBActivity, true});
}

void FBModeData::rememberStage(std::int64_t stage) {
    (isElite(stage) ? curHardStageId : curNormalStageId) = stage;
}

int FBModeData::starsOf(std::int64_t stage) const {
    const auto& records = isElite(stage) ? hardData : normalData;
    auto record = records.find(stage);
    return record == records.end() ? 0 : record->second.star;
}

FBModeData::Chapter FBModeData::chapterOf(std::int64_t chapter) const {
    auto record = chapterData.find(chapter);
    return record == chapterData.end() ? Chapter() : record->second;
}

bool FBModeData::isBoxEarned(std::int64_t chapter, int box) const {
    // Boxes count from 0 and entries from 1, so box 0 needs the stars of entry 1. A box without an
    // entry is not earned, however many stars there are.
    Value needed = JsonManager::cell(chapterRow(chapter), "starNeed").entry(box + 1);
    return needed.present() && chapterOf(chapter).star >= needed.integer();
}

int FBModeData::lockLevel() const {
    // Looks at the chapter of the stage after the newest one, and gives the level it still waits
    // for, or 0 if none holds the player back.
    return newestNormal() == 0 ? 0 : chapterIsOpenLv(_getChpterByStage(stageAfter(newestNormal())));
}

void FBModeData::takeWindows(const Value& groups) {
    for (const Value& group : groups) {
        // Entry 1 is the start and entry 2 the end. The groups are flattened into one map, and a
        // chapter not sent keeps its earlier window.
        for (const auto& [chapter, times] : group.members())
            activityInfo[Value(chapter).integer()] = {times.entry(1).text(), times.entry(2).text()};
    }
}

int FBModeData::chapterIsOpenLv(std::int64_t chapter) const {
    int needLv = toInt(chapterRow(chapter)["needLv"]);
    // Returns the level still needed instead of a flag: with needLv 20, a player of level 18 gets
    // 20 and one of level 20 gets 0, which means open.
    return roleInfoModeData.level < needLv ? needLv : 0;
}

bool FBModeData::hardChapterIsOpen(std::int64_t chapter) const {
    auto lastStageOf = [row = chapterRow(chapter)](const char* column) {
        return chapterRow(row[column].integer())["endId"].integer();
    };
    // Both the hard chapter before this one and the required normal chapter must be finished.
    // Comparing ids relies on their rising in the order of play.
    return lastStageOf("front") <= newestHard() && lastStageOf("needNormal") <= newestNormal();
}

FBModeData::NextStage FBModeData::getNextNormalStageId() const {
    if (newestNormal() == 0) return {minNormalStageId, minNormalChapterId};
    NextStage next = withChapter(stageAfter(newestNormal()));
    // While the next chapter waits for a level, the newest stage is offered again, with its own
    // chapter.
    return chapterIsOpenLv(next.chapter) == 0 ? next : withChapter(newestNormal());
}

FBModeData::NextStage FBModeData::getNextHardStageId() const {
    if (newestHard() == 0) return {minHardStageId, minHardChapterId};
    NextStage next = withChapter(stageAfter(newestHard()));
    // A hard chapter needs more than the level: the chapters it builds on must be finished too.
    bool open = chapterIsOpenLv(next.chapter) == 0 && hardChapterIsOpen(next.chapter);
    return open ? next : withChapter(newestHard());
}

bool FBModeData::canFightByStageId(std::int64_t stage) const {
    Value row = stageRow(stage);
    if (row.isAbsent()) {
        logLine("error stageId");
        return false;
    }
    switch (row["type"].integer()) {
        case ClintEnum::fightNormal:
            // Open are the stages up to the one after the newest, again by order of ids. Neither
            // the level nor the conditions of a hard chapter are tested here; chapterIsOpenLv and
            // hardChapterIsOpen answer those.
            return stage <= (newestNormal() == 0 ? minNormalStageId : stageAfter(newestNormal()));
        case ClintEnum::fightHard:
            return stage <= (newestHard() == 0 ? minHardStageId : stageAfter(newestHard()));
        default:
            // An activity stage depends on its chapter's time window; the fights left today are a
            // separate question for leftDayNum.
            return canFightActivity(row["parent"].integer());
    }
}

// An empty result means a stage without a daily limit, which is not the same as 0 left. Elite
// stages are counted one by one, while the stages of an activity chapter share one count. With
// daynum 3, an elite stage fought once has 2 left, and one without a record has all 3.
std::optional<int> FBModeData::leftDayNum(std::int64_t stage) const {
    Value row = stageRow(stage);
    int allowed = toInt(row["daynum"]);
    if (row["type"].integer() == ClintEnum::fightHard) {
        auto record = hardData.find(stage);
        return allowed - (record == hardData.end() ? 0 : record->second.hardDayNum);
    }
    if (row["type"].integer() == ClintEnum::fightActivity)
        return allowed - fightsToday(row["parent"].integer());
    return std::nullopt;
}

int FBModeData::leftActivityNum(std::int64_t chapter) const {
    return toInt(chapterRow(chapter)["daynum"]) - fightsToday(chapter);
}

int FBModeData::fightsToday(std::int64_t activityChapter) const {
    auto used = activity.find(activityChapter);
    return used == activity.end() ? 0 : used->second;
}

Value FBModeData::_getChapterData(std::int64_t chapter) const {
    Value row = chapterRow(chapter);
    if (row.isAbsent()) return row;
    // The row does not name the following chapter, so it is found through the last stage, the
    // stage after that, and the parent of the latter.
    Value following = stageRow(stageRow(row["endId"].integer())["next"].integer());
    return LuaUtil::copyTable(row).set("next", following["parent"]);
}

std::int64_t FBModeData::_getChpterByStage(std::int64_t stage) const {
    return withChapter(stage).chapter;
}

Array<FBModeData::Stage> FBModeData::_getStageListByChapter(std::int64_t chapter) const {
    Array<Stage> stages;
    Value row = chapterRow(chapter);
    // Takes the stage ids of a chapter to be consecutive; the first id without a row ends the list
    // early.
    for (std::int64_t id = row["beginId"].integer(); id <= row["endId"].integer(); ++id) {
        Stage stage{stageRow(id), std::nullopt};
        if (stage.temp.isAbsent()) break;
        const auto& records = stage.temp["type"].integer() == ClintEnum::fightNormal ? normalData : hardData;
        if (auto record = records.find(id); record != records.end()) stage.stageData = record->second;
        stages.push(stage);
    }
    return stages;
}

Array<Value> FBModeData::getActiveChapterList() const {
    Array<Value> open;
    // Activity chapters are numbered without gaps from minActiveChapterId, so the first missing
    // row ends the walk, while a closed chapter is merely skipped.
    for (std::int64_t id = minActiveChapterId; !chapterRow(id).isAbsent(); ++id) {
        if (!canFightActivity(id)) continue;
        // The times are set on a copy, which keeps the table's own row unchanged.
        Record row = LuaUtil::copyTable(chapterRow(id));
        if (auto window = activityInfo.find(id); window != activityInfo.end())
            row.set("startTime", window->second.startTime).set("endTime", window->second.endTime);
        else
            row.set("startTime", {}).set("endTime", {});
        open.push(row);
    }
    return open;
}

bool FBModeData::canFightActivity(std::int64_t chapter) const {
    auto window = activityInfo.find(chapter);
    // No known window means open, so a chapter passes until getStartEndTime brings its times.
    if (window == activityInfo.end()) return true;
    std::optional<std::int64_t> start = LuaUtil::string2time(window->second.startTime);
    std::optional<std::int64_t> end = LuaUtil::string2time(window->second.endTime);
    std::int64_t now = gameModeData.getServerTimeStamp();
    // Both ends belong to the window. A time that cannot be parsed closes the chapter.
    return start && end && *start <= now && now <= *end;
}

bool FBModeData::canSaodangActivity(std::int64_t chapter, std::int64_t stage) const {
    auto stages = activityStarData.find(chapter);
    // Stays false until takeSweepableStages has stored a list for this chapter.
    return stages != activityStarData.end() && stages->second.contains(stage);
}
