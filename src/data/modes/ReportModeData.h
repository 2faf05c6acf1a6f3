#pragma once

#include "engine/data/Value.h"

// The reports of battles worth watching.
struct ReportModeData {
    Value reportList;
    int reportCount = 0;  // how often the list was shown without fetching it

    void parstServer(const Value& reply);

    static void join();
};

extern ReportModeData reportModeData;
