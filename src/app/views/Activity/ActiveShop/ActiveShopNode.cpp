/*
 * Lays out the page that both exchange shops share, from the shop data it is given. The list keeps
 * a reference to that data to build its rows, so the shop must outlive this node. The holdings are
 * followed and shown anew, while header and description are set once.
 */
#include "src/app/views/Activity/ActiveShop/ActiveShopNode.h"

#include "src/app/views/Activity/ActiveShop/ActiveShopCellNode.h"
#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/widgets/Icon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/ItemModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"

ActiveShopNode::ActiveShopNode(const ActiveShopModeData& shop, float goodsScale, float descriptionY) {
    addTimeHeader(this, shop.activeConfig);
    addHoldings(shop.getAllMethodList());
    addDescription(this, shop.activeConfig.description(), descriptionY);
    addList(this, listPlace(listHeight), activityRow.height, shop.activeShopConfig,
            [&shop, goodsScale](Node* cell, const ActiveShopModeData::Goods& goods) {
                cell->add<ActiveShopCellNode>(shop, goods, goodsScale);
            });
}

void ActiveShopNode::addHoldings(const Array<std::int64_t>& currencies) {
    constexpr float y = 898, pitch = 70, first = 150;
    if (!currencies.empty()) {
        // The pane grows with the number of currencies: for three it is 105 + 210 = 315 wide, from
        // x 20 to 335, with the last icon at 290.
        addPane(this, {20, y - 39, first - 45 + pitch * static_cast<float>(currencies.size()), 78});
        fitWidth(addText(this, text(Text::owned), 20, {34, y}), 78);
    }
    RewardRow* row = addRewards(this, {}, {first, y}, {.pitch = pitch, .scale = 0.6f});
    // The list is copied because this function is still called after addHoldings() has returned.
    auto holdings = [currencies] {
        AwardList held;
        for (std::int64_t item : currencies)
            held.push({ClintEnum::item, item, itemModeData.getItemNumberById(item), {}});
        return held;
    };
    follow(this, holdings, [row](const AwardList& held) {
        row->show(held);
        // More digits than these cannot be read on an icon.
        constexpr std::int64_t mostInFull = 999999;
        for (std::size_t place = 0; place < held.size(); ++place) {
            // Icons are matched to awards by position, and show() has to run first, as it sets the
            // counts that are shortened here.
            if (held[place].num > mostInFull)
                row->icons()[place]->setCount(LuaUtil::intstring(held[place].num, true));
        }
    });
}
