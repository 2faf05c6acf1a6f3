/*
 * Tests what depends on time and chance: the clock that a test can take over, local time around a
 * skipped hour, the seeded random numbers and the scheduler that calls its entries at each step.
 * The time zone and the clock are replaced by local objects, whose scope bounds the change.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/data/Clock.h"
#include "engine/data/Log.h"
#include "engine/data/Random.h"
#include "engine/data/Scheduler.h"
#include "tests/support/ZoneWithSummerTime.h"

TEST(Clock, StandsStillInATestsHand) {
    double before = steadySeconds();
    {
        ClockInHand clock(1700000000);
        EXPECT_GE(steadySeconds(), before);
        before = steadySeconds();
        clock.advance(1.5);
        clock.setWall(1600000000);
        // Setting the wall clock back leaves the steady one alone; only advance() moves it.
        EXPECT_DOUBLE_EQ(steadySeconds(), before + 1.5);
        EXPECT_DOUBLE_EQ(wallSeconds(), 1600000000);
    }
    EXPECT_GT(wallSeconds(), 1600000000);
}

TEST(Clock, APhoneThatKnowsNoTimeInTheSkippedHourIsAskedOnceMore) {
    const ZoneWithSummerTime zone;
    constexpr std::int64_t midnight = 1774738800, hour = 3600;
    const auto strict = [](std::tm* date) {
        const bool isSkipped = date->tm_mon == 2 && date->tm_mday == 29 && date->tm_hour == 2;
        // The skipped hour is refused as long as the flag for summer time is negative, so an
        // answer can only come from a second attempt that sets the flag.
        return isSkipped && date->tm_isdst < 0 ? std::time_t(-1) : std::mktime(date);
    };
    const auto at = [&](int hours) {
        return localSeconds({.tm_hour = hours, .tm_mday = 29, .tm_mon = 2, .tm_year = 126}, strict);
    };
    EXPECT_EQ(at(1), midnight + hour);
    EXPECT_EQ(at(2), midnight + 2 * hour);
    // Eleven hours after midnight and not twelve, since the clocks went from two to three.
    EXPECT_EQ(at(12), midnight + 11 * hour) << "in summer time";
}

TEST(Random, RepeatsByItsSeedAndKeepsItsRange) {
    Random first(7);
    Random second(7);
    bool seen[5] = {};
    for (int i = 0; i < 200; ++i) {
        std::int64_t drawn = first.integer(1, 5);
        ASSERT_TRUE(drawn >= 1 && drawn <= 5);
        seen[drawn - 1] = true;
        ASSERT_EQ(drawn, second.integer(1, 5));
    }
    for (bool each : seen) EXPECT_TRUE(each);
    EXPECT_EQ(first.integer(3, 3), 3);
    // An empty range gives 0 here.
    EXPECT_EQ(first.integer(0, -1), 0);
    // The full range holds 2 to the power of 64 numbers, one more than 64 bits can count, so its
    // size cannot be computed in the plain way.
    EXPECT_NE(first.integer(INT64_MIN, INT64_MAX), first.integer(INT64_MIN, INT64_MAX));
}

TEST(Scheduler, EntriesComeAndGoWhileItSteps) {
    CapturedLog log;
    Scheduler scheduler;
    std::string calls;
    Scheduler::Id second = 0;
    scheduler.add([&](double) {
        calls += "a";
        // It is removed before its turn in the very step that is under way, so b is never heard.
        scheduler.remove(second);
        scheduler.add([&](double) { calls += "c"; });
        throw std::runtime_error("broken");
    });
    second = scheduler.add([&](double) { calls += "b"; });
    scheduler.add([&](double seconds) { calls += std::to_string(static_cast<int>(seconds)); });
    scheduler.step(1);
    // The entry added during this step waits for the next, and the exception does not keep the
    // third from being called.
    EXPECT_EQ(calls, "a1");
    scheduler.step(2);
    // Now the first c has its turn, behind the older entries, while the one just added waits
    // again.
    EXPECT_EQ(calls, "a1a2c");
    EXPECT_EQ(log.count("broken"), 2u);
}
