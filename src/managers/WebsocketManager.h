#pragma once

#include <string>

#include "engine/data/Value.h"
#include "src/common/Handler.h"

// The connection that carries the chat. Sending opens it: the first message finds it shut, is
// lost, and the player is asked for patience. While it is open a sign of life goes out every
// few seconds; after an error it stays shut until somebody sends again.
//
// A connection serves one player. Once another has signed in, nothing more is taken from it, and a
// new one takes its place.
namespace WebsocketManager {

// Takes every message that arrives.
extern Handler<const Value&> onMessage;
// Lets the chat's data model send and receive through this connection.
void serveChat();

// Sends one JSON text; false when it is lost.
bool send(const std::string& text);
bool isconn();
// Opens the connection unless it is open.
void onconn();

}  // namespace WebsocketManager
