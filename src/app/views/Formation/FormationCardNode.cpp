/*
 * Builds a scrolling strip of team positions and sends a tap on one to the action that suits it.
 * The constructor lays out the fixed parts, while reflishNode() makes the icons and their badges
 * from cardModeData and ends by marking the chosen one. setChoose() moves that mark alone and
 * works on the icons that reflishNode() stored, so reflishNode() has to run first.
 */
#include "src/app/views/Formation/FormationCardNode.h"

#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/CardIcon.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/LineUp.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"

class CardExchangeNode;
class CardFateAssistView;

// On a position's icon: a plus sign where a hero can be put, a lock where none can, and a red dot
// on a hero who can grow. Every change of the team makes new icons, and so new badges.
class FormationAddRed : public Node {
public:
    explicit FormationAddRed(int position) {
        LineUp::Vacancy vacancy = LineUp::vacancy(position);
        if (vacancy == LineUp::Vacancy::Open) addSprite(this, "public_jiawuping")->setScale(0.9f);
        if (vacancy == LineUp::Vacancy::Locked) addSprite(this, "public_lock.png");
        if (LineUp::canGrow(position)) addSprite(this, "public_redPoint", {40, 42});
    }
};

FormationCardNode::FormationCardNode(Handler<int> chosen) : chosen_(std::move(chosen)) {
    ScrollView* strip = addPositionStrip(this, 480);
    // The sign that the strip goes on.
    addSprite(this, "public_arrow1", {513, 1073})->setScale(0.45f);
    cells_ = strip->add<Node>();
    // The assists take place 7, right after the six positions.
    addSprite(strip, "zr_frame8.png", stripPlace(7))->setScale(0.9f);
    addButton(strip, "res/common/uiZhenrong/zr_assist.png", {}, stripPlace(7),
              [] { display.pushView<CardFateAssistView>(); });
}

void FormationCardNode::reflishNode() {
    // The icons live in their own node, so clearing it spares the assist button. The pointers in
    // `icons_` are stale from here until the loop has replaced them.
    cells_->removeAllChildren();
    for (int position = 1; position <= Team::positions; ++position) {
        auto hero = cardModeData.heroAt(position);
        CardIcon* icon = addTeamIcon(cells_, hero.get(), stripPlace(position), stripIconScale);
        icon->setName("position" + std::to_string(position));
        icon->setEventListener([this, position] { touchIcon(position); });
        icon->addAt<FormationAddRed>(20, position);
        icons_[position - 1] = icon;
    }
    // The icon is a new object after each refresh, so it has to be registered again.
    GuideRegister::registerBtn(icons_.front(), "nillFormationCard");
    setChoose();
}

void FormationCardNode::setChoose() {
    for (int position = 1; position <= Team::positions; ++position)
        icons_[position - 1]->selected(position == cardModeData.choose);
}

void FormationCardNode::touchIcon(int position) const {
    // The vacancy is asked at the tap, not remembered from when the icon was made. Positions count
    // from 1 here but from 0 for the exchange window: tapping open position 3 passes 2.
    switch (LineUp::vacancy(position)) {
        case LineUp::Vacancy::Taken:
            return chosen_(position);
        case LineUp::Vacancy::Open:
            return display.pushView<CardExchangeNode>(Value::list({false, position - 1}));
        case LineUp::Vacancy::Locked:
            return display.showTip(text(Text::opensAtLevel, cardModeData.getUnlockLv()));
        case LineUp::Vacancy::NobodyFree:
            return;
    }
}
