#pragma once

#include "src/common/Array.h"
#include "src/data/ReplyFields.h"
#include "src/data/RewardState.h"

// Rewards for a number of days that the server counts. The days on which the player logged in
// and those with a recharge follow the same rules, each with a table of its own.
class SevenDayLoginModeData {
public:
    explicit SevenDayLoginModeData(const char* table) : table_(table) {}

    int days = 0;
    IdSet awardList;  // the rows claimed

    void parstServer(const Value& reply);

    // The rows of the table, by id.
    Array<Value> rows() const;
    bool isGet(std::int64_t id) const { return awardList.contains(id); }
    RewardState stateOf(const Value& row) const;

    static void join();
    void reset() { *this = SevenDayLoginModeData(table_); }

private:
    const char* table_;
};

extern SevenDayLoginModeData sevenDayLoginModeData;
extern SevenDayLoginModeData sevenDayPayModeData;
