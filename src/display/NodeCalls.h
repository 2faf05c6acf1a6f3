#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "src/common/EventA3.h"
#include "src/common/TimeLiteA3.h"
#include "src/managers/Outcome.h"

class Node;

// Everything by which a screen is called back later. Each form names its node first, and the
// call is dropped once that node has left, so a plain [this] is safe in all of them. They work
// in constructors too.
//
//     listen(this, {RoleInfoModeData::goldEvent, ItemModeData::itemEvent}, [this] { redraw(); });
//     every(this, 1, [this] { showCountdown(); });
//     ask(this, question, [this] {
//         request(this, "buyFightTimes", {}, [this](const Value& reply) { showFights(reply); });
//     });
//
// What must happen even when the node is gone belongs in a model. The rare call that outlives
// its screen names nullptr as its node, and then must capture no node.

// Sends a command. `done` runs when the server has carried it out and the models have taken the
// reply over; a refusal shows its own tip. `ended` runs last, whatever became of the command:
// the place to open a lock again, or to tell a failure by its outcome.
void request(const Node* node, std::string_view command, Record fields = {}, ReplyHandler done = {},
             EndedHandler ended = {});

// Asks the player before something that cannot be undone.
void ask(const Node* node, const std::string& question, Handler<> confirmed, const std::string& title = {},
         float fontSize = 25);

// Calls once after so many seconds, or again and again. Keep the result only to kill() it early.
TimeLiteA3 after(const Node* node, double seconds, Handler<> call);
TimeLiteA3 every(const Node* node, double seconds, Handler<> call);

// Hears an event of the models, or any of several. The call may take the EventA3& or nothing.
void listen(const Node* node, std::string_view event, const EventHandler& call);
void listen(const Node* node, std::initializer_list<std::string_view> events, const EventHandler& call);
// Tells all who listen, at once.
void announce(std::string_view event, Value data = true);
