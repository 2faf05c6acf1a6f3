#include "engine/data/Scheduler.h"

#include <algorithm>
#include <utility>

#include "engine/data/Guard.h"

Scheduler frameScheduler;

namespace {
double scaleOfTime = 1;
}

void setTimeScale(double scale) {
    scaleOfTime = std::max(0.0, scale);
}

double timeScale() {
    return scaleOfTime;
}

Scheduler::Id Scheduler::add(std::function<void(double)> call) {
    entries_.push_back({next_, std::move(call)});
    return next_++;
}

void Scheduler::remove(Id id) {
    // Only emptied here: the entry may be the one that is running.
    for (Entry& entry : entries_) {
        if (entry.id == id) entry.id = 0;
    }
}

void Scheduler::step(double seconds) {
    std::size_t count = entries_.size();
    for (std::size_t i = 0; i < count; ++i) {
        if (entries_[i].id == 0) continue;
        // A copy, since a call may add entries and move the list.
        std::function<void(double)> call = entries_[i].call;
        guarded("a frame call", [&] { call(seconds); });
    }
    std::erase_if(entries_, [](const Entry& entry) { return entry.id == 0; });
}
