/*
 * Turns seconds into local dates and back, so that days, weeks and months follow the wall clock.
 * The starts of days, weeks and months all go through timeOfDay, which leaves the calendar
 * arithmetic to mktime.
 */
#include "server/Calendar.h"

#include <cmath>
#include <ctime>

namespace server {

namespace {

std::tm onTheWall(std::time_t time) {
    std::tm date{};
    localtime_r(&time, &date);
    return date;
}

}  // namespace

std::string dateText(std::int64_t time) {
    const std::tm date = onTheWall(time);
    char text[32];
    std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &date);
    return text;
}

std::int64_t timeOfDay(std::int64_t time, int hours, int minutes, std::int64_t daysLater) {
    std::tm date = onTheWall(time);
    // May leave the month: mktime turns 32 January into 1 February.
    date.tm_mday += static_cast<int>(daysLater);
    date.tm_hour = hours;
    date.tm_min = minutes;
    date.tm_sec = 0;
    // Lets mktime find out whether summer time holds on the new day, which may differ from the day
    // of `time`.
    date.tm_isdst = -1;
    return std::mktime(&date);
}

std::int64_t dayStart(std::int64_t time, std::int64_t daysLater) {
    return timeOfDay(time, 0, 0, daysLater);
}

std::int64_t weekStart(std::int64_t time) {
    // tm_wday counts from Sunday as 0, so Monday goes back 0 days and Sunday 6.
    return dayStart(time, -((onTheWall(time).tm_wday + 6) % 7));
}

std::int64_t monthStart(std::int64_t time) {
    return dayStart(time, 1 - onTheWall(time).tm_mday);
}

// Rounded, because a day on which the clocks change is an hour short or long.
std::int64_t daysBetween(std::int64_t earlier, std::int64_t later) {
    // A day of 23 hours gives 0.96, which rounds to 1.
    return std::llround(static_cast<double>(dayStart(later) - dayStart(earlier)) / (24 * hour));
}

}  // namespace server
