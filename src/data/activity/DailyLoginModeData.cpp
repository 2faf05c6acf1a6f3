/*
 * Keeps the days of the login activity and works out the state of each. Rows and progress arrive
 * together through takeActivity, from the opening reply or the login's block, while a claim's
 * reply brings progress alone. takeProgress notes the date along with the day number, and today()
 * uses the two to go on counting after midnight without a new reply.
 */
#include "src/data/activity/DailyLoginModeData.h"

#include <algorithm>

#include "src/data/ModelRegistry.h"

DailyLoginModeData dailyLoginModeData;

void DailyLoginModeData::join() {
    using Login = DailyLoginModeData;
    models.add("DailyLoginModeData", dailyLoginModeData)
        .reply("getActiveLoginInfos",
               [](Login& model, const Value& reply) {
                   model.takeActivity(reply);
                   model.curActiveLoginId = model.activeConfig.id;
               })
        .reply("activeLoginAward",
               [](Login& model, const Value& reply) { model.takeProgress(reply["activeLoginInfo"]); })
        .reply("getCsvActiveLogin")
        .snapshot("activeLogin", &Login::getDailyLoginRed);
}

void DailyLoginModeData::getDailyLoginRed(const Value& block) {
    // A refusal empties the list of days, so canGetLoginRewards finds none.
    if (block["code"].view() == "success")
        takeActivity(block);
    else
        activeLoginConfig.clear();
}

void DailyLoginModeData::takeActivity(const Value& reply) {
    activeConfig = ActivityInfo(reply["clintShowCsv"]);
    activeLoginConfig.clear();
    for (const Value& row : reply["clintShowList"])
        activeLoginConfig.push({row["id"].integer(), toInt(row["dayNum"]), toInt(row["reSignCost"]), row});
    std::ranges::sort(activeLoginConfig, {}, &Day::id);
    takeProgress(reply["activeLoginInfo"]);
}

void DailyLoginModeData::takeProgress(const Value& block) {
    // Each part is taken only if the block has it; the day number and its date change together, or
    // today() would count from the wrong day.
    if (block["tdDayNum"].present()) {
        activeLoginData.tdDayNum = toInt(block["tdDayNum"]);
        toldOn_ = CalendarDay::today();
    }
    if (block["dayAward"].present()) activeLoginData.dayAward = readIds(block["dayAward"]);
}

int DailyLoginModeData::today() const {
    const std::optional<CalendarDay> newDay = CalendarDay::todayIfAfter(toldOn_);
    // Told day 3 on May 1 and asked on May 3, this gives 3 + 2 = 5.
    return activeLoginData.tdDayNum + (newDay ? newDay->number - toldOn_->number : 0);
}

DailyLoginModeData::State DailyLoginModeData::stateOf(const Day& day) const {
    // Claimed comes first, or a past day already claimed would count as Missed.
    if (isGetAward(day.id)) return State::Claimed;
    if (day.dayNum < today()) return State::Missed;
    return day.dayNum == today() ? State::Today : State::Later;
}

bool DailyLoginModeData::canGetLoginRewards() const {
    return std::ranges::any_of(activeLoginConfig,
                               [this](const Day& day) { return stateOf(day) == State::Today; });
}
