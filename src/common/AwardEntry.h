#pragma once

#include <cstdint>
#include <optional>

#include "src/common/Array.h"

// One thing that the player has gained, as the award pop-up shows it.
struct AwardEntry {
    int type = 0;         // ClintEnum::item, card, equip or zhouyin
    std::int64_t id = 0;  // the row of its table
    std::int64_t num = 0;
    // The evolution step that a hero's icon shows; only previews set it.
    std::optional<int> addValue;

    bool operator==(const AwardEntry&) const = default;
};

using AwardList = Array<AwardEntry>;

// Adds what an item's count has risen by, and nothing when it has not.
void addGain(AwardList& gains, std::int64_t item, std::int64_t held, std::int64_t now);
