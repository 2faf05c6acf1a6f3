#include "src/display/Renewal.h"

#include <cmath>

#include "engine/scene/Stage.h"
#include "src/data/GameModeData.h"
#include "src/data/TownModeData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/display/Display.h"
#include "src/display/ViewsManager.h"
#include "src/managers/ErrorCodeManage.h"
#include "src/managers/SvrManager.h"

namespace {

constexpr double untilNextTry = 10;
// Longer than what screens play after a command, which a new screen would cut off.
constexpr double longestPlay = 8;

double failedAt = -untilNextTry;

// The player holds nothing, types nothing and reads no question, so a new screen takes nothing from him.
bool isQuiet() {
    return !display.isCovered() && !mainStage.touches.isTouched();
}

// The player has pressed something, and learns why it has come to nothing.
void tellRefusal(const Value& reply) {
    const std::string text = ErrorCodeManage::showString(reply["code"].text());
    if (!text.empty()) display.showTip(text);
}

// Asks for the player or, when he is up to date, for what the top view shows.
void renewOne(bool unseen, const Handler<bool>& done) {
    const bool wholePlayer = gameModeData.isOutdated();
    const bool allViews = gameModeData.inDoubt || starWarModeData.hasPaid();
    std::optional<Question> question = wholePlayer ? Question{"roleInfo", {}} : display.outdatedQuestion();
    if (!question) return done(true);
    question->fields = ViewsManager::fieldsNow(*question);
    SvrManager::getInstance().askUnseen(*question, [=](Outcome outcome, const Value& reply) {
        // A refusal is an answer too: the activity is over.
        bool answered = outcome == Outcome::Success || (outcome == Outcome::Refused && !wholePlayer);
        // It is asked again later when it has not helped, or when the player has begun something meanwhile.
        if (wholePlayer ? gameModeData.isOutdated() : unseen && !isQuiet()) answered = false;
        if (!unseen && outcome == Outcome::Refused) tellRefusal(reply);
        if (!answered)
            failedAt = steadySeconds();
        else if (wholePlayer)
            display.outdateViews(allViews);
        else
            display.renewTop(*question, outcome == Outcome::Success ? reply : Value());
        done(answered);
    });
}

// The tutorial finds out by itself what a lost reply has done.
bool isInTown() {
    return townModeData.isOpen && !townModeData.isGuideOpen;
}

}  // namespace

void Renewal::look() {
    const SvrManager& server = SvrManager::getInstance();
    if (!isInTown() || server.isBusy() || !isQuiet()) return;
    if (std::abs(steadySeconds() - failedAt) < untilNextTry) return;
    if (!gameModeData.isOutdated() && (!display.outdatedQuestion() || server.idleSeconds() < longestPlay))
        return;
    renewOne(true, [](bool renewed) {
        if (renewed) look();
    });
}

bool Renewal::comesBefore(std::string_view command) {
    const ServerEnum::Request* row = ServerEnum::requestCmd(command);
    return row && !row->onlyAsks && isInTown() && (gameModeData.isOutdated() || display.outdatedQuestion());
}

void Renewal::hurry(const Handler<bool>& done) {
    display.showMiniLoading(true);
    renewOne(false, [done](bool renewed) {
        if (renewed && (gameModeData.isOutdated() || display.outdatedQuestion())) return hurry(done);
        display.showMiniLoading(false);
        done(renewed);
    });
}
