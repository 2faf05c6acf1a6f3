#pragma once

#include "engine/data/Value.h"

// What the models of the features hold of the player, as far as a login tells it. Lists that a
// screen fetches whenever it opens are no part of it.
Record featureHoldings();
