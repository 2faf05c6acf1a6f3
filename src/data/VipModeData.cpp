/*
 * Keeps what the player has paid in step with the server, from blocks in replies and from the
 * snapshot, and announces a change of the VIP level.
 */
#include "src/data/VipModeData.h"

#include "src/common/EventA3.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RoleInfoModeData.h"

VipModeData vipModeData;

void VipModeData::join() {
    models.add("VipModeData", vipModeData)
        .block("vip", &VipModeData::takeLevel)
        .block("totalPay", [](VipModeData& vip, const Value& paid) { vip.totalPay = paid.number(); })
        .snapshot("vip", &VipModeData::takeLevel)
        .snapshot("firstPayState", &VipModeData::takeFirstPay);
}

void VipModeData::takeLevel(const Value& level) {
    // The present level is the fallback, so an unreadable value counts as no change and raises no
    // event.
    int now = toInt(level, vipLv);
    if (now == vipLv) return;
    // Stored before the dispatch, so that a listener reading vipLv finds the new level.
    vipLv = now;
    dataEvent.dispatchEventSync({RoleInfoModeData::vipEvent});
}

void VipModeData::takeFirstPay(const Value& state) {
    if (state.present()) firstPayData = toInt(state);
}
