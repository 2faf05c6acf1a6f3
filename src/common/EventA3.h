#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"
#include "src/common/Handler.h"

// Something that happened, by name, with whatever its sender attaches.
struct EventA3 {
    EventA3(std::string_view name, Value attached = {}) : type(name), data(std::move(attached)) {}

    // The running dispatch calls no further handler. Nothing here uses it.
    void stopPropagation() { isStopPropagation = true; }

    std::string type;
    Value data;
    bool isStopPropagation = false;
};

// What listens to an event; it may take the event or nothing.
using EventHandler = Handler<EventA3&>;

// Tells listeners by name what happened, at once and in the order in which they were added.
// Listeners may be added and removed and further events sent at any moment, from inside a
// handler too: what is added waits for the next dispatch, what is removed is not called any
// more. Models keep the names of their events as constants.
//
//     dataEvent.addEventListener(ItemModeData::itemEvent, [] { bagPage.redraw(); });
//     dataEvent.dispatchEventSync({ItemModeData::itemEvent, true});
//
// Screens use `listen` and `announce` (src/display/NodeCalls.h).
class EventDispatcherA3 {
public:
    // A handler added twice is called twice. With an owner it ends with that node.
    void addEventListener(std::string_view name, EventHandler handler, Owner owner = {});
    // Removes every entry that is this very handler or a copy of it.
    void removeEventListener(std::string_view name, const EventHandler& handler);

    void dispatchEventSync(EventA3 event);
    // Runs a change that nobody should see half done. What it sends goes out when it is over, in
    // order, and equal events only once.
    void together(const std::function<void()>& change);

    // How many listeners are kept, for tests that look for leaks.
    std::size_t count() const;

private:
    struct Listener {
        EventHandler handler;
        Owner owner;
        bool needRemove = false;

        bool gone() const { return needRemove || owner.ended() || handler.ended(); }
    };
    static bool isGone(const Listener& listener) { return listener.gone(); }
    void tidy(std::string_view name);

    std::map<std::string, std::vector<Listener>, std::less<>> eventMap_;
    // The names in whose lists a listener ended during the running dispatches.
    std::vector<std::string> needCheckRemoveTypes_;
    int lockDisp_ = 0;  // how many dispatches are running, one inside the other
    std::optional<std::vector<EventA3>> heldBack_;
};

// The client's one event bus.
extern EventDispatcherA3 dataEvent;
