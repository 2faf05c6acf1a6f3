#pragma once

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/data/RewardState.h"
#include "src/display/ScrollCellTable.h"

class RewardCell;

// A tab of the task screen. It follows its own tasks, so a claim leaves the other tab's list alone.
class TaskList : public Node {
protected:
    TaskList(Rect place, const char* claimCommand) : place_(place), claimCommand_(claimCommand) {}

    void showTasks() { list_ = addTasks(place_)->replace(list_); }
    virtual ScrollCellTable* addTasks(Rect place) = 0;
    // The row of a task without its button, and that button.
    static RewardCell* addTask(Node* cell, const Value& task);
    void addClaimOrGo(RewardCell* row, const Value& task, RewardState state);

private:
    Rect place_;
    const char* claimCommand_;
    ScrollCellTable* list_ = nullptr;
};

class TaskDailyNode final : public TaskList {
public:
    explicit TaskDailyNode(Rect place);

private:
    ScrollCellTable* addTasks(Rect place) override;
};

class TaskMainNode final : public TaskList {
public:
    explicit TaskMainNode(Rect place);

private:
    ScrollCellTable* addTasks(Rect place) override;
};
