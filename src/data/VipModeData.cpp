#include "src/data/VipModeData.h"

#include "src/data/ModelRegistry.h"

VipModeData vipModeData;

void VipModeData::join() {
    models.add("VipModeData", vipModeData)
        .block("vip", &VipModeData::takeLevel)
        .block("totalPay", [](VipModeData& vip, const Value& paid) { vip.totalPay = paid.number(); })
        .snapshot("vip", &VipModeData::takeLevel)
        .snapshot("firstPayState", &VipModeData::takeFirstPay);
}

void VipModeData::takeLevel(const Value& level) {
    vipLv = toInt(level, vipLv);
}

void VipModeData::takeFirstPay(const Value& state) {
    if (state.present()) firstPayData = toInt(state);
}
