#include "src/common/EventA3.h"

#include <algorithm>
#include <utility>

#include "engine/data/Guard.h"

EventDispatcherA3 dataEvent;

void EventDispatcherA3::addEventListener(std::string_view name, EventHandler handler, Owner owner) {
    // An event that nobody ever sends would keep the listeners of all screens that are gone.
    tidy(name);
    auto place = eventMap_.find(name);
    if (place == eventMap_.end()) place = eventMap_.emplace(name, std::vector<Listener>()).first;
    std::vector<Listener>& list = place->second;
    // Before the list takes more room, those go whose owners ended without a word.
    if (list.size() == list.capacity() && lockDisp_ == 0) std::erase_if(list, isGone);
    list.push_back({std::move(handler), std::move(owner)});
}

void EventDispatcherA3::removeEventListener(std::string_view name, const EventHandler& handler) {
    auto place = eventMap_.find(name);
    if (place == eventMap_.end()) return;
    for (Listener& listener : place->second) {
        if (listener.handler == handler) listener.needRemove = true;
    }
    tidy(name);
}

std::size_t EventDispatcherA3::count() const {
    std::size_t kept = 0;
    for (const auto& [name, list] : eventMap_) kept += list.size();
    return kept;
}

// Drops the listeners that are gone. While a dispatch walks the lists it only notes the name.
void EventDispatcherA3::tidy(std::string_view name) {
    if (lockDisp_ > 0) {
        needCheckRemoveTypes_.emplace_back(name);
        return;
    }
    auto place = eventMap_.find(name);
    if (place == eventMap_.end()) return;
    std::erase_if(place->second, isGone);
    if (place->second.empty()) eventMap_.erase(place);
}

void EventDispatcherA3::together(const std::function<void()>& change) {
    if (heldBack_) return change();
    heldBack_.emplace();
    guarded("A change", change);
    const std::vector<EventA3> events = std::move(*heldBack_);
    heldBack_.reset();
    for (const EventA3& event : events) dispatchEventSync(event);
}

void EventDispatcherA3::dispatchEventSync(EventA3 event) {
    if (heldBack_) {
        const auto isEqual = [&](const EventA3& other) {
            return other.type == event.type && other.data == event.data;
        };
        if (std::ranges::none_of(*heldBack_, isEqual)) heldBack_->push_back(std::move(event));
        return;
    }
    auto place = eventMap_.find(event.type);
    if (place == eventMap_.end()) return;
    ++lockDisp_;
    // Handlers may add listeners meanwhile: those lie behind the noted length, and move the
    // list, so each entry is looked up afresh.
    const std::vector<Listener>& list = place->second;
    std::size_t length = list.size();
    bool anyGone = false;
    for (std::size_t i = 0; i < length && !event.isStopPropagation; ++i) {
        if (list[i].gone()) {
            anyGone = true;
        } else {
            EventHandler handler = list[i].handler;
            handler(event);
        }
    }
    if (anyGone) needCheckRemoveTypes_.push_back(event.type);
    if (--lockDisp_ > 0) return;
    for (const std::string& name : std::exchange(needCheckRemoveTypes_, {})) tidy(name);
}
