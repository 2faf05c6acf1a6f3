#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <vector>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/RewardState.h"

// The main tasks and the daily tasks. Of a daily task the server tells how far it is; of the
// main tasks it only tells which are due, and the other models show whether they are done.
struct TaskModeData {
    struct MainTask {
        Value config;  // its row of the table "task"
        RewardState get = RewardState::Locked;

        bool operator==(const MainTask&) const = default;
    };
    struct Progress {
        std::optional<int> ct;
        bool isReward = false;  // claimed

        bool operator==(const Progress&) const = default;
    };
    struct DailyTask {
        Value config;
        Progress taskData;

        // A task without a target can be claimed at once.
        RewardState state() const;
        // The task of a month card that the player does not hold: it has no button.
        bool lacksMonthCard() const;
        bool operator==(const DailyTask&) const = default;
    };

    // Task ids; an id times 1000 stands for a chain of tasks that ended with that one.
    std::vector<std::int64_t> mainTaskList;
    std::map<std::int64_t, Progress> allDaily;
    int hasCard = 0;    // heroes gained
    int tuPoCount = 0;  // and evolutions made, as the server counts them
    std::optional<int> month1LeftDays;
    std::optional<int> month2LeftDays;  // of the super month card

    // Takes the block of the login, the one that comes with whatever may advance a task, or the reply
    // to a command of the tasks.
    void init(const Value& block);

    // What can be claimed comes first and what is claimed last. The main list is judged by the
    // other models as they are now.
    Array<MainTask> getMainTaskList() const;
    Array<DailyTask> getDailyTaskList() const;
    // For the badges: whether a reward of either list waits.
    bool canGetMain() const;
    bool canGetDaily() const;

    static void join();

private:
    void refDaily(const Value& dailyTaskList);
    void reflishTask(const Value& tasks);
    bool isDone(const Value& mainTask) const;
};

extern TaskModeData taskModeData;
