#pragma once

#include "src/common/Array.h"
#include "src/data/ReplyFields.h"
#include "src/data/activity/ActivityInfo.h"
#include "src/data/activity/CalendarDay.h"

// The daily login activity: one reward for each of its days. A day that was missed can be made
// up for diamonds.
struct DailyLoginModeData {
    enum class State { Later, Today, Missed, Claimed };
    struct Day {
        std::int64_t id = 0;
        int dayNum = 0;      // of the activity, from 1
        int reSignCost = 0;  // diamonds
        Value row;           // its text and reward columns
    };

    struct Progress {
        int tdDayNum = 1;  // the day of the activity when the server told it
        IdSet dayAward;    // the rows claimed
    };

    ActivityInfo activeConfig;
    Array<Day> activeLoginConfig;  // by id
    Progress activeLoginData;
    std::int64_t curActiveLoginId = 101001;  // the "activeId" of a claim

    // Takes the block of the login, a reply of its own that may be a refusal.
    void getDailyLoginRed(const Value& block);

    bool isGetAward(std::int64_t id) const { return activeLoginData.dayAward.contains(id); }
    State stateOf(const Day& day) const;
    // Today's reward waits.
    bool canGetLoginRewards() const;

    static void join();

private:
    void takeActivity(const Value& reply);
    void takeProgress(const Value& block);
    int today() const;

    std::optional<CalendarDay> toldOn_;
};

extern DailyLoginModeData dailyLoginModeData;
