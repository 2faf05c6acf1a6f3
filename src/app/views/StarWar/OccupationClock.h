#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"

struct PlanetOccupation;

// The time that an occupation has left, with a lock beside it for as long as nobody may attack. Its
// position is its middle.
class OccupationClock : public Node {
public:
    // The call runs when the time is up.
    OccupationClock(const PlanetOccupation& occupation, float fontSize, Handler<> over = {});
};
