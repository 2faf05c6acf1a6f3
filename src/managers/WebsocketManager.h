#pragma once

#include <string>

#include "engine/data/Value.h"
#include "src/common/Handler.h"

// The connection that carries the chat. Sending opens it, and what was sent meanwhile goes out as
// soon as it is open. While it is open a sign of life goes out every few seconds; after an error it
// stays shut until somebody sends again, unless a message was refused, which may be anybody's.
//
// A connection serves one player. Once another has signed in, nothing more is taken from it, and a
// new one takes its place.
namespace WebsocketManager {

// Takes every message that arrives.
extern Handler<const Value&> onMessage;
// Lets the chat's data model send and receive through this connection.
void serveChat();

// Sends one JSON text; false when it has to wait for a connection. `ended` runs once, with true when
// the text went out, and with false when no connection came about, which the player is told.
bool send(const std::string& text, Handler<bool> ended = {});
bool isconn();
// Opens the connection unless it is open or about to be.
void onconn();

}  // namespace WebsocketManager
