/*
 * Sets up the activity shop, with its goods page on a single tab.
 */
#include "src/app/views/Activity/ActiveShop/ActiveShopView.h"

#include "src/app/views/Activity/ActiveShop/ActiveShopNode.h"
#include "src/app/views/Activity/ActivityParts.h"
#include "src/data/activity/ActiveShopModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ActiveShopText.h"

ActiveShopView::ActiveShopView() {
    addBackground(this, "main_bgActiveShop.png");
    addHost(this, "activeShop", {525, 670}, 0.66f);
    addListPanel(this, ActiveShopNode::listHeight);
    const Vec2 tab = firstTabPlace(ActiveShopNode::listHeight);
    // The description stands 35 above the tab, so it moves along if the height of the list
    // changes.
    addTabPages(this, tab, {text(Text::activityShop)}, [tab](int) {
        return std::make_unique<ActiveShopNode>(activeShopModeData, 0.7f, tab.y + 35);
    });
}
