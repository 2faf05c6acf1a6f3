/*
 * Gives the summon screens their common parts: the place of the pet, the tap on the whole screen,
 * the background and the portrait with its title.
 */
#include "src/earlier/screens/summon/SummonShow.h"

#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/PetComponents.h"

namespace earlier {

Vec2 SummonShow::petPlace() {
    return {screenCentre.x, 430 + ADPAT_SUB_HEIGHT};
}

TouchArea* SummonShow::onTapAnywhere(Handler<> tapped) {
    node->setSize(screenSize);
    return listenToTouches(node, [tapped](const TouchEvent& touch) {
        // The place where the finger is lifted does not matter, only that the touch ends.
        if (touch.phase == TouchEvent::Ended) tapped();
    });
}

void SummonShow::setBackground(std::string_view part, int showType) {
    constexpr std::string_view backgrounds[] = {"scene/bg_forest_01.jpg", "scene/bg_curse_03.jpg",
                                                "ui/public/public_123.png"};
    // Medium is 2 and takes the picture at index 1. Plain is 1000, far beyond the array, and
    // leaves the background as it is.
    if (showType >= Basic && showType <= Senior)
        setPicture(*getUI<Sprite>(part), backgrounds[showType - Basic]);
}

void SummonShow::showPortrait(const Value& base) {
    UIHelper::showPetCardByCode(*getUI<Sprite>("petSprite"), base["code1"].text());
    if (auto* title = getUI<c_nameTitle>("nameTitleNode"))
        title->setTitle(base["name"].text(), toInt(base["quality"]), {}, true, toInt(base["camp"]));
}

}  // namespace earlier
