#pragma once

#include "engine/data/Value.h"

namespace server {

class Player;

// The state of the player's tasks, as "roleInfo" carries it and every reply to a command
// that can advance a task.
Value taskBlock(Player& player);

}  // namespace server
