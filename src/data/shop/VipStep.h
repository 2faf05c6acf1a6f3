#pragma once

#include <cstdint>
#include <optional>

// The way from what the player has paid to the next VIP level.
struct VipStep {
    // None at the highest level.
    static std::optional<VipStep> next();

    int level = 0;
    std::int64_t missing = 0;  // diamonds
    double share = 0;          // of the level's whole total, not of the step from the level before

    bool operator==(const VipStep&) const = default;
};
