/*
 * Builds the shop's entrance screen, whose buttons each push another view. IS_CHECK switches to
 * other pictures, leaves out the shopkeeper and centres the lesser entries. Since its pictures
 * carry no words, the summon and item entries then get text labels.
 */
#include "src/app/views/Shop/ShopView.h"

#include "src/app/views/Shop/SummonShopNode.h"
#include "src/app/widgets/Badges.h"
#include "src/app/widgets/PropTitleCtrl.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/ShopText.h"

class ShopDrawNode;
class ShopItemNode;

namespace {

constexpr int shopkeeperSkin = 11500701;
constexpr float smallEntry = 0.7f;

// The pictures contain words, so each language has its own folder.
std::string entryPicture(const char* name) {
    return "res/common/uiShop/" + LuaUtil::language + "/" + name;
}

}  // namespace

ShopView::ShopView() {
    addBackground(this, "res/common/uiShop/shop_under.png");
    if (!LuaUtil::IS_CHECK)
        addPlaced(this, SpineManager::createSpineBySkin(shopkeeperSkin), {112, 185}, 0.66f);
    add<PropTitleCtrl>(ClintEnum::SummonCoin, true)->setPosition(535, 1025);

    addSummonEntry();
    // The two lesser entries make room for the shopkeeper.
    float x = LuaUtil::IS_CHECK ? Display::cx : 410;
    std::string items = LuaUtil::IS_CHECK ? "res/appcheck/shop_itemPicture_appcheck.png"
                                          : entryPicture("shop_itemPicture.png");
    // The button's own caption stays empty, as the picture or the label added below names the
    // entry.
    UIButton* itemShop = addButton(this, items, {}, {x, 605}, [] { display.pushView<ShopItemNode>(); });
    itemShop->setScale(smallEntry);
    // The pictures of review mode are the same in every language, and have no words.
    if (LuaUtil::IS_CHECK) addText(itemShop, text(Text::itemShop), 40, {300, 44}, 0.5f);
    addCoinShopEntry(this, {x, 400}, smallEntry);
}

void ShopView::addSummonEntry() {
    std::string picture =
        LuaUtil::IS_CHECK ? "res/appcheck/shop_picture1_appcheck.png" : entryPicture("shop_drawPicture.png");
    float scale = LuaUtil::IS_CHECK ? 0.5f : 1;
    UIButton* entry =
        addButton(this, picture, {}, {Display::cx, 850}, [] { display.pushView<ShopDrawNode>(); });
    entry->setScale(scale);
    // The label is a child of the entry and shrinks with it: at a scale of 0.5, size 68 appears as
    // 34.
    if (LuaUtil::IS_CHECK) addText(entry, text(Text::summon), 68, {600, 70}, 0.5f);
    auto* badge = entry->add<MainTownShopRed>();
    badge->putOnCorner();
    // Dividing by the entry's scale cancels what the badge inherits, so it appears at 1.3 either
    // way. At a scale of 0.5 it is set to 2.6.
    badge->setScale(1.3f / scale);
    GuideRegister::registerBtn(entry, "drawPicture");
}

// Uses nothing of a ShopView, so another screen can place the entry on itself with its own
// position and scale.
void ShopView::addCoinShopEntry(Node* parent, Vec2 place, float scale) {
    addButton(parent, entryPicture("shop_intelligence.png"), {}, place, [] {
        display.pushView<SummonShopNode>();
    })->setScale(scale);
}
