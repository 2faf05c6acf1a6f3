/*
 * Checks timers by stepping the frame scheduler by hand, so no real time passes. A timer adds up
 * frame times and calls back with the sum once its delay is reached. The second test changes
 * timers from inside their own callbacks.
 */
#include <gtest/gtest.h>

#include <vector>

#include "engine/data/Scheduler.h"
#include "src/common/TimeLiteA3.h"

TEST(TimeLite, FiresAtTheFrameThatEndsItsDelay) {
    struct Case {
        bool loop;
        double delay;
        std::vector<double> frames;
        std::vector<double> elapsed;
    };
    // Frames of 0.4 reach a delay of 1 at 1.2. A loop then starts again from zero, without
    // carrying over the extra 0.2. One frame of 5 fires once, not five times.
    for (const Case& c : {Case{false, 1, {0.4, 0.4, 0.4, 0.4, 0.4, 0.4}, {1.2}},
                          Case{true, 1, {0.4, 0.4, 0.4, 0.4, 0.4, 0.4}, {1.2, 1.2}}, Case{true, 1, {5}, {5}},
                          Case{true, 0, {0.1, 0.2}, {0.1, 0.2}}}) {
        std::vector<double> fired;
        TimeHandler call = [&](double elapsed, double delay, const Value& data) {
            EXPECT_EQ(delay, c.delay);
            EXPECT_EQ(data.text(), "mine");
            fired.push_back(elapsed);
        };
        TimeLiteA3 timer = c.loop ? TimeLiteA3::loopCall(c.delay, call, {}, "mine")
                                  : TimeLiteA3::delayCall(c.delay, call, {}, "mine");
        for (double frame : c.frames) frameScheduler.step(frame);
        // The callback refers to locals of this round, so a loop that kept running would write to
        // them after they are gone.
        timer.kill();
        ASSERT_EQ(fired.size(), c.elapsed.size());
        for (std::size_t i = 0; i < fired.size(); ++i) EXPECT_NEAR(fired[i], c.elapsed[i], 1e-9);
    }
}

TEST(TimeLite, CallBacksMayStartAndKillTimers) {
    std::string fired;
    TimeLiteA3 victim, self;
    TimeLiteA3::delayCall(1, [&] {
        fired += "a";
        // Even with no delay, a timer started during a frame waits for the next one, so b is
        // missing after the first step.
        TimeLiteA3::delayCall(0, [&] { fired += "b"; });
        victim.kill();
    });
    // The timer before this one kills it in the same frame, so its x must never be written.
    victim = TimeLiteA3::loopCall(1, [&] { fired += "x"; });
    self = TimeLiteA3::loopCall(1, [&] {
        fired += "s";
        self.kill();
    });
    frameScheduler.step(1);
    EXPECT_EQ(fired, "as");
    EXPECT_TRUE(self.isEnd());
    for (int i = 0; i < 3; ++i) frameScheduler.step(1);
    EXPECT_EQ(fired, "asb");
}
