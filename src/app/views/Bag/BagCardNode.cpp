/*
 * Lists the heroes whose uids stand in cardModeData.cardSortAry, looking each one up in
 * roleCardList when its row is drawn. Two card events are added to the item event that BagList
 * listens to, and both lead to the same reflish.
 */
#include "src/app/views/Bag/BagCardNode.h"

#include "src/app/widgets/CardIcon.h"
#include "src/data/card/CardModeData.h"
#include "src/display/Kit.h"

class CardUpNode;

BagCardNode::BagCardNode() {
    listen(this, CardModeData::reflishAllCardEvent, [this] { reflish(); });
    // The bag's own event does not tell of an evolution that costs no items.
    listen(this, CardModeData::eventCardTupo, [this] { reflish(); });
}

Array<std::int64_t> BagCardNode::getShowList() const {
    return cardModeData.cardSortAry;
}

void BagCardNode::createCell(Node* cell, std::int64_t uid) {
    auto hero = cardModeData.roleCardList.get(uid);
    // A uid without a hero leaves its row with just the background that BagList has drawn.
    if (!hero) return;

    auto* icon = addPlaced(cell, std::make_unique<CardIcon>(), iconPlace, 0.9f);
    icon->setCardRoleId(uid);
    icon->setBall(hero->evoLv);
    icon->setBattleAndAssist();

    Value row = hero->getCSV();
    addName(cell, row, LuaUtil::getTupoColor(hero->evoLv));
    // The colour index is the aptitude less 11, so 13 gives 2.
    addNote(cell, text(Text::aptitude) + " " + row["aptitude"].text(),
            LuaUtil::getColorByBasic(row["aptitude"].number() - 11));
    addText(cell, "Lv." + std::to_string(hero->lv) + "/" + std::to_string(hero->getEvoLevel()), 21,
            {levelEnd, firstLine.y}, 1);
    addGrowthButton(cell, [uid] { display.pushView<CardUpNode>({{"cardId", uid}}); });
}
