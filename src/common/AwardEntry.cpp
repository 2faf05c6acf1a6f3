/*
 * Records gains for display.
 */
#include "src/common/AwardEntry.h"

#include <limits>

#include "src/enum/ClintEnum.h"

void addGain(AwardList& gains, std::int64_t item, std::int64_t held, std::int64_t now) {
    if (now <= held) return;
    std::int64_t increase = 0;
    // A difference too large for 64 bits is held at the maximum instead of overflowing.
    if (__builtin_sub_overflow(now, held, &increase)) increase = std::numeric_limits<std::int64_t>::max();
    gains.push({ClintEnum::item, item, increase, {}});
}
