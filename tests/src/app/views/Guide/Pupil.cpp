/*
 * Drives the client through the tutorial by the finger alone and prepares the role for a chosen
 * script. Except for the opening, beginScript edits the role on the server, signs in again and
 * fights a stage to set the script off. From there awaitFinger and tapFinger take turns under
 * followTo and follow, while townModeData.nowId and GuideView::inst tell where the script stands.
 */
#include "Pupil.h"

#include "server/Player.h"
#include "src/app/views/Guide/GuideView.h"
#include "src/app/views/MainTown/AwardListNode.h"
#include "src/app/views/MainTown/LevelUpView.h"
#include "src/data/modes/FBModeData.h"
#include "tests/game/Sight.h"

class FirstPayView;

namespace {

// A bubble that still slides in may pass over the place.
bool bubbleCovers(Vec2 place) {
    const Node* bubble = Target("pve_bubble").find();
    if (!bubble || std::abs(bubble->parent()->position().x) > 60) return false;
    const Rect box = boxInScene(*bubble, {0, 0, bubble->size().width, bubble->size().height});
    // An 80 by 80 square round the place: for (320, 150) it runs from 280 to 360 and from 110 to
    // 190. A bubble that merely touches its edge hides nothing.
    const Rect hidden = common(box, {place.x - 40, place.y - 40, 80, 80});
    return hidden.width > 0 && hidden.height > 0;
}

}  // namespace

void Pupil::beginScript(GuideScript script, const std::string& account) {
    signIn(account);
    if (script == GuideScript::Opening) return;
    onPlayer([&](server::Player& player) {
        player.normalStage = script == GuideScript::SecondDay ? 10000202 : 10000103;
    });
    if (script != GuideScript::SecondDay)
        standJustBelow(script == GuideScript::Level14 ? 14 : script == GuideScript::Level15 ? 15 : 17);
    // The role was changed on the server only, so the client has to load it afresh before the
    // fight.
    signInAgain();
    fightNextStage();
}

void Pupil::standJustBelow(int level) {
    onPlayer([&](server::Player& player) {
        player.level = level - 1;
        // For level 14 this is level 13, one point short of that row's userExp.
        player.exp = tableRow("level", level - 1)["userExp"].integer() - 1;
    });
}

bool Pupil::awaitFinger() {
    until(
        [this] {
            if (runningScene()->name() == "BattleScene") skipBattle();
            if (find<AwardListNode>() || find<LevelUpView>()) closePopUps();
            const GuideView* guide = GuideView::inst;
            if (guide && bubbleCovers(guide->holePlace()))
                throw Lost("A bubble hides the target of step " + std::to_string(townModeData.nowId));
            // The summon's result, which the player closes himself.
            if (guide && !guide->visible() && !isLocked()) press(Vec2{320, 150});
            // No finger and an id below guideIdle means that the script is between two steps, so
            // the wait goes on.
            return guide ? guide->isMoveEnd() : townModeData.nowId >= TownModeData::guideIdle;
        },
        "The tutorial's next step");
    return GuideView::inst != nullptr;
}

// Needs a finger on the screen, so call it only after awaitFinger has returned true.
void Pupil::tapFinger() {
    press(GuideView::inst->holePlace());
}

void Pupil::followTo(int step) {
    while (awaitFinger() && townModeData.nowId < step) tapFinger();
    if (townModeData.nowId != step) throw Lost("The tutorial has passed its step " + std::to_string(step));
}

void Pupil::follow(const std::function<void()>& beforeTap) {
    while (awaitFinger()) {
        if (beforeTap) beforeTap();
        tapFinger();
    }
}

void Pupil::startNextStage() {
    display.closeAll();
    press("btn_mainPve");
    if (display.isOpen<FirstPayView>()) display.closeView();
    const std::string stage = "stage" + std::to_string(fbModeData.getNextNormalStageId().stage);
    scrollTo(stage);
    press(stage);
    press(Text::fight);
}

void Pupil::fightNextStage() {
    startNextStage();
    skipBattle();
    closePopUps();
}
