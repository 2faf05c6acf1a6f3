/*
 * Lists the stops for daily and main tasks, sign-in, the carnival, recharge and spending events,
 * games of luck and rankings. Each stop is a name with the steps that lead to its screen. Most
 * open a feature directly by its number, and those that begin with onward continue from the stop
 * before, so their order matters.
 */
#include "server/Player.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/text/ActivePayText.h"
#include "src/enum/text/SevenDayLoginText.h"
#include "src/enum/text/TaskText.h"
#include "tests/tour/Tour.h"

// Declared outside the namespace below, as inside it the name would mean a different class. The
// declaration is enough for pushView.
class SevenDaysView;

namespace {

using namespace ClintEnum;

// Asks for the task information before it pushes the view, which has no button pressed for it
// here.
const Step carnival = [](ClientHarness& game) {
    game.ask("getTaskInfoSeven");
    display.pushView<SevenDaysView>();
};

// Moving a stop or putting one between a pair breaks those that start with onward: signed needs
// the sign-in screen that sign-in-vip leaves. The stops wheel-spun and bingo-chest open their
// feature anew instead, so they don't depend on the stop above. Where a claim brings up rewards,
// popUpsClosed clears them so that the view itself is seen.
const Tour stops({
    {"daily-tasks", {"but_mainTask"}},
    {"main-tasks", {onward, Text::mainTasks}},
    {"task-claimed", {onward, Text::claim, popUpsClosed()}},
    {"sign-in", {"active_sign"}},
    {"sign-in-vip", {onward, "vip"}},
    {"signed", {onward, Text::claim, popUpsClosed()}},

    {"carnival", {carnival}},
    {"carnival-tasks", {onward, "active_CarnivalBall2", Target("btn_tabDark").nth(2)}},
    {"carnival-goods", {onward, Target("btn_tabDark").nth(3)}},
    {"carnival-chest", {carnival, "active_CarnivalBrisk"}},
    {"seven-logins", {feature(moudleSevenDayLogin)}},
    {"seven-recharges", {onward, Text::rechargeTab}},

    {"recharge-total", {feature(moudleActivePay)}},
    {"recharge-single", {onward, Text::singleTab}},
    {"recharge-by-day", {onward, Text::byDayTab}},
    {"opening-recharge", {feature(moudleActivePayOpenServer)}},
    {"opening-by-day", {onward, Text::byDayTab}},
    {"spending", {feature(moudleActiveCost)}},
    {"spending-claimed", {onward, Text::claim, popUpsClosed()}},

    {"daily-login", {nextDay(), feature(moudleActiveLogin)}},
    {"energy", {feature(moudleActiveEnergy)}},
    {"fund", {feature(moudleActiveFund)}},
    {"fund-bought",
     {given([](server::Player& player) { player.totalPay = 5000; }), feature(moudleActiveFund), Text::buy}},
    {"shop", {feature(moudleActiveShop)}},
    {"point-shop", {feature(moudleActivePointShop)}},

    {"cat", {feature(moudleActiveLuckyCat)}},
    {"cat-won", {onward, "LuckyCat_getup", after(4.5)}},
    {"wheel", {feature(moudleActiveWheel)}},
    {"wheel-chest", {onward, "pve_boxOpen"}},
    {"wheel-spun", {feature(moudleActiveWheel), "wheel_bottonblueyellow", after(4)}},
    {"bingo", {feature(moudleActiveBingo)}},
    {"bingo-picking", {onward, "Binggo_botton2"}},
    {"bingo-chest", {feature(moudleActiveBingo), Target("Binggo_boxClose").nth(3)}},

    {"spend-ranking", {feature(moudleActiveCostAcross)}},
    {"spend-ranks", {onward, "btn_commonRank"}},
    {"arena-ranking", {feature(moudleActiveArena)}},
    {"arena-ranks", {onward, "btn_commonRank"}},
    {"eating", {"active_eaticecream"}},
    {"eating-rewards", {onward, Text::rewards}},
});

}  // namespace
