/*
 * Declares tour stops for the planets and their reports. The stops for planet2 follow one another
 * from free to occupied to left, each needing the state that the one before has made, so their
 * order must stay.
 */
#include "src/enum/ClintEnum.h"
#include "src/enum/text/StarWarText.h"
#include "tests/tour/Tour.h"

namespace {

const Step enter = feature(ClintEnum::moudleStarWar);

const Tour stops({
    {"planets", {enter}},
    {"free", {onward, "planet2"}},
    {"settled", {onward, Text::occupy}},
    {"own", {onward, "planet2"}},
    {"left", {onward, Text::leavePlanet}},
    {"protected", {enter, "planet1"}},
    {"open", {enter, "planet3"}},
    {"raided", {onward, Text::raid, battleResult()}},
    {"second-sector", {enter, "next"}},
    {"reports", {enter, "btn_commonReport"}},
    {"settlers", {enter, "btn_commonRank"}},
    {"raiders", {onward, Text::raid}},
    {"avengers", {onward, Text::strikeBack}},
    {"defenders", {onward, Text::occupy}},
});

}  // namespace
