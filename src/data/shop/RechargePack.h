#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

// A row of the table "recharge" as this build's channel offers it to this player.
struct RechargePack {
    struct MonthCard {
        std::int64_t days = 0;
        std::int64_t daily = 0;  // diamonds
    };

    // From the id 1 up to the first that has no row.
    static std::vector<RechargePack> all();

    int id = 0;
    std::string icon;
    std::int64_t diamonds = 0;
    std::string price;  // with the sign of its currency
    std::optional<MonthCard> monthCard;
    std::string bonusLine;  // about the first purchase; empty when there is nothing to say
};
