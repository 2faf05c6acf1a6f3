/*
 * Gives the end screens their common course: a title that opens lowered and then rises, panels
 * stacked below it, and a prompt that arms the tap. lowerTitle has to run before raiseTitle, as it
 * finds the title and stores the distance that the other one undoes.
 */
#include "src/earlier/screens/battle/ResultScreen.h"

#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void ResultScreen::init() {
    node->setSize(screenSize);
    node->setAnchor(0.5f, 0.5f);
    node->setPosition(screenCentre.x - ADPAT_OFFSET_X, screenCentre.y);
    listenToTouches(node, [this](const TouchEvent& touch) {
        // The phase is tested first, so that a touch which has just begun does not use up the
        // flag. Clearing it lets one tap lead on once.
        if (touch.phase != TouchEvent::Ended || !std::exchange(prompting_, false)) return;
        hide();
        goOn();
    });
}

void ResultScreen::goOn() {
    if (result_.levelEvent.empty())
        g_battleManager->exitBattleScene();
    else
        showLayer<LevelUpLayer>();
}

void ResultScreen::showPrompt() {
    Node* prompt = getUI("imgGo");
    prompt->setVisible(true);
    lazy::fadeEver(prompt);
    prompting_ = true;
}

void ResultScreen::lowerTitle() {
    title_ = getUI("nodeTop");
    stackY_ = screenCentre.y - 50;
    drop_ = title_->position().y - stackY_;
    setY(title_, stackY_);
}

void ResultScreen::raiseTitle(Node* panel) {
    for (Node* rising : {title_, panel}) {
        if (rising) rising->run(moveBy(0.15f, {0, drop_}));
    }
    // Changes at once, though the title takes 0.15 seconds to arrive.
    stackY_ += drop_;
}

ResultPanel* ResultScreen::stack(std::unique_ptr<ResultPanel> made) {
    ResultPanel* panel = place(node, std::move(made), {0, stackY_});
    panel->setAnchor(0, 1);
    panel->setData(result_);
    stackY_ -= panel->getHeight();
    return panel;
}

}  // namespace earlier
