/*
 * Visits the arena ladder and its cross-server counterpart, with their reports, a replay and a
 * fight. The stops far-down and cross-admired first move the player down both ladders.
 */
#include "server/Modes.h"
#include "server/Player.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/text/ArenaText.h"
#include "tests/tour/Tour.h"

namespace {

using namespace ClintEnum;

// Too far down to fight the best ten.
void fallFar(server::Player& player) {
    // Ranks count from 1 and rungs from 0, so the player trades places with rung 44 and becomes
    // number 45. The stop climbed then fights number 42.
    for (int mode : {jingjichang, arenaCross}) {
        server::Ladder& ladder = server::Ladder::of(player, mode);
        std::swap(ladder.rungs.at(ladder.rankOf(player) - 1), ladder.rungs.at(44));
        server::modeToday(player, mode).count = 3;
    }
}

const Tour stops({
    {"ladder", {feature(moudleArena)}},
    {"bought", {onward, "public_jiawuping"}},
    {"reports", {onward, "btn_commonReport"}},
    {"replay", {onward, Text::replay, battleResult()}},
    {"far-down", {given(fallFar), feature(moudleArena)}},
    {"climbed", {onward, Target(Text::fight).beside("42"), battleResult()}},
    {"cross-ladder", {feature(moudleArenaCross)}},
    {"cross-reports", {onward, "btn_commonReport"}},
    {"cross-admired", {given(fallFar), feature(moudleArenaCross), Text::admire, popUpsClosed()}},
});

}  // namespace
