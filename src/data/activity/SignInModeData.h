#pragma once

#include <optional>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/RewardState.h"
#include "src/data/activity/CalendarDay.h"

// The monthly sign-in: one normal sign and one VIP sign a day. The server tells the day at the
// login and with each sign; after midnight its clock does.
class SignInModeData {
public:
    // After a sign. Nothing here listens to it.
    static constexpr char reflishSignEvent[] = "reflishSignEvent";

    void parstServer(const Value& reply);
    void initSing(const Value& block);

    int nowDay() const;
    int nowMonth() const;
    // Of a day of the month, and of today's VIP sign.
    RewardState dayState(int day) const;
    RewardState vipState() const;
    bool canSign() const;

    // The rows of "signIn" from today on.
    Array<Value> dayRows() const;
    // The rows of "vip" for the player's level and the three above it.
    static Array<Value> vipRows();

    static void join();

private:
    int day_ = 1;
    int month_ = 1;
    int daySign_ = 0;  // the days of the month of the last signs
    int vipDaySign_ = 0;
    std::optional<CalendarDay> toldOn_;
};

extern SignInModeData signInModeData;
