#pragma once

#include <cstdint>

#include "engine/data/Value.h"
#include "src/data/RewardState.h"

// A chest of the lucky wheel or of bingo, which opens at a number of draws or lines.
struct ActivityChest {
    std::int64_t id = 0;
    int need = 0;
    RewardState state = RewardState::Locked;
    Value row;  // its reward columns and "icon"
};
