/*
 * Visits the seals of the team: raising, changing, drawing and selling them. Most stops open the
 * view directly through the shared step seals.
 */
#include "server/Player.h"
#include "src/enum/text/BloodText.h"
#include "tests/tour/Tour.h"

class BloodView;

namespace {

const Step seals = view<BloodView>(1);
const Target topSeal = pictureWith("blood_100");

// Lowers the first hero of the team to level 32 and must run before the view opens, as in the stop
// locked.
const Step youngHero = given([](server::Player& player) { player.hero(player.team[0]).level = 32; });

const Tour stops({
    {"board", {"btn_mainZhenrong", Text::seals}},
    {"seal", {onward, topSeal}},
    {"level-up", {onward, "btn_slightGreen"}},
    {"levelled", {onward, Text::confirm}},
    {"locked", {youngHero, seals}},
    {"choice", {seals, topSeal, Text::changeHero}},
    {"summon", {seals, "btn_commonBloodAward"}},
    {"one-drawn", {onward, "btn_normalGreen"}},
    {"ten-drawn", {seals, "btn_commonBloodAward", Target("btn_normalGreen").nth(2), popUpsClosed()}},
    {"bag", {seals, "btn_commonBloodBag"}},
    {"ticked", {onward, "btn_smallBlue"}},
    {"sold", {onward, Text::sell}},
});

}  // namespace
