#pragma once

#include <cstdint>
#include <string>

namespace server {

// Times are seconds since 1970. Days begin at midnight on this machine's wall clock.

constexpr std::int64_t minute = 60;
constexpr std::int64_t hour = 60 * minute;

// "2024-05-01 12:30:00"
std::string dateText(std::int64_t time);

// When the wall clock shows that time, on the day that lies `daysLater` after the day of `time`.
std::int64_t timeOfDay(std::int64_t time, int hours, int minutes, std::int64_t daysLater = 0);
// The start of the day that lies `daysLater` after the day of `time`.
std::int64_t dayStart(std::int64_t time, std::int64_t daysLater = 0);
// Weeks begin on Monday.
std::int64_t weekStart(std::int64_t time);
std::int64_t monthStart(std::int64_t time);

// How many midnights lie between the two.
std::int64_t daysBetween(std::int64_t earlier, std::int64_t later);

}  // namespace server
