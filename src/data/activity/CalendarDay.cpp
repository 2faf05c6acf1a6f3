/*
 * Reads the first three runs of digits in a date text and counts the day from 1970, so that two
 * dates compare and subtract as plain numbers.
 */
#include "src/data/activity/CalendarDay.h"

#include <chrono>

#include "src/data/GameModeData.h"

std::optional<CalendarDay> CalendarDay::read(std::string_view date) {
    constexpr char digits[] = "0123456789";
    std::string runs[3];
    for (std::string& run : runs) {
        std::size_t start = date.find_first_of(digits);
        if (start == date.npos) return std::nullopt;
        date.remove_prefix(start);
        run = date.substr(0, date.find_first_not_of(digits));
        // Longer runs are refused, so "20240501" is no date and std::stoi cannot overflow.
        if (run.size() > 4) return std::nullopt;
        date.remove_prefix(run.size());
    }
    const int month = std::stoi(runs[1]), day = std::stoi(runs[2]);
    if (month < 1 || month > 12 || day < 1 || day > 31) return std::nullopt;
    std::chrono::sys_days days = std::chrono::year(std::stoi(runs[0])) / month / day;
    // "2024-5-1 12:30" gives month 5, day 1 and the key "2024-5-1"; the time is not read.
    return CalendarDay{static_cast<int>(days.time_since_epoch().count()), month, day,
                       runs[0] + "-" + runs[1] + "-" + runs[2]};
}

std::optional<CalendarDay> CalendarDay::today() {
    return read(gameModeData.getServerTime());
}

std::optional<CalendarDay> CalendarDay::todayIfAfter(const std::optional<CalendarDay>& then) {
    std::optional<CalendarDay> now = today();
    // The same or an earlier day gives nothing, as does a missing date.
    return then && now && now->number > then->number ? now : std::nullopt;
}
