#pragma once

#include <cstdint>

#include "engine/scene/Node.h"
#include "src/managers/Outcome.h"

class PriceLine;

// What the warfare's screen and its sweep pop-up do alike.

// Shows what so many fights or sweeps are paid with: free tries, tickets or diamonds. The line has
// its middle at its place, and with a width is kept to that.
PriceLine* addWarfareCost(Node* parent, int times, Vec2 place, float width = 0);
// Sweeps a stage. The model takes the reply also when the sender has gone; `done` gets the record
// that the pop-up lists.
void sweepWarfare(Node* sender, std::int64_t stage, int times, ReplyHandler done);
