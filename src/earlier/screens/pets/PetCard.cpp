/*
 * Fills a card with a team pet's name, grade, picture and number of active fates, and opens the
 * pet's tip on a tap.
 */
#include "src/earlier/screens/pets/PetCard.h"

#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/outside/TipManager.h"
#include "src/earlier/start/Text.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void PetCard::init() {
    tapArea_ = getUI("imgBt");
    listenToTouches(tapArea_, [this](const TouchEvent& touch) { onPetInfo(touch); });
}

int PetCard::setPetInfo(const PetPtr& pet) {
    int active = 0;
    for (const Value& fate : pet->getAllGroup()) active += fate["isActive"].boolean();
    const Value base = pet->getBase();
    const std::string petName = base["name"].text();
    Label* name = lazy::outlinedLabel(node, "tName");
    Label* grade = lazy::outlinedLabel(node, "tGrade");
    // A name of up to 5 by utfstrlen has the grade on a second line; a longer one has "+3" right
    // behind it.
    name->setText(petName + (utfstrlen(petName) > 5 ? "+" : "\n+") + std::to_string(pet->getGrade()));
    grade->setText({});
    lazy::outlinedLabel(node, "tCount")->setText(std::to_string(active));
    lazy::outlinedLabel(node, "tYF");

    Sprite* picture = getUI<Sprite>("img");
    // Without a picture the count still goes back to the caller, but pet_ is not set, so a card
    // filled for the first time ignores taps.
    if (!UIHelper::setPictureOrTell(*picture, UIHelper::cardPicture(base["code1"].text()))) return active;
    picture->setScale(0.35f);
    for (Label* label : {name, grade}) UIHelper::colorByQuality(*label, base["quality"]);
    pet_ = pet;
    return active;
}

void PetCard::onPetInfo(const TouchEvent& touch) {
    if (pet_ && touch.endedOn(*tapArea_)) g_tipManager->showPetInfoTip(pet_, PetTipMode::OfTeam);
}

}  // namespace earlier
