/*
 * Turns large numbers, durations and dates into texts, and date texts into seconds. The number
 * format depends on size, language and the short flag, with short English numbers left to
 * inThousands. Both readers of date texts go through dateParts, which yields all six numbers or
 * none, so a malformed text gives an empty result and a log line.
 */
#include "src/common/Formats.h"

#include <algorithm>
#include <cmath>
#include <ctime>
#include <vector>

#include "engine/data/Clock.h"
#include "engine/data/Log.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/common/TableText.h"
#include "src/enum/Text.h"

namespace {

// English counts in thousands, not in ten thousands: "250K", "1.2M", "499M". Rounded down, so that
// nobody seems to own more than they do.
std::string inThousands(double number) {
    constexpr std::string_view units = "KMBT";
    std::size_t unit = 0;
    double size = 1000;
    // Stops at the last unit, so larger amounts just get more digits before the "T".
    for (; unit + 1 < units.size() && number >= size * 1000; ++unit) size *= 1000;
    // One decimal is kept below a hundred units: 1250000 gives floor(12.5) / 10, so "1.2M", while
    // 250000 gives "250K".
    double amount = number < size * 100 ? std::floor(number * 10 / size) / 10 : std::floor(number / size);
    return Value(amount).text() + units[unit];
}

// The six numbers of a date, as written. Refused texts leave one log line.
std::optional<std::array<std::string, 6>> dateParts(const Value& date) {
    if (!date.isText()) {
        logLine("string2time: timeString is not a string");
        return std::nullopt;
    }
    std::string text = date.text();
    std::array<std::string, 6> parts;
    auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    auto at = text.begin();
    for (std::string& part : parts) {
        at = std::find_if(at, text.end(), isDigit);
        auto end = std::find_if_not(at, text.end(), isDigit);
        part.assign(at, end);
        at = end;
        // At most nine digits keep each part within the int that string2time reads with atoi. An
        // empty part means that the text ran out of numbers.
        if (part.empty() || part.size() > 9) {
            logLine("timeString is a invalid time string");
            return std::nullopt;
        }
    }
    return parts;
}

}  // namespace

std::string LuaUtil::intstring(const Value& number, bool isShort) {
    constexpr double tenThousand = 10000, hundredMillion = 100000000;
    double n = number.number();
    if (n < 100000 || (n < hundredMillion && !isShort)) return number.text();
    if (language == "en") return isShort ? inThousands(n) : number.text();
    auto with = [](double amount, int unit) {
        return Value(std::floor(amount)).text() + JsonManager::getText(unit);
    };
    if (n < hundredMillion) return with(n / tenThousand, Text::tenThousandUnit);
    std::string out = with(n / hundredMillion, Text::hundredMillionUnit);
    // What is left after the hundred millions, in whole ten thousands: 1234567890 gives 12 and
    // 3456. A rest below 10 is dropped, so 100050000 shows only the larger unit.
    double rest = std::floor(std::fmod(n, hundredMillion) / tenThousand);
    return isShort || rest < 10 ? out : out + with(rest, Text::tenThousandUnit);
}

std::array<std::string, 3> LuaUtil::formatTimeToDate(std::int64_t seconds) {
    auto padded = [](std::int64_t n) { return (n < 10 ? "0" : "") + std::to_string(n); };
    // Hours are not wrapped into days: 90061 seconds give "25", "01", "01".
    return {padded(seconds / 3600), padded(seconds / 60 % 60), padded(seconds % 60)};
}

std::string LuaUtil::formatDiffTime(std::string_view duration) {
    std::vector<std::string> parts = CsvStrSplit(duration, ":");
    // Makes the indexes 0 to 2 valid for shorter texts too.
    parts.resize(3);
    auto number = [&](int i) { return std::floor(Value(parts[i]).number()); };
    auto ago = [](double amount, int unit) {
        return JsonManager::getText(Text::ago, {Value(amount).text() + JsonManager::getText(unit)});
    };
    // Whole days only: "50:10:00" counts as 2 days.
    if (number(0) >= 24) return ago(std::floor(number(0) / 24), Text::daysUnit);
    if (number(0) >= 1) return ago(number(0), Text::hoursUnit);
    if (number(1) > 0) return ago(number(1), Text::minutesUnit);
    if (number(2) > 0) return ago(number(2), Text::secondsUnit);
    return "";
}

std::optional<std::int64_t> LuaUtil::string2time(const Value& text) {
    auto parts = dateParts(text);
    if (!parts) return std::nullopt;
    auto number = [&](int i) { return std::atoi((*parts)[i].c_str()); };
    std::tm date{};
    // A tm counts years from 1900 and months from 0.
    date.tm_year = number(0) - 1900;
    date.tm_mon = number(1) - 1;
    date.tm_mday = number(2);
    date.tm_hour = number(3);
    date.tm_min = number(4);
    date.tm_sec = number(5);
    return localSeconds(date);
}

std::string LuaUtil::time2string(std::int64_t seconds, int form) {
    constexpr const char* patterns[] = {"%c", "%Y.%m.%d %H:%M:%S", "%Y-%m-%d %H:%M:%S"};
    std::time_t time = seconds;
    const std::tm* date = std::localtime(&time);
    if (!date || form < 0 || form > 2) return "";
    char text[80];
    return {text, std::strftime(text, sizeof text, patterns[form], date)};
}

std::string LuaUtil::getCurHour(const Value& text) {
    auto parts = dateParts(text);
    // Taken as text, so "07" keeps its zero.
    return parts ? (*parts)[3] : "";
}
