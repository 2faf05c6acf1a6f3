/*
 * Declares tour stops for the warfare screen, going back to a beaten stage and its sweeps, then
 * opening it again for a player of level 56.
 */
#include "server/Player.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Text.h"
#include "tests/tour/Tour.h"

namespace {

const Step warfare = feature(ClintEnum::moudleWarFare);

const Tour stops({
    {"next", {warfare}},
    {"beaten", {onward, "previous"}},
    {"sweep", {onward, Text::sweep, popUpsClosed()}},
    {"sweep-ten", {onward, Text::sweepTenTimes, popUpsClosed(), after(4)}},
    {"locked", {given([](server::Player& player) { player.level = 56; }), warfare}},
});

}  // namespace
