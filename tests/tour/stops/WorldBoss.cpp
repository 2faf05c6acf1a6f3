/*
 * Declares tour stops for both world bosses, before and after an inspired attack, and for the boss
 * of the next day.
 */
#include "src/enum/ClintEnum.h"
#include "tests/tour/Tour.h"

namespace {

const Tour stops({
    {"boss", {feature(ClintEnum::moudleWorldBoss)}},
    {"inspired", {onward, "inspiredAttack"}},
    {"whale", {nextDay(), feature(ClintEnum::moudleWorldBoss)}},
    {"cross", {feature(ClintEnum::moudleWorldBossCross)}},
    {"cross-inspired", {onward, "inspiredAttack"}},
});

}  // namespace
