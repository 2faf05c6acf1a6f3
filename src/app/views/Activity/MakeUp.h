#pragma once

#include <cstdint>

#include "engine/render/Geometry.h"
#include "src/common/Handler.h"

class Node;

// The button by which a missed reward is claimed for diamonds, with the price above it. It asks before
// it makes the call. The server decides whether the diamonds are enough.
void addMakeUp(Node* parent, Vec2 place, std::int64_t price, Handler<> claim);
