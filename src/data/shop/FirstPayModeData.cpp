/*
 * Tracks which packs have given their first-purchase bonus and where the player stands in the ky
 * channels' tiered offer. Replies and the snapshot write these two fields independently, and offer
 * and tierState derive what to show from them. The snapshot alone marks its record as coming from
 * the login, so a fourth tier claimed during play does not end the offer until a snapshot reports
 * it.
 */
#include "src/data/shop/FirstPayModeData.h"

#include "src/common/ChannelGroup.h"
#include "src/common/EventA3.h"
#include "src/common/LuaUtil.h"
#include "src/data/ModelRegistry.h"
#include "src/data/VipModeData.h"

FirstPayModeData firstPayModeData;

namespace {

std::optional<FirstPayModeData::ContinuousPay> readOffer(const Value& record, bool isFromLogin = false) {
    // Anything but a map gives no offer, and the handlers then overwrite the one they held with
    // nothing.
    if (!record.isMap()) return std::nullopt;
    std::int64_t state = record["state"].integer();
    return {{record["first_id"].integer(), rewardState(state == 1 || state == 2, state == 2), isFromLogin}};
}

}  // namespace

void FirstPayModeData::join() {
    using FirstPay = FirstPayModeData;
    models.add("FirstPayModeData", firstPayModeData)
        .reply("getRoleDiamond getRechargeResult", &FirstPay::takeDoubles)
        .reply("getContinuityFirstPay",
               [](FirstPay& model, const Value& reply) { model.wzKYFirstPayInfo = readOffer(reply["info"]); })
        .reply("awdContinuityFirstPay",
               [](FirstPay& model, const Value& reply) {
                   model.wzKYFirstPayInfo = readOffer(reply["newState"]);
               })
        .reply("getKyFirstInfos getByFirstById")
        .snapshot("kyFirstPay", [](FirstPay& model, const Value& block) {
            model.wzKYFirstPayInfo = readOffer(block["info"], true);
        });
}

void FirstPayModeData::takeDoubles(const Value& reply) {
    // Without this field the known packs stay. With it the set is rebuilt, so a pack that the
    // reply does not mark true counts as not yet given.
    if (!reply["sendStatusArr"].present()) return;
    firstPayDouble.clear();
    for (const auto& [pack, given] : reply["sendStatusArr"].members()) {
        if (given == Value(true)) firstPayDouble.insert(Value(pack).integer());
    }
    dataEvent.dispatchEventSync({updateFirstPayDoubleEvent, true});
}

FirstPayModeData::Offer FirstPayModeData::offer() const {
    if (channelGroup() == "ky") return isContinuousPayOver() ? Offer::None : Offer::Tiers;
    // The condition covers both tests: either IS_CHECK or a firstPayData of 2 gives None.
    return LuaUtil::IS_CHECK || vipModeData.firstPayData == 2 ? Offer::None : Offer::Gift;
}

RewardState FirstPayModeData::tierState(std::int64_t tier) const {
    // Tiers follow each other by id: with first_id 10003, tier 10002 is claimed, 10004 is locked
    // and 10003 has the state that the server told. Without a record every tier is locked.
    if (!wzKYFirstPayInfo || tier > wzKYFirstPayInfo->first_id) return RewardState::Locked;
    return tier == wzKYFirstPayInfo->first_id ? wzKYFirstPayInfo->state : RewardState::Claimed;
}

bool FirstPayModeData::isContinuousPayOver() const {
    constexpr std::int64_t fourthTier = firstTier + 3;
    return wzKYFirstPayInfo && wzKYFirstPayInfo->isFromLogin && wzKYFirstPayInfo->first_id == fourthTier &&
           wzKYFirstPayInfo->state == RewardState::Claimed;
}
