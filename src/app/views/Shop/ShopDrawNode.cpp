/*
 * Lays out the summon screen from ready-made parts; the cards do the drawing themselves.
 */
#include "src/app/views/Shop/ShopDrawNode.h"

#include "src/app/views/Shop/DrawCard.h"
#include "src/app/views/Shop/ShopView.h"
#include "src/app/widgets/PropTitleCtrl.h"
#include "src/display/Kit.h"

ShopDrawNode::ShopDrawNode() {
    // Opens the lock on draws each time the screen is built, whatever state an earlier draw left
    // it in.
    shopModeData.canDrawCard = true;

    addSprite(this, "uiShop/shop_under.png", {Display::cx, Display::cy});
    add<PropTitleCtrl>(ClintEnum::commonDrawTicket, true)->setPosition(335, 1025);
    add<PropTitleCtrl>(ClintEnum::diamondDrawTicket, true)->setPosition(525, 1025);
    add<ShopGoldDrawNode>()->setPosition(Display::cx, 840);
    add<ShopDiamondDrawNode>()->setPosition(Display::cx, 535);
    ShopView::addCoinShopEntry(this, {Display::cx, 275}, 0.7f);
}
