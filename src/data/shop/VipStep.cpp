/*
 * Works out how far the player's total payment is from the next row of the vip table.
 */
#include "src/data/shop/VipStep.h"

#include <algorithm>

#include "src/common/Lookup.h"
#include "src/data/VipModeData.h"

std::optional<VipStep> VipStep::next() {
    Value row = tableRow("vip", std::int64_t{vipModeData.vipLv} + 1);
    if (row.isAbsent()) return std::nullopt;
    // At least 1, because the share divides by it.
    double total = std::max(row["totleRecharge"].number(), 1.0);
    // With 300 paid of 1000, 700 are missing and the share is 0.3.
    double paid = std::clamp(vipModeData.totalPay, 0.0, total);
    return VipStep{toInt(row["id"]), static_cast<std::int64_t>(total - paid), paid / total};
}
