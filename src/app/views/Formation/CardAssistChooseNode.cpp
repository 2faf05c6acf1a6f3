/*
 * Lists the candidates for one assist slot and sends the choice to the server. Each row's button
 * either removes the slot's own hero or goes through putIn, which checks for a clash first; both
 * end in send. The view closes from the request's callback or when the assist data changes.
 */
#include "src/app/views/Formation/CardAssistChooseNode.h"

#include "src/app/widgets/HeroChoice.h"
#include "src/data/card/LineUp.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/card/TeamSheet.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/FormationText.h"

CardAssistChooseNode::CardAssistChooseNode(const ViewData& slot) : slot_(toInt(slot)) {
    isShowTitle = false;
    addHeroChoice(this, text(Text::assists), LineUp::assistCandidates(slot_),
                  [this](Node* cell, const DOCardObject& hero) {
                      // The server knows the slot's own hero by its id as text.
                      if (hero.isInAssistSelf())
                          addChoiceButton(
                              cell, text(Text::remove),
                              [this, uid = hero.roleCardId] { send(std::to_string(uid)); }, true);
                      else
                          addChoiceButton(cell, text(Text::putInTeam), [this, hero] { putIn(hero); });
                  });
    closeOnceChanged(this, [] { return roleFateModeData.fataAssiset; });
}

// The own team is read afresh at the tap. The clash test is also told which hero stands in the
// slot now, with 0 for an empty one. If it returns a tip, that is shown, nothing is sent and the
// view stays open.
void CardAssistChooseNode::putIn(const DOCardObject& hero) {
    TeamSheet team = TeamSheet::own();
    const DOCardObject* standing = team.assist(slot_);
    if (auto tip = LineUp::clash(hero, standing ? standing->roleCardId : 0)) return display.showTip(*tip);
    send(hero.roleCardId);
}

// Takes a Value because the id comes as text for a removal and as a number for a new hero.
void CardAssistChooseNode::send(const Value& uid) {
    request(this, "assistList", {{"pos", slot_}, {"cardUid", uid}}, [this] { display.closeView(this); });
}
