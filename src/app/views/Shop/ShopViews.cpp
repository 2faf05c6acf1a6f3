/*
 * Registers the seven shop views in one call. Several of them are pushed elsewhere with no more
 * than a forward declaration of their class.
 */
#include "src/app/views/Shop/MysteryShopView.h"
#include "src/app/views/Shop/ShopChooseNumberNode.h"
#include "src/app/views/Shop/ShopDrawAnimationNode.h"
#include "src/app/views/Shop/ShopDrawNode.h"
#include "src/app/views/Shop/ShopItemNode.h"
#include "src/app/views/Shop/ShopView.h"
#include "src/app/views/Shop/SummonShopNode.h"

void registerShopViews() {
    registerViews<MysteryShopView, ShopChooseNumberNode, ShopDrawAnimationNode, ShopDrawNode, ShopItemNode,
                  ShopView, SummonShopNode>();
}
