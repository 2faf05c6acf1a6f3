/*
 * Runs the registered functions from one repeating call. The registry, the count of clocks and
 * that call are shared by the whole program: the first clock starts the beat and the last one
 * stops it. The registry outlives them, so functions left in it run again under the next clock.
 */
#include "src/earlier/services/Clock.h"

#include <map>

#include "src/common/TimeLiteA3.h"
#include "src/earlier/start/Tables.h"

namespace earlier {

namespace {

std::map<std::string, std::function<void()>> registry;
int clocks = 0;
TimeLiteA3 beat;

void tick() {
    // The functions may add and remove others.
    for (const auto& [key, unused] : std::map(registry)) {
        // A function removed earlier in this beat is still in the copy but no longer here.
        auto current = registry.find(key);
        if (current == registry.end()) continue;
        try {
            // Copied, so that a function that removes itself is not destroyed while it runs.
            std::function<void()> running = current->second;
            running();
        } catch (...) {
            log("计时器中方法:" + key + "捕获到异常,从计时器删除");
            registry.erase(key);
        }
    }
}

}  // namespace

Clock::Clock() {
    if (clocks++ == 0) beat = TimeLiteA3::loopCall(1, [] { tick(); });
}

Clock::~Clock() {
    if (--clocks == 0) beat.kill();
}

void Clock::addTimeFunc(const Value& key, std::function<void()> function) {
    if (getKeyIsExist(key)) log("当前定时器" + textForm(key) + "已更新");
    registry[textForm(key)] = std::move(function);
}

void Clock::removeTimeFunc(const Value& key) {
    registry.erase(textForm(key));
}

bool Clock::getKeyIsExist(const Value& key) const {
    return registry.contains(textForm(key));
}

}  // namespace earlier
