#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Value.h"
#include "src/data/modes/ListedPlayer.h"

// A player's hold on a planet. The times are the server's epoch numbers.
struct PlanetOccupation : ListedPlayer {
    explicit PlanetOccupation(const Value& row);

    std::int64_t star_id;  // row of the table "starWarPillage"
    int universe;          // told for the player's own occupation only
    std::string color;     // of the name, for StarWarModeData::getNameColor
    std::int64_t start_time;
    std::int64_t end_time;
    std::int64_t safe_time;  // it cannot be attacked before
};
