#pragma once

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/modes/FeaturedReport.h"

// The reports of battles worth watching. Either reply may bring either list.
struct ReportModeData {
    Array<FeaturedReport> reportList;
    Array<FeaturedReport> kingReportList;
    int reportCount = 0;  // how often the list was shown without fetching it

    void parstServer(const Value& reply);

    static void join();
};

extern ReportModeData reportModeData;
