#pragma once

#include <cstdint>

#include "src/data/ReplyFields.h"
#include "src/data/RewardState.h"

// The growth fund: bought once, it pays diamonds back at certain levels.
struct ActiveFundModeData {
    // The fund was bought or has paid. Nothing here listens to it.
    static constexpr char fundEvent[] = "activeFundEvent";

    bool isFunded = false;
    IdSet fundAwardList;  // the steps that were claimed

    void parstServer(const Value& reply);

    // Whether a step, a row of the table "activeFund", is claimed (1), open (0) or out of reach (-1).
    int isGet(std::int64_t step) const;
    // Whether every step is claimed.
    bool getAllFund() const;
    // What a step's row shows: nothing can be claimed before the fund is bought.
    RewardState stateOf(std::int64_t step) const;

    // The VIP level from which the fund is sold, its price, and what all its steps pay, in diamonds.
    static int neededVip();
    static std::int64_t price();
    static std::int64_t total();
    bool canBuy() const;

    static void join();
};

extern ActiveFundModeData activeFundModeData;
