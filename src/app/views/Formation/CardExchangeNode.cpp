/*
 * Lists the candidates for a team position and sends the server the whole resulting team, not just
 * the change. Removing, replacing and filling an empty position all build that team with
 * LineUp::teamWith and end in send.
 */
#include "src/app/views/Formation/CardExchangeNode.h"

#include "src/app/widgets/HeroChoice.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/card/LineUp.h"
#include "src/display/Follow.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/enum/text/FormationText.h"

// A missing first entry reads as 0, a missing second one as -1. Opened with false and 2, the view
// fills the third position.
CardExchangeNode::CardExchangeNode(const ViewData& data)
    : heroCardId_(data.entry(1).present() ? data.entry(1).integer() : 0), choose_(toInt(data.entry(2), -1)) {
    isShowTitle = false;
    addHeroChoice(this, text(Text::choose), LineUp::candidates(heroCardId_),
                  [this](Node* cell, const DOCardObject& hero) { addButtonFor(cell, hero); });
    closeOnceChanged(this, [] { return cardModeData.cardBattleAry; });
}

void CardExchangeNode::addButtonFor(Node* cell, const DOCardObject& hero) {
    if (hero.roleCardId == heroCardId_) {
        // An incoming id of 0 stands for nobody, so the hero leaves without a successor.
        addChoiceButton(
            cell, text(Text::remove), [this] { send(LineUp::teamWith(0, heroCardId_)); }, true);
        return;
    }
    UIButton* button = addChoiceButton(cell, text(Text::putInTeam), [this, hero] { putIn(hero); });
    // Each row that offers to put a hero in registers its button under this same name.
    GuideRegister::registerBtn(button, "changeBtn");
}

void CardExchangeNode::putIn(const DOCardObject& hero) {
    // A clash stops the exchange before anything is sent, and the player can choose again.
    if (auto tip = LineUp::clash(hero, heroCardId_)) return display.showTip(*tip);
    send(LineUp::teamWith(hero.roleCardId, heroCardId_, choose_));
}

void CardExchangeNode::send(const Value& team) {
    request(this, "exchangeCardListAll", {{"pList", team}}, [this] { display.closeView(this); });
}
