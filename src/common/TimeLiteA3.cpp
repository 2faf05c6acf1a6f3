/*
 * Runs delayed and repeated calls from one function that the frame scheduler calls. start() puts a
 * Timer into timeLites_, which owns it, while the handle given back only observes it. stepRun()
 * counts the timers down, makes the calls that are due and clears out ended timers when the round
 * is over.
 */
#include "src/common/TimeLiteA3.h"

#include "engine/data/Scheduler.h"

struct TimeLiteA3::Timer {
    double delay;
    double curDelay;
    bool isLoop;
    TimeHandler func;
    Owner owner;
    Value userData;
    bool isEnd = false;

    bool gone() const { return isEnd || owner.ended() || func.ended(); }
};

std::vector<std::shared_ptr<TimeLiteA3::Timer>> TimeLiteA3::timeLites_;

TimeLiteA3 TimeLiteA3::delayCall(double seconds, TimeHandler call, Owner owner, Value userData) {
    return start(seconds, std::move(call), std::move(owner), std::move(userData), false);
}

TimeLiteA3 TimeLiteA3::loopCall(double seconds, TimeHandler call, Owner owner, Value userData) {
    return start(seconds, std::move(call), std::move(owner), std::move(userData), true);
}

TimeLiteA3 TimeLiteA3::start(double seconds, TimeHandler call, Owner owner, Value userData, bool isLoop) {
    // Being static, the pump is added once, with the first timer.
    static const Scheduler::Id pump = frameScheduler.add(&TimeLiteA3::stepRun);
    (void)pump;
    timeLites_.push_back(std::make_shared<Timer>(
        Timer{seconds, seconds, isLoop, std::move(call), std::move(owner), std::move(userData)}));
    return TimeLiteA3(timeLites_.back());
}

void TimeLiteA3::kill() {
    std::shared_ptr<Timer> timer = timer_.lock();
    if (!timer) return;
    // Only marked here; stepRun() removes it later, so a call-back may kill timers without
    // shifting the list under the loop.
    timer->isEnd = true;
    timer->func = {};
    timer->userData = {};
}

bool TimeLiteA3::isEnd() const {
    std::shared_ptr<Timer> timer = timer_.lock();
    return !timer || timer->gone();
}

void TimeLiteA3::stepRun(double frameTime) {
    // Timers that a call-back starts lie behind this length and wait for the next frame.
    std::size_t length = timeLites_.size();
    for (std::size_t i = 0; i < length; ++i) {
        // A shared copy, since a call-back that starts a timer may make the vector move its
        // elements.
        std::shared_ptr<Timer> timer = timeLites_[i];
        if (timer->gone()) continue;
        timer->curDelay -= frameTime;
        if (timer->curDelay > 0) continue;
        // Copies, because the call-back may kill its own timer, and kill() clears both.
        TimeHandler call = timer->func;
        Value userData = timer->userData;
        // The first argument is the time really passed: a delay of 1 with -0.02 left gives 1.02.
        call(timer->delay - timer->curDelay, timer->delay, userData);
        // The next round starts from the full delay, so a loop calls at most once a frame.
        timer->curDelay = timer->delay;
        if (!timer->isLoop) timer->isEnd = true;
    }
    std::erase_if(timeLites_, [](const std::shared_ptr<Timer>& timer) { return timer->gone(); });
}
