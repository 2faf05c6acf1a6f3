#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/Owner.h"

namespace earlier {

// The event bus of the older screens. Names are compared without regard to case, and an
// exception in a listener reaches whoever raised the event.
//
//     handle_ = g_gameContext->addEvt("l_TeamLayer_update", this, &TeamPanel::refresh);
//     g_gameContext->dispatchEvt({"l_TeamLayer_update", Record{{"index", 6}}});
class Context {
public:
    struct Event {
        std::string name;  // listeners read it in capitals
        Value data;
        Node* sender = nullptr;
        Context* target = nullptr;
        bool stopped = false;

        // No further listener hears of it.
        void stop() { stopped = true; }
    };
    using Listener = std::function<void(Event&)>;

    // Gives the handle to remove the listener by. It also ends with its owner. An empty name is
    // an exception.
    std::string addEvt(std::string_view name, Listener listener, Owner owner = {});
    // Calls a method; an object that is a node is the owner.
    template <class Object, class Method>
    requires std::is_member_function_pointer_v<Method> std::string addEvt(std::string_view name,
                                                                          Object* object, Method method) {
        Owner owner;
        if constexpr (std::is_base_of_v<Node, Object>) owner = object;
        return addEvt(
            name, [object, method](Event& event) { (object->*method)(event); }, owner);
    }
    void removeEvt(std::string_view handle);
    // Listeners that are added meanwhile wait for the next event.
    void dispatchEvt(Event event);

private:
    struct Entry {
        std::string name;
        Listener listener;
        Owner owner;
    };

    std::map<int, Entry> listeners_;  // by handle
    int added_ = 0;
};

inline Context* g_gameContext = nullptr;

// The bus on which widgets post their clicks and slides for the sound manager.
Context& customEvents();

}  // namespace earlier
