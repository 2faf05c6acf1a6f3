/*
 * Declares tour stops for recharging, the perks and the gifts for a first payment. Channel and
 * player are set before a view opens, and the same screens are visited in several channels.
 */
#include "server/Player.h"
#include "tests/tour/Tour.h"

namespace {

const Step recharge = feature(ClintEnum::moudleRecharge);
// Has to run before the recharge view opens, so that the perks are shown for this total.
const Step atTheTop = given([](server::Player& player) { player.totalPay = 500000; });

const Tour stops({
    {"recharge", {recharge}},
    {"recharge-qn", {inChannel("qnsdk"), recharge, scrolledTo("$99.99")}},
    {"recharge-wz", {inChannel("wzSDK"), recharge}},
    {"recharge-ky", {inChannel("wzKYSDK"), recharge}},
    {"perks", {recharge, Text::vipPerks}},
    {"perks-at-the-top", {atTheTop, recharge, Text::vipPerks}},
    {"first-gift-unpaid", {asNewcomer(), "active_firstPay", notInReview}},
    {"first-gift", {"active_firstPay", notInReview}},
    {"first-gift-claimed", {onward, Text::claim, popUpsClosed()}},
    {"tiers", {inChannel("wzKYSDK"), "active_firstPay"}},
    {"tier-claimed", {onward, Text::claim, popUpsClosed()}},
    {"tier-unpaid", {inChannel("wzKYSDK"), "active_firstPay", textWith("648")}},
});

}  // namespace
