#pragma once

#include <algorithm>
#include <cstdint>

// What the player has achieved on one stage of the campaign. A stage that was never won has no
// record.
struct DOFBObject {
    std::int64_t fbid = 0;  // row of the table "pveStage"
    int star = 0;           // 0 to 3
    int hardDayNum = 0;     // today's fights, on elite stages

    // The server tells today's fights apart from the stars.
    void updateFBData(std::int64_t stage, int stars) {
        fbid = stage;
        star = std::clamp(stars, 0, 3);
    }
};
