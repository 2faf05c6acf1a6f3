/*
 * Fills the arena's part of the result. The caption and the opponent's name are laid out as one
 * centred line, then the player's rank is compared with the opponent's.
 */
#include "src/earlier/screens/battle/ArenaPanel.h"

#include "engine/scene/OneLine.h"
#include "src/earlier/outside/ModeManagers.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void ArenaPanel::init() {
    for (const char* name : {"lblDesc", "lbUp", "lblName", "lblOldLv", "lblLv"})
        lazy::outlinedLabel(node, name);
}

void ArenaPanel::setData(const BattleResultData&) {
    const Value opponent = g_arenaManager->getCurOpponent();
    Label* caption = getUI<Label>("lblDesc");
    Label* name = getUI<Label>("lblName");
    setOneLine(*name, opponent["_name"].view(), screenSize.width - caption->size().width);
    // Caption and name are centred together: widths of 100 and 60 around a centre of 480 put the
    // caption at 400 and the name at 503.
    setX(caption, screenCentre.x - (caption->size().width + name->size().width) / 2);
    setX(name, caption->position().x + caption->size().width + 3);

    const int rank = g_arenaManager->getRank();
    getUI<Label>("lblOldLv")->setText(std::to_string(rank));
    // A smaller number is the better rank. Equal or worse hides the panel.
    if (opponent["_rank"].integer(rank) < rank)
        getUI<Label>("lblLv")->setText(opponent["_rank"].text());
    else
        getUI("nodePanel")->setVisible(false);
}

}  // namespace earlier
