#pragma once

#include <string>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// One attack on the player in the arena, the cross-server arena or the planet plunder.
struct DefenceReportRow {
    // The reports of a reply, in its order. A single one may come without a list around it.
    static Array<DefenceReportRow> listOf(const Value& reply);

    Value id;  // goes back as it came, to ask for the replay
    std::string attack_name;
    std::string defense_name;
    bool is_success = false;
    std::string modify_time;
};
