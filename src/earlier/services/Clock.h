#pragma once

#include <functional>

#include "engine/data/Value.h"

namespace earlier {

// Calls functions once a second, and drops those that fail. All clocks share their functions and
// one beat, which goes on for as long as any of them lives. Keys are compared as texts.
class Clock {
public:
    Clock();
    ~Clock();
    Clock(const Clock&) = delete;
    Clock& operator=(const Clock&) = delete;

    // Takes the place of the function that had this key.
    void addTimeFunc(const Value& key, std::function<void()> function);
    void removeTimeFunc(const Value& key);
    bool getKeyIsExist(const Value& key) const;
};

}  // namespace earlier
