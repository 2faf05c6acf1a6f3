#pragma once

#include "engine/data/Value.h"

namespace server {

class Player;

// The state of the player's tasks, as "roleInfo" carries it and every reply to a command
// that can advance a task.
Value taskBlock(Player& player);

// Whether the player has come as far as a task asks, for the kinds of the main tasks.
bool hasReached(Player& player, const Value& task);

}  // namespace server
