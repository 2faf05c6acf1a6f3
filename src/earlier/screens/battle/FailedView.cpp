/*
 * Plays the closing sequence of a lost battle as a chain of timed actions. The title opens
 * lowered, the stars break if the kind of battle has them, and then the title rises and the panels
 * are placed under it. The panels take their top from stackY_, which moves down by the height of
 * what was placed before, so the order of the steps decides the layout. The prompt that lets a tap
 * lead on comes last.
 */
#include "src/earlier/screens/battle/FailedView.h"

#include "src/earlier/screens/battle/BattleKinds.h"
#include "src/earlier/screens/battle/ExpeditionPanel.h"
#include "src/earlier/screens/battle/FightUpPanel.h"
#include "src/earlier/screens/battle/PrizePanel.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/widgets/SceneEffects.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void FailedView::setData(const BattleResultData& result) {
    // The steps below run after this call has returned, so they read this copy.
    result_ = result;
    getUI("imgGo")->setVisible(false);
    prizes_ = getUI<PrizePanel>("nodePrize");
    advice_ = getUI<FightUpPanel>("nodeUpFight");
    for (Node* panel : std::initializer_list<Node*>{prizes_, advice_}) {
        panel->setAnchor(0, 1);
        panel->setVisible(false);
    }
    starText_ = lazy::outlinedLabel(node, "lblStarDesc");
    starText_->setVisible(false);
    const bool hasStars = battleIs({BattleLevel, BattleElite});
    for (int star = 1; star <= 3; ++star) getUI(numbered("starNode", star))->setVisible(hasStars);

    showTitle();
    if (hasStars) run(sequence(wait(0.5f), call([this] { breakStars(); })));
    // With stars, the last one begins to break after 0.5 + 0.5 seconds and the text below them
    // shows after 0.5 + 0.75, so the title rises at 1.5. The second wait covers the 0.15 seconds
    // of the rise.
    run(sequence(wait(hasStars ? 1.5f : 0.5f), call([this] { raiseTitle(); }), wait(0.25f),
                 call([this] { showDescription(); })));
}

void FailedView::showTitle() {
    lowerTitle();
    stackY_ -= 60;  // room for the text below the stars
    g_audioManager->stopMusic();
    g_audioManager->playEffectByConfig("WAR_FAIL_SOUND");
    Node* word = getUI("imgFailed");
    playSceneEffect(title_, "eft_ui_12", {.position = centreOf(*title_), .order = 10, .speed = 2},
                    [word] { word->setVisible(true); });
}

void FailedView::breakStars() {
    for (int star = 1; star <= 3; ++star) {
        Node* holder = getUI(numbered("starNode", star));
        Node* picture = getUI(numbered("imgStar", star));
        holder->run(sequence(wait(0.25f * static_cast<float>(star - 1)), call([holder, picture] {
                                 playSceneEffect(holder, "eft_ui_45",
                                                 {.position = centreOf(*holder), .speed = 2},
                                                 [picture] { picture->setVisible(false); });
                             })));
    }
    starText_->run(sequence(wait(0.75f), ::show()));
}

void FailedView::showDescription() {
    if (battleKind() != BattleExpedition) return showContent();
    stack(createNode_ccs<ExpeditionPanel>());
    run(sequence(wait(0.25f), call([this] { showContent(); })));
}

void FailedView::showContent() {
    // Where the prizes are left out, stackY_ stays as it is and the advice moves up into their
    // place.
    if (!battleIs({BattleExpedition, BattlePlayer, BattleDailyCopy})) {
        prizes_->setData(result_, false);
        setY(prizes_, stackY_);
        stackY_ -= prizes_->getHeight();
        prizes_->setVisible(true);
    }
    advice_->setData(result_);
    setY(advice_, stackY_);
    advice_->run(sequence(wait(1.2f), ::show(), call([this] { showPrompt(); })));
}

}  // namespace earlier
