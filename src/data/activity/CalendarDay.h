#pragma once

#include <optional>
#include <string>
#include <string_view>

// A day as the server writes it. Days are counted by the calendar alone, so the device's time
// zone plays no part.
struct CalendarDay {
    int number = 0;  // days since 1970
    int month = 1;
    int day = 1;
    std::string key;  // "2024-05-01", with the digits as they were written

    // From the first three numbers of a date text; nothing when it has fewer.
    static std::optional<CalendarDay> read(std::string_view date);
    // By the server's running clock; nothing before a reply has set it.
    static std::optional<CalendarDay> today();
    // Today, if midnight has passed since the given day.
    static std::optional<CalendarDay> todayIfAfter(const std::optional<CalendarDay>& then);
};
