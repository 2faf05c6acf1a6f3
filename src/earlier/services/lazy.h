#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "engine/data/Value.h"
#include "src/common/TimeLiteA3.h"

class Label;

// The older game's helpers for texts, times and delayed calls. Times are seconds since 1970; dates
// and hours are those of the device's time zone.
namespace earlier::lazy {

// A duration as seconds (mode 1), with minutes (2), hours (3) and days (4); between colons
// (style 0) or each with its unit (1). Nothing for other modes and styles.
std::optional<std::string> formatclock(std::int64_t seconds, int mode, int style = 0);
// "2026/03/05  14:30:00".
std::string stamp(std::int64_t milliseconds);
// How many calendar days, and how many full 24 hours, lie between two times in either order.
std::int64_t getIntervalDay(std::int64_t first, std::int64_t second);
std::int64_t getInterval(const Value& first, const Value& second);
// "2026030514" as "2026年03月05日14时".
std::string getActivityFormatTime(std::string_view digits);
// The seconds until 22:00, negative after it, and until midnight.
std::pair<int, int> getGuildShowLeftTime();
// Whether the time is of the server's date and within the hours, both included.
bool isInTodayTimeSlot(std::int64_t time, double firstHour, double lastHour);
// How long ago: "3小时前".
std::string awardCenterFormatTime(std::int64_t then, std::int64_t now);
// "14:30", and "明日14:30" on another date than the reference.
std::string baseInfoFormatTime(std::int64_t reference, std::int64_t time);
// "离线3天以上"; nothing under a minute.
std::optional<std::string> getOfflineFormatString(std::int64_t seconds);
bool isPlayerOffline(std::int64_t seconds);

// From the threshold on in ten-thousands: "120万".
std::string intToString(const Value& value, double threshold = 1000000);
// For 1 to 99; empty for all others.
std::string intToChineseNumeral(int number);
// As the value of a form's field.
std::string encodeURI(std::string_view text);

// Without a delay above 0 the call is made before this returns, and the timer is an ended one.
TimeLiteA3 delayCall(double seconds, Handler<> call, Owner owner = {});
void unDelayCall(TimeLiteA3 timer);

// How the number of a rolling label is shown.
struct Roll {
    std::string prefix;
    std::string suffix;
    double divisor = 1;
    bool plain = false;     // never in ten-thousands
    bool checkView = true;  // see GAudioManager::playRollNumSound
    bool pop = false;       // the label is larger while it rolls
};

// Rolls a label's number to another one in some fifty frames. The roll outlives the label, unless
// its timer is ended.
TimeLiteA3 schLabel(Label* label, double start, double end, const Roll& roll = {});

}  // namespace earlier::lazy
