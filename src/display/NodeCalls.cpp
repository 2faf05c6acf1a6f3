/*
 * Puts the node-bound calls of screens on top of the server, the display, the timers and the event
 * hub. For commands and questions the handler is wrapped with makeA3Handler here; timers and
 * listeners take the node as an argument of their own.
 */
#include "src/display/NodeCalls.h"

#include "src/display/Display.h"
#include "src/managers/SvrManager.h"

void request(const Node* node, std::string_view command, Record fields, ReplyHandler done,
             EndedHandler ended) {
    SvrManager::getInstance().s_httpRequest(command, makeA3Handler(node, std::move(done)), std::move(fields),
                                            makeA3Handler(node, std::move(ended)));
}

void ask(const Node* node, const std::string& question, Handler<> confirmed, const std::string& title,
         float fontSize) {
    display.confirmView(question, makeA3Handler(node, std::move(confirmed)), title, fontSize);
}

TimeLiteA3 after(const Node* node, double seconds, Handler<> call) {
    return TimeLiteA3::delayCall(seconds, std::move(call), node);
}

TimeLiteA3 every(const Node* node, double seconds, Handler<> call) {
    return TimeLiteA3::loopCall(seconds, std::move(call), node);
}

void listen(const Node* node, std::string_view event, const EventHandler& call) {
    dataEvent.addEventListener(event, call, node);
}

// Registers the call once for each event, so a reply that raises two of them runs it twice.
void listen(const Node* node, std::initializer_list<std::string_view> events, const EventHandler& call) {
    for (std::string_view event : events) listen(node, event, call);
}

void announce(std::string_view event, Value data) {
    dataEvent.dispatchEventSync({event, std::move(data)});
}
