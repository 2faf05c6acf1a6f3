#pragma once

#include <array>
#include <cstdint>

#include "engine/data/Value.h"
#include "src/enum/Team.h"

// What is worn at one position of the team.
struct DOEquipButtleAryObj {
    // The piece at each of the places 1 to 8, 0 for none. Entry 0 stays empty, so that the
    // places read as they are numbered.
    std::array<std::int64_t, Team::equipSlots + 1> pos{};

    // Takes over a map from place to piece, or the list of all eight, also as JSON text.
    // Places that it does not name keep their piece.
    void updataPos(const Value& worn);

    bool operator==(const DOEquipButtleAryObj&) const = default;
};
