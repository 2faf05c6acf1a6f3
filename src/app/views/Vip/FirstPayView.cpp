#include "src/app/views/Vip/FirstPayView.h"

#include "src/app/views/Vip/FirstPayPage.h"
#include "src/app/widgets/ClaimControl.h"
#include "src/common/RewardSlot.h"
#include "src/data/VipModeData.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/AudioManager.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"

FirstPayView::FirstPayView() {
    int skin = systemNumber(SystemRow::firstPayGift);
    page_ = add<FirstPayPage>(this, "firstPay_title.png", skin,
                              RewardSlot::fromList(systemList(SystemRow::firstPayGift)));
    page_->control()->button()->setButtonEndEvent([this] { claim(); });
    if (std::string voice = voiceOf(skin); !voice.empty()) AudioManager::playEffect(voice);

    // A payment's result may still be on its way when the screen opens.
    follow(
        this, [] { return vipModeData.firstPayData; }, [this] { updata(); });
}

void FirstPayView::updata() {
    // Until a reply has told one of the three states there is no control at all.
    const int state = vipModeData.firstPayData.value_or(-1);
    page_->control()->setVisible(state >= 0 && state <= 2);
    page_->control()->showState(state);
}

void FirstPayView::claim() {
    // The reply need not tell the new state, and the gift is claimed even if the screen has gone.
    request(nullptr, "firstPayAward", {}, [] { vipModeData.firstPayData = 2; });
}
