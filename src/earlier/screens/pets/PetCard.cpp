#include "src/earlier/screens/pets/PetCard.h"

#include "engine/data/Files.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/outside/TipManager.h"
#include "src/earlier/services/PictureName.h"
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
    name->setText(petName + (utfstrlen(petName) > 5 ? "+" : "\n+") + std::to_string(pet->getGrade()));
    grade->setText({});
    lazy::outlinedLabel(node, "tCount")->setText(std::to_string(active));
    lazy::outlinedLabel(node, "tYF");

    const std::string path = *UIHelper::getIconResByCode(base["code1"].text(), UIHelper::card);
    if (!files.exists(path)) {
        g_tipManager->flyMsg("file " + path + " can not found!");
        return active;
    }
    Sprite* picture = getUI<Sprite>("img");
    setPicture(*picture, path);
    picture->setScale(0.35f);
    for (Label* label : {name, grade})
        label->setColor(UIHelper::getLabelColorByQuality(base["quality"]).value_or(Color()));
    pet_ = pet;
    return active;
}

void PetCard::onPetInfo(const TouchEvent& touch) {
    if (pet_ && touch.phase == TouchEvent::Ended && cascadeBoundingBox(*tapArea_).contains(touch.position))
        g_tipManager->showPetInfoTip(pet_, PetTipMode::OfTeam);
}

}  // namespace earlier
