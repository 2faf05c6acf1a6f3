#pragma once

#include "src/data/activity/PayLadders.h"

// The recharge rewards of a server's first days. They have no badges, and their ladders stand
// in the order that the server gives.
struct ActivePayOpenServerModeData : PayLadders {
    void parstServer(const Value& reply);

    // The fields of "getCsvActivePayOpenServer", which is asked before a later tab is shown.
    static Record getParam(Tab tab);

    static void join();
};

extern ActivePayOpenServerModeData activePayOpenServerModeData;
