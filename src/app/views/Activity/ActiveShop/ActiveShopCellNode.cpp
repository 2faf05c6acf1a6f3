/*
 * Shows one exchange offer and buys it. A purchase passes two local checks before it is requested,
 * and the answer lowers the row's own count and redraws the limit.
 */
#include "src/app/views/Activity/ActiveShop/ActiveShopCellNode.h"

#include "src/app/views/Activity/ActivityParts.h"
#include "src/display/Kit.h"
#include "src/enum/text/ActiveShopText.h"

ActiveShopCellNode::ActiveShopCellNode(const ActiveShopModeData& shop, const ActiveShopModeData::Goods& goods,
                                       float iconScale)
    : GoodsRow(Goods(goods.row), text(Text::exchange), [this] { buy(); },
               {.row = activityRow, .barter = true, .iconScale = iconScale, .priceScale = 0.7f}),
      shop_(shop),
      goods_(goods),
      leftCount_(shop.leftCount(goods)) {
    showLeft();
}

void ActiveShopCellNode::showLeft() {
    // Goods without a limit have no count: they show no limit line and keep the title given in the
    // constructor.
    if (!leftCount_) return;
    const std::string caption = text(goods_.isDaily ? Text::dailyLimit : Text::activityLimit);
    showLimit(captionOf(caption) + "(" + progressText(*leftCount_, *goods_.limit) + ")", isSoldOut());
    button()->setTitle(text(isSoldOut() ? Text::soldOut : Text::exchange));
}

void ActiveShopCellNode::buy() {
    // The limit is tested before the prices, so a sold out row never complains about missing
    // currency.
    if (isSoldOut()) return display.showTip(text(Text::limitReached));
    if (auto lacking = firstLacking(goods_.prices)) return display.showTip(lacking->lackText());
    request(this, shop_.names.purchase, {{"activeId", shop_.curActiveShopId}, {"shopId", goods_.id}}, [this] {
        if (leftCount_) --*leftCount_;
        showLeft();
    });
}
