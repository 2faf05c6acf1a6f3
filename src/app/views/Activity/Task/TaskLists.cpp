/*
 * Fills the two tabs of the task screen. Each node follows its own tasks and calls showTasks,
 * which gets a new table from the virtual addTasks and lets it replace the last one. TaskList
 * supplies the row and its claim button; the derived nodes supply the tasks and the claim command,
 * and the daily one adds the progress.
 */
#include "src/app/views/Activity/Task/TaskLists.h"

#include "src/app/views/Activity/RewardCell.h"
#include "src/common/RewardSlot.h"
#include "src/data/activity/TaskModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/SearchCtrl.h"
#include "src/enum/text/TaskText.h"

namespace {

std::string daysLeft(std::optional<int> days) {
    return days ? text(Text::daysLeft, *days) : "";
}

// Month card tasks show the days left, or nothing when that number is absent. A login task shows
// nothing, and other tasks show their count, with a missing count taken as 0. The check for a
// lacking card comes first, so it overrides all of these.
std::string progressOf(const TaskModeData::DailyTask& task) {
    if (task.lacksMonthCard()) return "";
    const std::string type = task.config["taskType"].text();
    if (type == "monthCard") return daysLeft(taskModeData.month1LeftDays);
    if (type == "monthCardSuper") return daysLeft(taskModeData.month2LeftDays);
    return type == "login" ? "" : progressText(task.taskData.ct.value_or(0), task.config["taskValue"]);
}

}  // namespace

RewardCell* TaskList::addTask(Node* cell, const Value& task) {
    auto* row = cell->add<RewardCell>(
        rowInfo(task), RewardSlot::closedUp(task, 3, RewardSlot::awardId),
        RewardCellStyle{.icons = {.pitch = 117, .scale = 0.45f, .count = RewardCount::Beside}, .left = 108});
    addSprite(row, task["className"].text(), {58, 0});
    return row;
}

void TaskList::addClaimOrGo(RewardCell* row, const Value& task, RewardState state) {
    ClaimControl* control = row->addControl(state, [this, task] {
        request(this, claimCommand_, {{"taskId", task["id"]}});
    });
    // While the task is unfinished, the control leads to the form whose id stands in the row's
    // "jump" field.
    control->notYetGo([source = task["jump"].integer()] { SearchCtrl::runFormById(source); });
}

// The following starts in the derived constructors and not in TaskList's, where addTasks is still
// pure virtual and must not be called. The command is kept as a bare pointer, so it has to be a
// literal or live as long.
TaskDailyNode::TaskDailyNode(Rect place) : TaskList(place, "dailyTaskAward") {
    // The days left of both cards are followed too, because progressOf shows them and they are
    // read from outside the task list.
    auto read = [] {
        return std::tuple(taskModeData.getDailyTaskList(), taskModeData.month1LeftDays,
                          taskModeData.month2LeftDays);
    };
    follow(this, read, [this] { showTasks(); });
}

ScrollCellTable* TaskDailyNode::addTasks(Rect place) {
    return addList(this, place, activityRow.height, taskModeData.getDailyTaskList(),
                   [this](Node* cell, const TaskModeData::DailyTask& task) {
                       RewardCell* row = addTask(cell, task.config);
                       row->addProgress(progressOf(task));
                       // A task that lacks its month card keeps its row and rewards but gets
                       // neither progress nor a button.
                       if (!task.lacksMonthCard()) addClaimOrGo(row, task.config, task.state());
                   });
}

TaskMainNode::TaskMainNode(Rect place) : TaskList(place, "mainTaskAward") {
    follow(
        this, [] { return taskModeData.getMainTaskList(); }, [this] { showTasks(); });
}

ScrollCellTable* TaskMainNode::addTasks(Rect place) {
    return addList(this, place, activityRow.height, taskModeData.getMainTaskList(),
                   [this](Node* cell, const TaskModeData::MainTask& task) {
                       // A main task carries its claim state ready in "get", whereas a daily task
                       // works it out in state().
                       addClaimOrGo(addTask(cell, task.config), task.config, task.get);
                   });
}
