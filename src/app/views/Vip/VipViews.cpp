#include "src/app/views/Vip/FirstPayView.h"
#include "src/app/views/Vip/FirstPayWZView.h"
#include "src/app/views/Vip/RechargeView.h"
#include "src/app/views/Vip/VipNode.h"
#include "src/common/LuaUtil.h"
#include "src/data/TownModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/display/Kit.h"

namespace {

// A newcomer who has just lost a battle is shown the offer for a first payment, once. Under the
// tutorial's overlay it could not be closed, so it waits.
void offerFirstPay() {
    using Offer = FirstPayModeData::Offer;
    const Offer offer = LuaUtil::IS_CHECK ? Offer::None : firstPayModeData.offer();
    if (offer == Offer::None || vipModeData.vipLv != 0 || !firstPayModeData.isFailWin ||
        !townModeData.isFirstShow || townModeData.isGuideOpen)
        return;
    firstPayModeData.isFailWin = false;
    townModeData.isFirstShow = false;
    if (offer == Offer::Gift) return display.pushView<FirstPayView>();
    request(nullptr, "getContinuityFirstPay", {}, [] { display.pushView<FirstPayWZView>(); });
}

}  // namespace

void registerVipViews() {
    registerViews<FirstPayView, FirstPayWZView, RechargeView, VipNode>();
    display.opened = offerFirstPay;
}
