/*
 * Turns numbers, times and table entries into the colours, picture names and texts that the game
 * shows. Evolution levels pass through evolutionGrade(), whose grade picks from a list, and
 * written dates through dateParts(), on which string2time() and getCurHour() build. The two ByCsv
 * functions give fillDescription() their way of finding a value. intstring() goes by
 * LuaUtil::language, so that has to be set first.
 */
#include <algorithm>
#include <charconv>
#include <cmath>
#include <ctime>
#include <iterator>

#include "engine/data/Log.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/common/UiUtil.h"
#include "src/enum/LabelColor.h"
#include "src/enum/Text.h"

namespace {

// Three functions below index this list and keep within 0 to 8, so a change of order changes all
// three scales.
constexpr Color qualityColors[] = {COLOR_QUALITY_A, COLOR_QUALITY_B, COLOR_QUALITY_C, COLOR_QUALITY_D,
                                   COLOR_QUALITY_E, COLOR_QUALITY_F, COLOR_JINSE,     COLOR_TIANLAN,
                                   COLOR_FEN,       COLOR_CHUN_WHITE};

// Evolution levels 0 and 1 are grades of their own, then come four to a grade; -1 for levels
// outside of 0 to 33.
int evolutionGrade(int level) {
    if (level < 0 || level > 33) return -1;
    // Levels 2 to 5 give 2, levels 6 to 9 give 3, and level 33 gives 2 + 31 / 4 = 9, the highest
    // grade.
    return level < 2 ? level : 2 + (level - 2) / 4;
}

// English counts in thousands, not in ten thousands: "250K", "1.2M", "499M". Rounded down, so that
// nobody seems to own more than they do.
std::string inThousands(double number) {
    constexpr std::string_view units = "KMBT";
    std::size_t unit = 0;
    double size = 1000;
    // 1234567 moves up once, to a size of 1000000 and the unit M. T is the last unit; beyond it
    // the figure itself grows.
    for (; unit + 1 < units.size() && number >= size * 1000; ++unit) size *= 1000;
    // One decimal below 100 units, none from there on: 1234567 gives floor(12.3) / 10 = 1.2, and
    // 250000 gives 250.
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
        // Whatever stands between the digits is skipped, so "2024-01-05 08:30:00" and "2024.1.5
        // 8:30:0" both pass.
        at = std::find_if(at, text.end(), isDigit);
        auto end = std::find_if_not(at, text.end(), isDigit);
        part.assign(at, end);
        at = end;
        // A run is empty once the text is used up, which refuses dates with fewer than six
        // numbers. At most nine digits keep atoi() in string2time() within an int.
        if (part.empty() || part.size() > 9) {
            logLine("timeString is a invalid time string");
            return std::nullopt;
        }
    }
    return parts;
}

// The text of a description with each "$table&&id&&column$" replaced by what `value` finds.
template <class Find>
std::string fillDescription(std::string_view text, Find value) {
    std::string out;
    int number = 0;
    // Plain pieces are counted as well, so the first place after some words has the number 1.
    for (const std::string& piece : CsvStrSplit(text, "$")) {
        std::vector<std::string> place = CsvStrSplit(piece, "&&");
        out += place.size() > 1 ? value(number, place[0], place[1], place.size() > 2 ? place[2] : "").text()
                                : piece;
        ++number;
    }
    return out;
}

}  // namespace

std::vector<std::string> CsvStrSplit(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    for (;;) {
        std::size_t end = text.find(separator);
        pieces.emplace_back(text.substr(0, end));
        // An empty separator is found at 0 each time and would never use up the text, so it ends
        // the loop at once.
        if (end == text.npos || separator.empty()) return pieces;
        text.remove_prefix(end + separator.size());
    }
}

Color LuaUtil::getColorByBasic(double grade) {
    // The negated range also turns away NaN, for which comparisons are false. What passes both
    // tests is a whole number from 1 to 9, fit to be an index.
    if (!(grade >= 1 && grade < 10) || grade != std::floor(grade)) return COLOR_CHUN_WHITE;
    return qualityColors[static_cast<int>(grade) - 1];
}

Color LuaUtil::getTupoColor(int evolution) {
    if (evolution < 0 || evolution > 30) return COLOR_QUALITY_A;
    // Level 30 opens a grade, yet keeps the pink of the one before.
    return qualityColors[std::min(evolutionGrade(evolution), 8)];
}

// Goes by the length of the number's text: up to 7 characters give the first colour, 8 the second,
// 15 or more the ninth.
Color LuaUtil::getColorByFightPoint(const Value& power) {
    int digits = static_cast<int>(power.text().size());
    return qualityColors[std::clamp(digits, 7, 15) - 7];
}

// Grades count from 0 and frames from 1: level 6 is grade 3 and gives "zr_frame4". Grade 9 shares
// the frame of grade 8.
std::string LuaUtil::tupoImg(int evolution) {
    int grade = evolutionGrade(evolution);
    return grade < 0 ? "" : "zr_frame" + std::to_string(std::min(grade, 8) + 1);
}

// Here grade 9, levels 30 to 33, has a picture of its own.
std::string LuaUtil::tupoBall(int evolution) {
    constexpr const char* balls[] = {
        "zr_frame1",      "zr_frame2",         "public_ballBlue", "public_ballPurple", "public_ballOrange",
        "public_ballRed", "public_ballYellow", "public_ballSky",  "public_ballPink",   "public_ballWhite"};
    int grade = evolutionGrade(evolution);
    return grade < 0 ? "" : balls[grade];
}

// The step within the grade, in the same groups of four as evolutionGrade(): level 6 gives 8 % 4 =
// 0, level 7 gives 1 and level 9 gives 3.
int LuaUtil::getTupoAddCt(int evolution) {
    return evolution < 2 ? 0 : (evolution + 2) % 4;
}

std::string LuaUtil::tupoAddText(int evolution) {
    int step = getTupoAddCt(evolution);
    return step == 0 ? "" : "+" + std::to_string(step);
}

std::string LuaUtil::intstring(const Value& number, bool isShort) {
    constexpr double tenThousand = 10000, hundredMillion = 100000000;
    double n = number.number();
    // Below 100000 the digits stay in full; the long form keeps them up to 100000000, and in
    // English at any size.
    if (n < 100000 || (n < hundredMillion && !isShort)) return number.text();
    if (language == "en") return isShort ? inThousands(n) : number.text();
    auto with = [](double amount, int unit) {
        return Value(std::floor(amount)).text() + JsonManager::getText(unit);
    };
    if (n < hundredMillion) return with(n / tenThousand, Text::tenThousandUnit);
    std::string out = with(n / hundredMillion, Text::hundredMillionUnit);
    // What the larger unit leaves, in ten thousands: 123456789 gives 1 and then floor(23456789 /
    // 10000) = 2345. A rest below 10, as in 100050000, is dropped.
    double rest = std::floor(std::fmod(n, hundredMillion) / tenThousand);
    return isShort || rest < 10 ? out : out + with(rest, Text::tenThousandUnit);
}

// Hours do not start again after a day: 90000 seconds give "25", "00", "00".
std::array<std::string, 3> LuaUtil::formatTimeToDate(std::int64_t seconds) {
    auto padded = [](std::int64_t n) { return (n < 10 ? "0" : "") + std::to_string(n); };
    return {padded(seconds / 3600), padded(seconds / 60 % 60), padded(seconds % 60)};
}

std::string LuaUtil::formatDiffTime(std::string_view duration) {
    std::vector<std::string> parts = CsvStrSplit(duration, ":");
    // Shorter durations get empty parts, so that number(2) stays within the vector.
    parts.resize(3);
    auto number = [&](int i) { return std::floor(Value(parts[i]).number()); };
    auto ago = [](double amount, int unit) {
        return JsonManager::getText(Text::ago, {Value(amount).text() + JsonManager::getText(unit)});
    };
    // Only the largest unit is named, rounded down: "49:10:00" was two days ago.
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
    // std::tm counts years from 1900 and months from 0.
    date.tm_year = number(0) - 1900;
    date.tm_mon = number(1) - 1;
    date.tm_mday = number(2);
    date.tm_hour = number(3);
    date.tm_min = number(4);
    date.tm_sec = number(5);
    // With -1, mktime() finds out by itself whether summer time applies. It reads the date as
    // local time and carries over what is out of range: 31 April becomes 1 May.
    date.tm_isdst = -1;
    return static_cast<std::int64_t>(std::mktime(&date));
}

std::string LuaUtil::time2string(std::int64_t seconds, int form) {
    constexpr const char* patterns[] = {"%c", "%Y.%m.%d %H:%M:%S", "%Y-%m-%d %H:%M:%S"};
    std::time_t time = seconds;
    // The result lies in a buffer that a later localtime() may overwrite, so it is used at once.
    // It is null for a time that has no date.
    const std::tm* date = std::localtime(&time);
    if (!date || form < 0 || form > 2) return "";
    char text[80];
    return {text, std::strftime(text, sizeof text, patterns[form], date)};
}

std::string LuaUtil::getCurHour(const Value& text) {
    auto parts = dateParts(text);
    return parts ? (*parts)[3] : "";
}

std::string LuaUtil::fillText(std::string_view text, const std::vector<Value>& values) {
    std::string out;
    auto value = values.begin();
    for (std::size_t i = 0; i < text.size(); ++i) {
        char next = i + 1 < text.size() ? text[i + 1] : '\0';
        // Filled-in values are not scanned again, so a "%s" inside one stays as it is.
        if (text[i] == '%' && (next == 's' || next == 'd')) {
            if (value != values.end()) out += (value++)->text();
            ++i;
        } else {
            out += text[i];
            if (text[i] == '%' && next == '%') ++i;
        }
    }
    return out;
}

std::string LuaUtil::getInfoStringByCsv(std::string_view text, int growing, double amount) {
    return fillDescription(
        text,
        [&](int number, const std::string& table, const std::string& id, const std::string& column) -> Value {
            Value value = JsonManager::getJsonById(table, id)[column];
            // An absent value goes back before the addition, which would make a number of it.
            if (number != growing || value.isAbsent()) return value;
            return value.number() + amount;
        });
}

std::string LuaUtil::getInfoPassiveByCsv(std::string_view text, int level) {
    // The columns that grow, and the columns that say by how much.
    struct Growth {
        std::string_view table, column, step;
    };
    constexpr Growth growths[] = {{"skillPassive", "attributeValue1", "upAttributeValue1"},
                                  {"skillPassive", "triggerConditionValue1", "upTriggerConditionValue1"},
                                  {"buff", "value", "up"}};
    return fillDescription(
        text, [&](int, std::string table, const std::string& id, const std::string& column) -> Value {
            if (table != "skillPassive") table = "buff";
            Value row = JsonManager::getJsonById(table, id);
            for (const Growth& growth : growths) {
                // A value of 10 with a step of 2 shows 16 at level 3. Without a row there is
                // nothing to add, and the plain lookup below answers.
                if (growth.table == table && growth.column == column && row.isMap())
                    return row[column].number() + row[growth.step].number() * level;
            }
            return row[column];
        });
}

bool UiUtil::stringHandle(std::string_view name) {
    return name.find_first_of("/\\") == name.npos;
}
