/*
 * Sets up the point shop around an ActiveShopNode that is given activePointShopModeData.
 */
#include "src/app/views/Activity/ActiveShop/ActivePointShopView.h"

#include "src/app/views/Activity/ActiveShop/ActiveShopNode.h"
#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/widgets/PropTitleCtrl.h"
#include "src/data/activity/ActiveShopModeData.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"

ActivePointShopView::ActivePointShopView() {
    constexpr Vec2 seal{515, 885};
    addBackground(this, "main_bgScoreShop.png");
    addPlaced(this, SpineManager::createAndPlay("res/commonNo/effect/shop/chouka", "xunhuan"), seal, 0.36f);
    addItemPicture(this, ClintEnum::scoreCoin, seal, 0.9f);
    add<PropTitleCtrl>(ClintEnum::scoreCoin)->setPosition(530, 1030);
    addListPanel(this, ActiveShopNode::listHeight);
    // The shared page brings its own header, holdings and goods; only the data, the icon scale and
    // the height of the description differ from the activity shop.
    add<ActiveShopNode>(activePointShopModeData, 0.65f, 668.0f);
}
