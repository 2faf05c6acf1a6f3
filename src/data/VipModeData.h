#pragma once

#include <optional>

#include "engine/data/Value.h"

// What the player has paid.
struct VipModeData {
    int vipLv = 0;
    double totalPay = 0;
    // The gift for the first payment: 0 nothing paid yet, 1 waiting to be claimed, 2 claimed.
    // None before the server has said it.
    std::optional<int> firstPayData;

    void takeLevel(const Value& level);
    void takeFirstPay(const Value& state);

    static void join();
};

extern VipModeData vipModeData;
