#pragma once

#include <cstdint>

#include "src/managers/Outcome.h"

class Node;
class PriceLine;

// What the warfare's screen and its sweep pop-up do alike.

// Shows what so many fights or sweeps are paid with: free tries, tickets or diamonds.
void showWarfareCost(PriceLine* line, int times);
// Sweeps a stage. The model takes the reply also when the sender has gone; `done` gets the record
// that the pop-up lists.
void sweepWarfare(Node* sender, std::int64_t stage, int times, ReplyHandler done);
