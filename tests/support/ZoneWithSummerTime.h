#pragma once

#include <cstdlib>
#include <ctime>
#include <optional>
#include <string>

// While it lives, the wall clock is an hour ahead of UTC, and two from the last Sunday of March to
// the last of October, whatever the machine is set to.
class ZoneWithSummerTime {
public:
    ZoneWithSummerTime() {
        if (const char* zone = std::getenv("TZ")) before_ = zone;
        ::setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
        ::tzset();
    }

    ~ZoneWithSummerTime() {
        if (before_)
            ::setenv("TZ", before_->c_str(), 1);
        else
            ::unsetenv("TZ");
        ::tzset();
    }

    ZoneWithSummerTime(const ZoneWithSummerTime&) = delete;
    ZoneWithSummerTime& operator=(const ZoneWithSummerTime&) = delete;

private:
    std::optional<std::string> before_;
};
