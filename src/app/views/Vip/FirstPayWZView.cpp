#include "src/app/views/Vip/FirstPayWZView.h"

#include "src/common/RewardSlot.h"
#include "src/data/card/HeroTexts.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/display/AudioManager.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"

namespace {

Value tierOfTab(int tab) {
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

FirstPayWZPageNode::FirstPayWZPageNode(View* view, const Value& payConfig)
    : FirstPayPage(view, "firstPay_titleTiers.png", payConfig["skinID"].integer(),
                   RewardSlot::whilePresent(payConfig)),
      payId_(payConfig["id"].integer()) {
    if (std::string voice = voiceOf(payConfig["skinID"].integer()); !voice.empty()) {
        AudioManager::stopEffect();
        AudioManager::playEffect(voice);
    }
    closeButton()->setButtonEndEvent([view] {
        AudioManager::stopEffect();
        display.closeView(view);
    });
    claimButton()->setButtonEndEvent(
        [this] { request(this, "awdContinuityFirstPay", {}, [this] { updata(); }); });
    updata();
}

void FirstPayWZPageNode::updata() {
    RewardState state = firstPayModeData.tierState(payId_);
    showState(state == RewardState::Locked ? 0 : state == RewardState::Claimed ? 2 : 1);
}
