#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Value.h"

// Large numbers, times and dates, as players read them.
namespace LuaUtil {

// A large number with the units for ten thousand and a hundred million. The short form drops
// whatever is smaller than its unit.
std::string intstring(const Value& number, bool isShort = false);

// Hours, minutes and seconds, each with two digits at least.
std::array<std::string, 3> formatTimeToDate(std::int64_t seconds);
// How long ago something was, from "hours:minutes:seconds", in its largest unit.
std::string formatDiffTime(std::string_view duration);

// The seconds since 1970 of a date text, whose first six numbers are read as local time from
// the year to the second; nothing for other texts.
std::optional<std::int64_t> string2time(const Value& text);
// Local date and time. Form 2 is "2024-01-31 23:59:59", form 1 "2024.01.31 23:59:59", form 0
// "Wed Jan 31 23:59:59 2024". Nothing here uses the forms 0 and 1.
std::string time2string(std::int64_t seconds, int form = 0);
// The hour of a date text as it is written there.
std::string getCurHour(const Value& text);

}  // namespace LuaUtil

namespace UiUtil {
using LuaUtil::intstring;
}
