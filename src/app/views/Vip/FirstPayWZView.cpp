/*
 * Puts up a tab for each tier, labelled with its payment, and builds the chosen tier's page anew
 * in place of the last one.
 */
#include "src/app/views/Vip/FirstPayWZView.h"

#include "src/app/views/Vip/FirstPayWZPageNode.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/text/VipText.h"

namespace {

Value tierOfTab(int tab) {
    // Tabs count from 0 but rows from firstTier, so tab 2 reads row firstTier + 2.
    return tableRow("activeContinuityFirstPay", FirstPayModeData::firstTier + tab);
}

}  // namespace

FirstPayWZView::FirstPayWZView() {
    constexpr float pitch = 107;
    std::vector<std::string> amounts;
    for (int tab = 0; tab < FirstPayModeData::tierCount; ++tab)
        amounts.push_back(text(Text::moneyAmount, tierOfTab(tab)["payNum"]));

    auto showTier = [this](int tab) {
        if (page_) page_->remove();
        page_ = add<FirstPayWZPageNode>(this, tierOfTab(tab));
        return true;
    };
    addTabs(this, {Display::cx - 2 * pitch, 428}, amounts, showTier, pitch)->setOrder(1);
}
