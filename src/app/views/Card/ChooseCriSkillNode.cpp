/*
 * Lists the unique skills found for one hero and sends the player's pick to the server. The
 * constructor looks the hero up by unique id and builds the list; `fillSkill` draws a row and
 * binds its button. A row whose skill equals the hero's `cris` offers to take it off, the others
 * to put it on.
 */
#include "src/app/views/Card/ChooseCriSkillNode.h"

#include "src/app/widgets/HeroChoice.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/CardText.h"

namespace {

constexpr Size row{520, 150};

}  // namespace

ChooseCriSkillNode::ChooseCriSkillNode(const ViewData& heroUid) : heroUid_(heroUid.integer()) {
    Rect board = addBoard(this, {560, 660}, text(Text::uniqueSkillTab));
    auto hero = cardModeData.roleCardList.get(heroUid_);
    if (!hero) return;
    add<ScrollCellTable>(
        Rect{board.x + 20, board.y + 20, row.width, 585}, row.height,
        HeroGrowth::uniqueSkillsFor(hero->cardId),
        [this, hero](Node* cell, std::int64_t skill) { fillSkill(cell, skill, skill == hero->cris); })
        ->scrollView()
        ->setInertia(false);
    // A row fixes its button when it is filled, so once `cris` changes the rows would be out of
    // date; the window closes instead of redrawing them.
    closeOnceChanged(this, [hero] { return hero->cris; });
}

void ChooseCriSkillNode::fillSkill(Node* cell, std::int64_t skill, bool worn) {
    // Levels count from 0 here and from 1 on screen: level 0 reads "Lv.1". The colour takes the
    // uncounted-up level.
    int level = HeroGrowth::uniqueSkillLevel(skill);
    addRowPlate(cell, row);
    addPlaced(cell, std::make_unique<SkillIcon>(skill, level + 1), {75, 0});
    addBoxText(cell, skillName(skill) + " Lv." + std::to_string(level + 1), 22, {140, -45, 220, 90},
               Align::Left, uniqueSkillColor(level));

    // The server takes a skill as text, and "none" as a number.
    Record fields{{"cardUid", heroUid_}, {"criSkill", worn ? Value(0) : Value(std::to_string(skill))}};
    auto send = [this, fields] {
        request(this, "addChangeCriSkill", fields, [this] { display.closeView(this); });
    };
    addChoiceButton(cell, text(worn ? Text::remove : Text::use), send, worn);
}
