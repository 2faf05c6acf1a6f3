#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "engine/data/Value.h"

// The fates that the player has activated, and the heroes in the assist slots.
struct RoleFateModeData {
    std::vector<std::int64_t> fataList;
    std::map<int, std::int64_t> fataAssiset;  // hero by slot 1 to 12; empty slots are left out

    static void join();
    void parstServer(const Value& reply);
    void refreshFata(const Value& block);
    bool isFateById(std::int64_t fate) const;
};

extern RoleFateModeData roleFateModeData;
