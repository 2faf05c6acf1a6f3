#pragma once

#include "src/data/ReplyFields.h"
#include "src/data/activity/CalendarDay.h"

// The energy hand-out: a few hours of each day, the rows of the table "activeGetEnergy", give
// energy. One that was missed can be made up for diamonds until midnight.
class ActiveEnergyModeData {
public:
    enum class State { Missed, Open, NotYet, Claimed };

    void refreshData(const Value& block);

    // Only whole hours count, the last one included. Without the server's clock nothing is open yet.
    State getData(std::int64_t slot) const;

    static void join();

private:
    IdSet awardData_;  // the slots that were claimed on the day toldOn_
    std::optional<CalendarDay> toldOn_;
};

extern ActiveEnergyModeData activeEnergyModeData;
