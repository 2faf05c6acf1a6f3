#pragma once

#include <cstddef>
#include <functional>
#include <vector>

// What the frame loop calls in every frame, with the frame time after the global time
// scale. The client's timers are one such entry.
class Scheduler {
public:
    using Id = std::size_t;

    Id add(std::function<void(double seconds)> call);
    void remove(Id id);
    // Calls every entry once. Entries added meanwhile wait for the next frame.
    void step(double seconds);

private:
    struct Entry {
        Id id;
        std::function<void(double)> call;
    };
    std::vector<Entry> entries_;
    Id next_ = 1;
};

// The scheduler of the running program.
extern Scheduler frameScheduler;

// The factor on the frame time of timers, actions and animations (a battle's speed
// steps); sound, sockets and real clocks do not follow it.
void setTimeScale(double scale);
double timeScale();
