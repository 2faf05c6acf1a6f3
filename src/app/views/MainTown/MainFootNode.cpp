/*
 * Builds the bar of six picture buttons at the foot of the town and makes itself known to
 * `display` as the foot bar. Five buttons run `switchTo`, which pushes a view with `CloseOthers`;
 * the home button pushes nothing and only closes what is open. After the buttons exist, some get a
 * red dot and some are registered with the guide under fixed keys, so both lists must be looked at
 * when a button is added.
 */
#include "src/app/views/MainTown/MainFootNode.h"

#include "src/app/views/MainTown/TownBadges.h"
#include "src/app/widgets/RoundButton.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"

class BagView;
class ChallengeView;
class FBView;
class FormationView;
class ShopView;

namespace {

template <class V>
void switchTo() {
    display.pushView<V>({}, CloseOthers);
}

}  // namespace

MainFootNode::MainFootNode() {
    display.footBar = this;
    // Review mode has a plain plate in the place of the bar.
    if (LuaUtil::IS_CHECK)
        addSprite9(this, "public_boardSkill.png", {Display::width + 40, 130}, {Display::cx, 41});
    else
        addSprite(this, "res/common/uiMain/main_under.png", {Display::cx, 0})->setAnchor(0.5f, 0);
    button(0, "btn_mainHome", [] { display.closeAll(); });
    UIButton* formationButton = button(1, "btn_mainZhenrong", switchTo<FormationView>);
    UIButton* pveButton = button(2, "btn_mainPve", switchTo<FBView>);
    UIButton* challengeButton = button(3, "btn_mainChallenge", switchTo<ChallengeView>);
    UIButton* shopButton = button(4, "btn_mainShop", switchTo<ShopView>);
    UIButton* bagButton = button(5, "btn_mainBag", switchTo<BagView>);

    formationButton->add<FormationRed>();
    challengeButton->add<MainTownChallengeRed>();
    shopButton->add<MainTownShopRed>();
    bagButton->add<MainPkgRed>();

    GuideRegister::registerBtn(formationButton, "formation");
    GuideRegister::registerBtn(pveButton, "pve");
    GuideRegister::registerBtn(challengeButton, "challenge");
    GuideRegister::registerBtn(shopButton, "shopButton");
}

UIButton* MainFootNode::button(int place, std::string_view picture, Handler<> open) {
    std::string file = roundButton(picture) + ".png";
    // The width is split into six equal steps: at a display width of 640, place 3 stands at x = 49
    // + 320 = 369.
    UIButton* made =
        addButton(this, file, {}, {49 + Display::width * static_cast<float>(place) / 6, 53}, std::move(open));
    made->setName(std::string(picture));
    return made;
}
