#pragma once

#include "engine/data/Value.h"

// The lucky cat, an activity that runs for some days at a time.
struct ActiveCatModeData {
    Value activeConfig;  // the activities on offer, by id: { active, startTime, endTime }

    void parstServer(const Value& reply);
    // The id of the lucky cat that runs at the moment; its first one when none does.
    int activeId() const;

    static void join();
};

extern ActiveCatModeData activeCatModeData;
