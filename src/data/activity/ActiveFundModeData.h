#pragma once

#include <cstdint>
#include <set>

#include "engine/data/Value.h"

// The growth fund: bought once, it pays diamonds back at certain levels.
struct ActiveFundModeData {
    // The fund was bought or has paid.
    static constexpr char fundEvent[] = "activeFundEvent";

    bool isFunded = false;
    std::set<std::int64_t> fundAwardList;  // the steps that were claimed

    void parstServer(const Value& reply);

    // Whether a step, a row of the table "activeFund", is claimed (1), open (0) or out of reach (-1).
    int isGet(std::int64_t step) const;
    // Whether every step is claimed.
    bool getAllFund() const;

    static void join();
};

extern ActiveFundModeData activeFundModeData;
