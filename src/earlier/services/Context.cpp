/*
 * Keeps listeners in a map under rising numbers, so an event reaches them in the order they were
 * added. The number, written as text, is the handle that removes a listener.
 */
#include "src/earlier/services/Context.h"

#include <cctype>
#include <stdexcept>

namespace earlier {

namespace {

std::string capitals(std::string_view name) {
    std::string result(name);
    for (char& c : result) c = static_cast<char>(std::toupper(static_cast<unsigned char>(c)));
    return result;
}

}  // namespace

std::string Context::addEvt(std::string_view name, Listener listener, Owner owner) {
    if (name.empty()) throw std::invalid_argument("addEvt: an event needs a name");
    // Entries of ended owners are swept out only here; until then dispatchEvt() passes over them.
    std::erase_if(listeners_, [](const auto& each) { return each.second.owner.ended(); });
    listeners_[++added_] = {capitals(name), std::move(listener), std::move(owner)};
    return std::to_string(added_);
}

void Context::removeEvt(std::string_view handle) {
    // An empty or unknown handle matches no number and removes nothing.
    std::erase_if(listeners_, [handle](const auto& each) { return std::to_string(each.first) == handle; });
}

void Context::dispatchEvt(Event event) {
    const std::string name = event.name = capitals(event.name);
    event.target = this;
    event.stopped = false;
    // With 5 as the last number, a listener added as 6 during this event is beyond the end.
    const int last = added_;
    // Each is looked for anew, since a listener may remove others, or itself.
    for (int handle = 0; !event.stopped;) {
        auto next = listeners_.upper_bound(handle);
        if (next == listeners_.end() || next->first > last) return;
        handle = next->first;
        if (next->second.name != name || next->second.owner.ended()) continue;
        // Copied, since the listener may erase its own entry while it runs.
        Listener running = next->second.listener;
        running(event);
    }
}

Context& customEvents() {
    static Context bus;
    return bus;
}

}  // namespace earlier
