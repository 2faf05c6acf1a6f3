#include "src/app/views/MainTown/MainFootNode.h"

#include "src/app/views/MainTown/TownBadges.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"

namespace {

template <class V>
void switchTo() {
    display.pushView<V>({}, CloseOthers);
}

}  // namespace

MainFootNode::MainFootNode() {
    display.footBar = this;
    if (!LuaUtil::IS_CHECK) {
        addSprite(this, "res/common/uiMain/main_under.png", {Display::cx, 0})->setAnchor(0.5f, 0);
    }
    button(0, "btn_mainHome", [] { display.closeAll(); });
    UIButton* formation = button(1, "btn_mainZhenrong", switchTo<FormationView>);
    UIButton* pve = button(2, "btn_mainPve", switchTo<FBView>);
    UIButton* challenge = button(3, "btn_mainChallenge", switchTo<ChallengeView>);
    UIButton* shop = button(4, "btn_mainShop", switchTo<ShopView>);
    UIButton* bag = button(5, "btn_mainBag", switchTo<BagView>);

    formation->add<FormationRed>();
    challenge->add<MainTownChallengeRed>();
    shop->add<MainTownShopRed>();
    bag->add<MainPkgRed>();

    GuideRegister::registerBtn(formation, "formation");
    GuideRegister::registerBtn(pve, "pve");
    GuideRegister::registerBtn(challenge, "challenge");
    GuideRegister::registerBtn(shop, "shopButton");
}

UIButton* MainFootNode::button(int place, std::string_view picture, Handler<> open) {
    std::string file = "uiBottonPicture/" + LuaUtil::language + "/" + std::string(picture) + ".png";
    UIButton* made =
        addButton(this, file, {}, {49 + Display::width * static_cast<float>(place) / 6, 53}, std::move(open));
    made->setName(std::string(picture));
    return made;
}
