/*
 * Adds round buttons side by side and ties each to a pop-up of the mode. Shop, rewards and servers
 * open at once, whereas ranking and reports go through addRequest, which opens them only with the
 * server's reply. All of them end in addButton, which alone moves the next place along.
 */
#include "src/app/widgets/ModeBar.h"

#include "src/app/widgets/RoundButton.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/display/PopUpParts.h"
#include "src/display/ScreenParts.h"
#include "src/display/UIButton.h"

class ArenaRankNode;
class ArenaReportNode;
class ChallengeReward;
class ChallengeServerInfoNode;
class ChallengeShopNode;

UIButton* ModeBar::addShop() {
    return addButton("btn_commonShop.png", [this] { display.pushView<ChallengeShopNode>(mode_); });
}

UIButton* ModeBar::addRewards() {
    return addButton("btn_commonAward.png", [this] { display.pushView<ChallengeReward>(mode_); });
}

UIButton* ModeBar::addRanking(std::string_view command) {
    return addRequest("btn_commonRank.png", command, [this](const Value& reply) {
        // The mode is set on a record made from the reply, as the reply itself is const.
        display.pushView<ArenaRankNode>(Record(reply).set("moudle", mode_));
    });
}

UIButton* ModeBar::addReports(std::string_view command) {
    return addRequest("btn_commonReport.png", command,
                      [](const Value& reply) { display.pushView<ArenaReportNode>(reply); });
}

UIButton* ModeBar::addRequest(std::string_view picture, std::string_view command,
                              Handler<const Value&> done) {
    // The command is copied into a string, since the text behind the view may be gone by the time
    // of the tap.
    return addButton(picture,
                     [this, done, command = std::string(command)] { request(this, command, {}, done); });
}

UIButton* ModeBar::addServers(const Value& groups) {
    return addButton("btn_commonServer.png", [groups] { display.pushView<ChallengeServerInfoNode>(groups); });
}

UIButton* ModeBar::addButton(std::string_view picture, Handler<> action) {
    constexpr float pitch = 98;
    // Takes the current place and moves on by one pitch: 0, 98, 196. A fifth button stands at 392,
    // which is 452 on the screen; a sixth at 550 would run into the back button at 572.
    return ::addButton(this, roundButton(picture), {}, {std::exchange(nextX_, nextX_ + pitch), 0},
                       std::move(action));
}

ModeBar* addModeBar(View* view, const Value& mode, int helpRow) {
    constexpr float y = titleBarBottom - 50;
    addBackButton(view, {572, y})->setOrder(1);
    if (helpRow != 0) addHelpButton(view, helpRow, {595, y - 65})->setOrder(1);
    // Above the figures that a mode's screen adds later.
    auto* bar = view->addAt<ModeBar>(1, mode);
    bar->setPosition(60, y);
    return bar;
}
