/*
 * Turns times, durations and numbers into the texts that the game shows, and runs delayed calls
 * and rolling labels. Whatever depends on a date or an hour of the day goes through localDate,
 * while plain durations are only divided by the lengths of the units. Functions that compare with
 * the present ask g_svrManager for the time, and a rolling label plays its sound through
 * g_audioManager, so both must exist before these are used. A roll keeps its state in a shared
 * RollingLabel, which its timer's handler holds.
 */
#include "src/earlier/services/lazy.h"

#include <chrono>
#include <cmath>
#include <ctime>

#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "src/earlier/outside/SvrManager.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/start/Format.h"
#include "src/earlier/start/GlobalDefine.h"
#include "src/earlier/start/Text.h"

namespace earlier {

namespace {

constexpr int minute = 60;
constexpr int hour = 60 * minute;
constexpr int day = 24 * hour;

std::tm localDate(std::int64_t time) {
    const auto seconds = static_cast<std::time_t>(time);
    std::tm date{};
    ::localtime_r(&seconds, &date);
    return date;
}

std::string dateText(std::int64_t time, const char* form) {
    const std::tm date = localDate(time);
    char text[64];
    return {text, std::strftime(text, sizeof text, form, &date)};
}

// Counted by the calendar, since a day may have 23 or 25 hours.
std::int64_t dayNumber(std::int64_t time) {
    using namespace std::chrono;
    // tm_year counts from 1900 and tm_yday from 0, so the day is that of 1 January plus tm_yday.
    // For 5 March 2026 this is 20454 + 63 = 20517.
    const std::tm date = localDate(time);
    return sys_days(year(date.tm_year + 1900) / January / 1).time_since_epoch().count() + date.tm_yday;
}

int secondOfDay(std::int64_t time) {
    const std::tm date = localDate(time);
    return date.tm_hour * hour + date.tm_min * minute + date.tm_sec;
}

std::string rolledNumber(double value, const lazy::Roll& roll) {
    return roll.plain ? Value(value).text() : lazy::intToString(value);
}

// A label on its way to another number.
struct RollingLabel {
    NodeRef<Label> label;
    lazy::Roll roll;
    double value;
    double end;
    double step;
    int ticks = 0;
    TimeLiteA3 timer;

    void tick() {
        // Rounding up keeps the shown values whole. From 0 to 120 the step is 2.4 and the values
        // are 3, 6, 9 and so on. Downwards it shortens a broken step: with -2.5, 100 is followed
        // by 98 and 96.
        value = std::ceil(value + step);
        // The last step may go past the end, so the end itself is shown on arrival and not the
        // value.
        const bool arrived = step > 0 ? value >= end : value <= end;
        // Sounds on the first tick and on every tenth after it.
        if (ticks++ % 10 == 0) g_audioManager->playRollNumSound(false, roll.checkView);
        // When the label is gone, the count still runs on to its end, where the timer is killed.
        if (label) {
            label->setText(roll.prefix + rolledNumber((arrived ? end : value) / roll.divisor, roll) +
                           roll.suffix);
            if (arrived && roll.pop) label->run(scaleTo(0.3f, 1));
        }
        if (arrived) timer.kill();
    }
};

}  // namespace

std::optional<std::string> lazy::formatclock(std::int64_t seconds, int mode, int style) {
    if (mode == 1) return format("%02d", {seconds});
    if (mode < 2 || mode > 4 || style < 0 || style > 1) return std::nullopt;
    constexpr std::pair<int, std::string_view> units[] = {
        {1, "秒"}, {minute, "分"}, {hour, "小时"}, {day, "天"}};
    std::string text;
    // Goes from the largest unit down, each taking its share and leaving the remainder to the
    // next. In mode 3, 3725 gives "01:02:05". The largest unit is not wrapped, so 90000 gives
    // "25:00:00".
    for (int field = mode - 1; field >= 0; --field) {
        const auto [length, word] = units[field];
        text += format("%02d", {seconds / length});
        text += style == 1 ? word : field > 0 ? ":" : "";
        seconds %= length;
    }
    return text;
}

std::string lazy::stamp(std::int64_t milliseconds) {
    return dateText(milliseconds / 1000, "%Y/%m/%d  %H:%M:%S");
}

std::int64_t lazy::getIntervalDay(std::int64_t first, std::int64_t second) {
    return std::abs(dayNumber(first) - dayNumber(second));
}

std::int64_t lazy::getInterval(const Value& first, const Value& second) {
    // Asks no calendar, unlike getIntervalDay: from 23:59 to 00:01 it is 0 days here and 1 there.
    return Value(std::floor(std::fabs(first.number() - second.number()) / day)).integer();
}

std::string lazy::getActivityFormatTime(std::string_view digits) {
    auto part = [digits](std::size_t start, std::size_t length) {
        // substr throws when the start lies beyond the end. With the start held back, a text that
        // is too short leaves its last fields empty.
        return digits.substr(std::min(start, digits.size()), length);
    };
    return format("%s年%s月%s日%s时", {part(0, 4), part(4, 2), part(6, 2), part(8, 2)});
}

std::pair<int, int> lazy::getGuildShowLeftTime() {
    const int now = secondOfDay(g_svrManager->getNowServerTime());
    // At 21:30 these are 1800 and 9000; at 23:00 they are -3600 and 3600.
    return {22 * hour - now, day - now};
}

bool lazy::isInTodayTimeSlot(std::int64_t time, double firstHour, double lastHour) {
    if (getIntervalDay(time, g_svrManager->getNowServerTime()) != 0) return false;
    // Hours are compared as fractions, 14:30 being 14.5. With a last hour of 15, 15:00:00 is still
    // inside and 15:00:01 is not.
    const double hours = static_cast<double>(secondOfDay(time)) / hour;
    return firstHour <= hours && hours <= lastHour;
}

std::string lazy::awardCenterFormatTime(std::int64_t then, std::int64_t now) {
    // The date comes before the elapsed time: what happened at 23:50 is "1天前" at 00:10, after only
    // twenty minutes.
    if (std::int64_t days = getIntervalDay(then, now); days > 0) return format("%d天前", {days});
    if (now - then >= hour) return format("%d小时前", {(now - then) / hour});
    if (now - then >= minute) return format("%d分钟前", {(now - then) / minute});
    return "1分钟内";
}

std::string lazy::baseInfoFormatTime(std::int64_t reference, std::int64_t time) {
    return (getIntervalDay(reference, time) > 0 ? "明日" : "") + dateText(time, "%H:%M");
}

std::optional<std::string> lazy::getOfflineFormatString(std::int64_t seconds) {
    // Must stay sorted from the longest span down, since the first that fits is taken. Ten days
    // give "离线1周以上", the rest being dropped.
    constexpr std::pair<int, std::string_view> spans[] = {
        {365 * day, "离线%d年以上"}, {30 * day, "离线%d个月以上"}, {7 * day, "离线%d周以上"},
        {day, "离线%d天以上"},       {hour, "离线%d小时"},         {minute, "离线%d分钟"},
    };
    for (const auto& [length, text] : spans) {
        if (seconds >= length) return format(text, {seconds / length});
    }
    return std::nullopt;
}

bool lazy::isPlayerOffline(std::int64_t seconds) {
    // Someone away for one to five minutes does not count as offline yet, although
    // getOfflineFormatString already has a text for them.
    return seconds >= 5 * minute;
}

std::string lazy::intToString(const Value& value, double threshold) {
    const double number = value.number();
    // Rounds down to full ten-thousands, so 1234567 becomes "123万". Negative numbers stay below
    // the default threshold and are written out.
    return number >= threshold ? Value(std::floor(number / 10000)).text() + "万" : Value(number).text();
}

std::string lazy::intToChineseNumeral(int number) {
    if (number < 0 || number > 99) return {};
    std::string text;
    // Tens from 20 on name their digit first: 35 takes the entries 3, 10 and 5, while 15 takes
    // only 10 and 5.
    if (number >= 20) text += NUM_CHINESE[number / 10];
    if (number >= 10) text += NUM_CHINESE[10];
    return text.append(NUM_CHINESE[number % 10]);
}

std::string lazy::encodeURI(std::string_view text) {
    std::string escaped;
    // Works byte by byte, so a Chinese character in UTF-8 becomes three escapes. The reference
    // lets the address of the byte serve as a text of length one.
    for (const char& c : text) {
        const bool letter = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
        if (letter || (c >= '0' && c <= '9') || c == '.' || c == '-')
            escaped += c;
        else
            escaped += c == ' ' ? "+" : "%" + string::tohex({&c, 1});
    }
    return escaped;
}

TimeLiteA3 lazy::delayCall(double seconds, Handler<> call, Owner owner) {
    if (seconds > 0) return TimeLiteA3::delayCall(seconds, std::move(call), std::move(owner));
    // The owner is asked here because no timer does it for a call made at once.
    if (!owner.ended()) call();
    return {};
}

void lazy::unDelayCall(TimeLiteA3 timer) {
    timer.kill();
}

TimeLiteA3 lazy::schLabel(Label* label, double start, double end, const Roll& roll) {
    if (!label) return {};
    if (start == end) {
        label->setText(rolledNumber(start, roll));
        return {};
    }
    double step = (end - start) / 50;
    // A step smaller than 1 could stall: going down by 0.5 from a whole number, tick() would round
    // back up to the same value and never arrive.
    if (std::fabs(step) < 1) step = start < end ? 1 : -1;
    if (roll.pop) label->run(scaleTo(0.3f, 1.2f));
    auto rolling = std::make_shared<RollingLabel>(RollingLabel{label, roll, start, end, step});
    // The handler's copy of the pointer keeps the state alive after this returns. The timer is
    // stored in it as well, so that tick() can end the roll; the caller's handle can end it
    // earlier.
    return rolling->timer = TimeLiteA3::loopCall(0.01, [rolling] { rolling->tick(); });
}

}  // namespace earlier
