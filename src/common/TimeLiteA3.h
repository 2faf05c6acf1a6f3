#pragma once

#include <memory>

#include "engine/data/Value.h"
#include "src/common/Handler.h"

// What a timer calls, with the seconds since its start or last restart, its delay, and the
// value that was given to it. It may take fewer of them.
using TimeHandler = Handler<double, double, const Value&>;

// A delayed or repeating call on the frame's clock. The object is a name for the timer: it
// may be copied, and forgetting it changes nothing. A timer lasts until it is killed, has
// fired once (delayCall), or its owner ends.
//
//     heartLoop = TimeLiteA3::loopCall(heartSeconds, [] { beat(); });
//     heartLoop.kill();
//
// Screens use `after` and `every` (src/display/NodeCalls.h).
//
// A timer fires at most once per frame, and a repeating one starts again from its full
// delay. One that a timer's call makes is first counted down in the next frame; what a touch or a
// reply starts counts at once.
class TimeLiteA3 {
public:
    static TimeLiteA3 delayCall(double seconds, TimeHandler call, Owner owner = {}, Value userData = {});
    static TimeLiteA3 loopCall(double seconds, TimeHandler call, Owner owner = {}, Value userData = {});

    // How many timers are kept, for tests that look for leaks.
    static std::size_t count() { return timeLites_.size(); }

    TimeLiteA3() = default;
    void kill();
    bool isEnd() const;

private:
    struct Timer;
    explicit TimeLiteA3(std::shared_ptr<Timer> timer) : timer_(std::move(timer)) {}
    static TimeLiteA3 start(double seconds, TimeHandler call, Owner owner, Value userData, bool isLoop);
    static void stepRun(double frameTime);

    std::weak_ptr<Timer> timer_;
    static std::vector<std::shared_ptr<Timer>> timeLites_;
};
