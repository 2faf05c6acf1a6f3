/*
 * Lists heroes, each with a button that reports the choice to whoever opened the view. The
 * call-back runs first, with the hero's roleCardId, and the view closes after it.
 */
#include "src/app/views/Clone/CloneChooseCardNode.h"

#include "src/app/widgets/HeroChoice.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/card/LineUp.h"
#include "src/display/Kit.h"
#include "src/enum/text/CloneText.h"

CloneChooseCardNode::CloneChooseCardNode(const ViewData& data) {
    auto addButtonFor = [this, chosen = data.handler("chosen")](Node* cell, const DOCardObject& hero) {
        // The call-back and the id are copied into the handler, which runs long after the
        // reference to the hero was passed in.
        addChoiceButton(cell, text(Text::choose), [this, chosen, uid = hero.roleCardId] {
            chosen(uid);
            display.closeView(this);
        });
    };
    addHeroChoice(this, text(Text::clone), LineUp::placedFirst(), addButtonFor, 525);
}
