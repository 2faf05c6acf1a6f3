/*
 * Holds what the server tells about tasks and joins it with the rows of the table "task" when a
 * list is asked for. Replies, the "taskRed" block and the login snapshot all arrive at init, which
 * updates the counters and rebuilds both lists. getMainTaskList judges its tasks against the other
 * models, getDailyTaskList against the counters in allDaily. The two badge checks build on these
 * lists, so they depend on the sorting and states made here.
 */
#include "src/data/activity/TaskModeData.h"

#include <algorithm>

#include "src/common/Lookup.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/ReplyFields.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/WarfareModeData.h"

TaskModeData taskModeData;

namespace {

constexpr std::int64_t highestTaskId = 10000000;
constexpr std::int64_t claimedFactor = 1000;
// Its counter also serves the main tasks that ask for fights in the arena.
constexpr std::int64_t dailyArenaTask = 2000008;

// Pairs compare by group first and then by id, so the smaller ids lead within a group.
std::pair<int, std::int64_t> placeInList(RewardState state, const Value& config) {
    int group = state == RewardState::Claimable ? 0 : state == RewardState::Locked ? 1 : 2;
    return {group, config["id"].integer()};
}

// The first digit of a stage's id tells the normal campaign from the elite one.
std::int64_t lastStageOfKind(const Value& stage) {
    std::string id = stage.text();
    // A stage id that starts with neither digit yields 0, which no positive target accepts.
    if (id.starts_with('1')) return Value(roleInfoModeData.fbid).integer();
    return id.starts_with('2') ? Value(roleInfoModeData.jyid).integer() : 0;
}

// Its key among the running month cards; "" for other tasks.
std::string_view monthCardOf(const Value& task) {
    std::string_view type = task["taskType"].view();
    return type == "monthCard" ? "1" : type == "monthCardSuper" ? "2" : "";
}

// A task without a target counts as claimable from the start, so state() alone would keep the
// badge lit. Such a task lights it only as the login task or with its month card running.
bool lightsBadge(const TaskModeData::DailyTask& task) {
    if (task.state() != RewardState::Claimable) return false;
    if (!task.config["taskValue"].isZero() || task.config["taskType"].view() == "login") return true;
    return !monthCardOf(task.config).empty() && !task.lacksMonthCard();
}

}  // namespace

RewardState TaskModeData::DailyTask::state() const {
    if (taskData.isReward) return RewardState::Claimed;
    std::int64_t target = config["taskValue"].integer();
    // An empty ct compares as less than any number, so a task with a target but no counter stays
    // locked. With target 5, a counter of 3 is locked and one of 5 is claimable.
    return rewardState(target == 0 || taskData.ct >= target, false);
}

bool TaskModeData::DailyTask::lacksMonthCard() const {
    std::string_view card = monthCardOf(config);
    return !card.empty() && !gameModeData.mcExpireTime.has(card);
}

void TaskModeData::join() {
    models.add("TaskModeData", taskModeData)
        .reply("getTaskInfos dailyTaskAward mainTaskAward", &TaskModeData::init)
        .block("taskRed", &TaskModeData::init)
        .snapshot("task", &TaskModeData::init);
}

void TaskModeData::init(const Value& block) {
    // The counters and card days keep their old values when the block leaves them out. The two
    // lists are not merged: refDaily and reflishTask clear them before reading.
    hasCard = toInt(block["dtHasCard"], hasCard);
    tuPoCount = toInt(block["dtTupo"], tuPoCount);
    if (block["month1"].present()) month1LeftDays = readNumber(block["month1"]);
    if (block["month2"].present()) month2LeftDays = readNumber(block["month2"]);
    refDaily(block["dailyTaskList"]);
    reflishTask(block["mainTaskList"]);
}

// An entry is [counter], [counter, claimed], or {"1": claimed} for a task that counts nothing.
void TaskModeData::refDaily(const Value& dailyTaskList) {
    allDaily.clear();
    for (const auto& [id, entry] : dailyTaskList.members()) {
        // The key "1" alone means claimed; its value is not read. [3] gives a counter of 3 that is
        // unclaimed, [3, 1] the same counter claimed, and an entry of another shape is passed
        // over.
        if (entry.has("1"))
            allDaily[Value(id).integer()] = {std::nullopt, true};
        else if (entry.isList())
            allDaily[Value(id).integer()] = {readNumber(entry.at(0)), entry.at(1).integer() == 1};
    }
}

void TaskModeData::reflishTask(const Value& tasks) {
    mainTaskList.clear();
    for (const auto& [key, task] : tasks.members()) {
        if (key != "hasCard") mainTaskList.push_back(task.integer());
    }
}

Array<TaskModeData::MainTask> TaskModeData::getMainTaskList() const {
    Array<MainTask> list;
    for (std::int64_t entry : mainTaskList) {
        // For example, 1000005000 is above highestTaskId, so it is claimed and its row is
        // 1000005000 / 1000 = 1000005.
        bool claimed = entry > highestTaskId;
        Value config = tableRow("task", claimed ? entry / claimedFactor : entry);
        if (config.isAbsent() || config["needLv"].integer() > roleInfoModeData.level) continue;
        // A claimed entry does not reach isDone, so a model that has since fallen back, such as
        // the arena rank, cannot reopen it.
        list.push({config, rewardState(claimed || isDone(config), claimed)});
    }
    list.sortByKey([](const MainTask& task) { return placeInList(task.get, task.config); });
    return list;
}

bool TaskModeData::isDone(const Value& mainTask) const {
    const std::string_view type = mainTask["taskType"].view();
    const std::int64_t target = mainTask["taskValue"].integer();
    // The target is itself a stage id, compared as a number with the player's stage in the same
    // campaign.
    if (type == "pve") return lastStageOfKind(mainTask["taskValue"]) >= target;
    if (type == "level") return roleInfoModeData.level >= target;
    // A better rank is a smaller number, so the comparison is reversed: rank 5 meets a target of
    // 10.
    if (type == "arenaRank") return arenaModeData.myRanking <= target;
    if (type == "climbTower") return challengeTownData.layer_max >= target;
    if (type == "power") return roleInfoModeData.honor >= target;
    if (type == "hasCard") return hasCard >= target;
    if (type == "cardEvo") return tuPoCount >= target;
    if (type == "warfare") return warfareModeData.maxWarfareId >= target;
    // Needs the daily entry from refDaily; without it, or without a counter in it, the task is not
    // done. An unknown type also ends here as not done.
    auto fights = allDaily.find(dailyArenaTask);
    return type == "arenaChance" && fights != allDaily.end() && fights->second.ct >= target;
}

Array<TaskModeData::DailyTask> TaskModeData::getDailyTaskList() const {
    Array<DailyTask> list;
    for (const Value& config : JsonManager::getJson("task")) {
        // A daily task comes one level after its "needLv".
        if (config["isDayDuty"].integer() != 1 || config["needLv"].integer() >= roleInfoModeData.level)
            continue;
        auto progress = allDaily.find(config["id"].integer());
        // A task that the server did not mention gets an empty Progress: no counter and not
        // claimed.
        list.push({config, progress == allDaily.end() ? Progress() : progress->second});
    }
    list.sortByKey([](const DailyTask& task) {
        // What is counted without a target stands among the open tasks, though it can be claimed.
        const bool aimless =
            task.taskData.ct && !task.taskData.isReward && task.config["taskValue"].isAbsent();
        // ct is tested for being there, not for its amount, so a counter of 0 qualifies too. Only
        // the place in the list changes; state() still says claimable.
        return placeInList(aimless ? RewardState::Locked : task.state(), task.config);
    });
    return list;
}

bool TaskModeData::canGetMain() const {
    Array<MainTask> list = getMainTaskList();
    // The sorting puts claimable tasks first, so the front one answers for the whole list.
    return !list.empty() && list.front().get == RewardState::Claimable;
}

bool TaskModeData::canGetDaily() const {
    // The front task is not enough here: it may be a claimable one that lights no badge, with one
    // behind it that does.
    return std::ranges::any_of(getDailyTaskList(), lightsBadge);
}
