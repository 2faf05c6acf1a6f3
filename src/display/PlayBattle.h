#pragma once

#include "engine/data/Value.h"

// Switches to the battle that a reply reports. It serves as the handler of a fight's request:
//
//     request(this, "fight", fields, playBattle);
void playBattle(const Value& reply);
