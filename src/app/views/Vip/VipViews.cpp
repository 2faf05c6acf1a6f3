#include "src/app/views/Vip/FirstPayView.h"
#include "src/app/views/Vip/FirstPayWZView.h"
#include "src/app/views/Vip/RechargeView.h"
#include "src/app/views/Vip/VipNode.h"

void registerVipViews() {
    registerViews<FirstPayView, FirstPayWZView, RechargeView, VipNode>();
}
