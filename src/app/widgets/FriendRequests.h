#pragma once

#include "engine/data/Value.h"
#include "src/common/Handler.h"

class Node;

// Asks who the player's friends are, which no other reply tells, and has the friends' screen ask again.
void renewFriends();

// Invites a player to become a friend. Some accept at once.
void inviteFriend(const Node* asker, const Value& playerName, Handler<> invited);
