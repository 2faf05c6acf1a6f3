#pragma once

#include "src/data/activity/PayLadders.h"

// The recharge rewards. The login tells nothing of them, so their badges stay dark until the
// player has opened the activity. Each ladder stands in the order of its ids.
struct ActivePayModeData : PayLadders {
    std::int64_t curActivePayId = 100101;  // the "activeId" of a claim

    void parstServer(const Value& reply);

    bool getActivePayTabRed(Tab tab) const;
    bool isAnyTabRed() const;

    static void join();
};

extern ActivePayModeData activePayModeData;
