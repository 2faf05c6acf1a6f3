#include "src/app/views/Activity/ActiveShop/ActiveShopNode.h"

#include "src/app/views/Activity/ActiveShop/ActiveShopCellNode.h"
#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/widgets/Icon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/ItemModeData.h"
#include "src/display/Kit.h"

ActiveShopNode::ActiveShopNode(const ActiveShopModeData& shop, float goodsScale, float descriptionY)
    : shop_(shop) {
    addTimeHeader(this, shop.activeConfig);
    addHoldings();
    refresh();
    addDescription(this, shop.activeConfig.description(), descriptionY);
    addList(this, listPlace(listHeight), activityRow.height, shop.activeShopConfig,
            [this, goodsScale](Node* cell, const ActiveShopModeData::Goods& goods) {
                cell->add<ActiveShopCellNode>(shop_, goods, goodsScale, [this] { refresh(); });
            });
}

void ActiveShopNode::addHoldings() {
    constexpr float y = 898, pitch = 70, first = 150;
    const auto currencies = static_cast<float>(shop_.getAllMethodList().size());
    if (currencies > 0) {
        addPane(this, {20, y - 39, first - 45 + pitch * currencies, 78});
        fitWidth(addText(this, text(Text::owned), 20, {34, y}), 78);
    }
    holdings_ = addRewards(this, {}, {first, y}, {.pitch = pitch, .scale = 0.6f});
}

void ActiveShopNode::refresh() {
    AwardList held;
    for (std::int64_t item : shop_.getAllMethodList())
        held.push({ClintEnum::item, item, itemModeData.getItemNumberById(item), {}});
    holdings_->show(held);
    // More digits than these cannot be read on an icon.
    constexpr std::int64_t mostInFull = 999999;
    for (std::size_t place = 0; place < held.size(); ++place) {
        if (held[place].num > mostInFull)
            holdings_->icons()[place]->setCount(LuaUtil::intstring(held[place].num, true));
    }
}
