#pragma once

#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/enum/ClintEnum.h"

// How many of an item screens show as owned. The bag knows nothing of energy, although that
// has an item and pop-ups like everything else.
inline std::int64_t heldCount(std::int64_t item) {
    return item == ClintEnum::energy ? roleInfoModeData.energy : itemModeData.getItemNumberById(item);
}
