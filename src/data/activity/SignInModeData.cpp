/*
 * Keeps the sign-in day as the server last told it, and lets the calendar overrule it once the
 * date has moved past toldOn_. Both the login block and a sign's reply go through initSing; the
 * reply then also raises the event. States and row lists are worked out from these few fields at
 * the moment of asking.
 */
#include "src/data/activity/SignInModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/VipModeData.h"

SignInModeData signInModeData;

void SignInModeData::join() {
    models.add("SignInModeData", signInModeData)
        .reply("receiveSign", &SignInModeData::parstServer)
        .snapshot("singIn", &SignInModeData::initSing);
}

void SignInModeData::parstServer(const Value& reply) {
    initSing(reply);
    dataEvent.dispatchEventSync({reflishSignEvent});
}

void SignInModeData::initSing(const Value& block) {
    // The fallbacks nowDay() and nowMonth() still need the old toldOn_, so that is renewed last.
    // Set first, it would bring back yesterday's day_.
    day_ = toInt(block["day"], nowDay());
    month_ = toInt(block["month"], nowMonth());
    daySign_ = toInt(block["daySign"]);
    vipDaySign_ = toInt(block["vipDaySign"]);
    toldOn_ = CalendarDay::today();
}

int SignInModeData::nowDay() const {
    std::optional<CalendarDay> newDay = CalendarDay::todayIfAfter(toldOn_);
    return newDay ? newDay->day : day_;
}

int SignInModeData::nowMonth() const {
    std::optional<CalendarDay> newDay = CalendarDay::todayIfAfter(toldOn_);
    return newDay ? newDay->month : month_;
}

RewardState SignInModeData::dayState(int day) const {
    // A later day that has the number of the last sign is one of the next month's.
    return rewardState(day == nowDay(), day == daySign_ && !CalendarDay::todayIfAfter(toldOn_));
}

RewardState SignInModeData::vipState() const {
    // The VIP sign is tied to no particular day, hence the constant true; a new date makes it
    // claimable again.
    return rewardState(true, vipDaySign_ == day_ && !CalendarDay::todayIfAfter(toldOn_));
}

bool SignInModeData::canSign() const {
    return dayState(nowDay()) == RewardState::Claimable || vipState() == RewardState::Claimable;
}

Array<Value> SignInModeData::dayRows() const {
    constexpr int lastDay = 31;
    Array<Value> rows;
    for (int day = std::max(nowDay(), 1); day <= lastDay; ++day) {
        if (Value row = tableRow("signIn", day); row.present()) rows.push(row);
    }
    return rows;
}

Array<Value> SignInModeData::vipRows() {
    constexpr int highestLevel = 20;
    Array<Value> rows;
    for (int level = std::max(vipModeData.vipLv, 0); level <= highestLevel; ++level) {
        Value row = tableRow("vip", level);
        if (!row.present()) continue;
        rows.push(row);
        // Tested after the push, so the row that ends the loop is included: level 3 gives rows 3,
        // 4, 5 and 6. A level without a row skips this test.
        if (level > vipModeData.vipLv + 2) break;
    }
    return rows;
}
