/*
 * Declares tour stops for the battle reports and for one replay with its result.
 */
#include "src/enum/ClintEnum.h"
#include "src/enum/text/ReportText.h"
#include "tests/tour/Tour.h"

static const Tour stops({
    {"featured", {feature(ClintEnum::moudleReport)}},
    {"kings", {onward, Text::kings}},
    {"replay", {onward, Text::replay, battleResult()}},
});
