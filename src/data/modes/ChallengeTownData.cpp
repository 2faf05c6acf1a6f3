/*
 * Holds the state of the daily climb and answers what the tower screens ask about sweeps, boxes
 * and buffs. A full reply goes through initData, while smaller replies change single fields and
 * keep the rest. Swept boxes live in two collections that work together: a list of floors whose
 * first entry is the current box, and a map from floor to paid opens. The offers and prices are
 * computed from these, the VIP level and the tables on each call, so nothing derived has to be
 * kept up to date.
 */
#include "src/data/modes/ChallengeTownData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/OpenFeatures.h"
#include "src/data/VipModeData.h"
#include "src/enum/Unlock.h"

ChallengeTownData challengeTownData;

void ChallengeTownData::join() {
    using Tower = ChallengeTownData;
    models.add("ChallengeTownData", challengeTownData)
        .reply("getTowerInfos saodangTower onekeySaodang", &Tower::initData)
        .reply("getTowerBox", &Tower::takeFloorBox)
        .reply("getTowerBoxTimesAward",
               [](Tower& tower, const Value& reply) { tower.bowAward.replaceIfSent(reply["time_rewAry"]); })
        .reply("openOnekeyBox", &Tower::takeSweptBox)
        .afterEach([](Tower&) {
            dataEvent.dispatchEventSync({eventAward, true});
        })
        .reply("closeOnekeyBox",
               [](Tower& tower, const Value& reply) {
                   tower.takeSweptBox(reply);
                   // Closing a box announces a change only if the reply carries the count that the
                   // rewards depend on.
                   if (reply["getbox_num"].present()) dataEvent.dispatchEventSync({eventAward, true});
               })
        .reply("getTowerBuff",
               [](Tower& tower, const Value& reply) { tower.layer = toInt(reply["nextLayer"], tower.layer); })
        .reply("buyTowerBuff",
               [](Tower& tower, const Value& reply) {
                   if (reply["nowBuff"].present()) tower.takeBuffs(reply["nowBuff"]);
                   tower.nowStar = toInt(reply["nowStar"], tower.nowStar);
               })
        .reply("onekeyTowerBoxTimesAward",
               [](Tower& tower, const Value& reply) {
                   tower.bowAward.add(reply["time_rewAry"]);
                   dataEvent.dispatchEventSync({eventOneKeyAward, true});
               })
        .reply("towerRevive",
               [](Tower& tower, const Value& reply) {
                   tower.death = toInt(reply["death"], tower.death);
                   tower.revive_num = toInt(reply["revive_num"], tower.revive_num);
               })
        .snapshot("roleTower", [](ChallengeTownData& tower, const Value& info) {
            // The block leaves out what has not happened today.
            tower = {};
            // Needs the reset above, since initData keeps the claims, getbox_num and the swept
            // boxes where the block lacks them, and yesterday's would otherwise last.
            tower.initData(info);
        });
}

void ChallengeTownData::initData(const Value& info) {
    maxStar = toInt(info["towerInfo"]["star_max"]);
    layer_max = toInt(info["towerInfo"]["layer_max"]);
    starMaxLayer = toInt(info["starMaxLayer"]);
    Value today = info["towerDaily"];
    bowAward.replaceIfSent(today["times_award"]);
    layer = toInt(today["layer"]);
    nowStar = toInt(today["star"]);
    death = toInt(today["death"]);
    revive_num = toInt(today["revive_num"]);
    getbox_num = toInt(today["getbox_num"], getbox_num);
    takeBuffs(today["buff"]);
    openbox = toInt(info["towerDailyBox"]["openbox"]);
    // The order sent is kept because it decides which box is current.
    takeSweptBoxes(info, Order::AsSent);
}

void ChallengeTownData::takeFloorBox(const Value& reply) {
    layer = toInt(reply["nextLayer"], layer);
    // A reply without awardSys counts as the free open. A paid one raises openbox, which moves
    // reopens on to the next price.
    bool wasFree = reply["awardSys"].boolean(true);
    if (!wasFree) ++openbox;
    getbox_num = toInt(reply["getbox_num"], getbox_num);
}

void ChallengeTownData::takeSweptBox(const Value& reply) {
    // Sorting makes the lowest remaining floor the current box.
    takeSweptBoxes(reply, Order::Ascending);
    getbox_num = toInt(reply["getbox_num"], getbox_num);
}

void ChallengeTownData::takeBuffs(const Value& bought) {
    // What is sent is the full list of buffs, so the old one is dropped and not extended.
    buff.clear();
    for (const Value& id : bought.decoded()) buff.push(id.integer());
}

void ChallengeTownData::takeSweptBoxes(const Value& reply, Order order) {
    // The two lists are independent: one that is missing leaves its collection alone, one that is
    // present replaces it whole.
    if (Value floors = reply["boxLayers"]; floors.present()) {
        saodangBoxData.clear();
        for (const Value& floor : floors) saodangBoxData.push(toInt(floor));
        if (order == Order::Ascending) saodangBoxData.sort();
    }
    if (Value opens = reply["openboxArr"]; opens.present()) {
        saodangBoxOpenData.clear();
        for (const auto& [floor, paid] : opens.members()) saodangBoxOpenData[toInt(floor)] = toInt(paid);
    }
}

int ChallengeTownData::boxType(const Value& data) {
    // Data that names openOnekeyBox as its call is about a swept box, whatever its boxType says.
    return data["mod"].view() == "openOnekeyBox" ? 1 : toInt(data["boxType"]);
}

bool ChallengeTownData::isSaodangBoxOpened() const {
    auto opens = saodangBoxOpenData.find(curSaodangBoxFloorId());
    // An entry of 0 means that the free open is done and nothing was paid. No entry, or a negative
    // number, counts as unopened.
    return opens != saodangBoxOpenData.end() && opens->second >= 0;
}

int ChallengeTownData::saodangBoxPaidOpens() const {
    // The check also guards at(), which throws for a floor without an entry.
    return isSaodangBoxOpened() ? saodangBoxOpenData.at(curSaodangBoxFloorId()) : 0;
}

bool ChallengeTownData::offersSweep() const {
    return death != 1 && canSweep() && tableRow("towerFloor", layer)["type"].integer() == FightFloor;
}

bool ChallengeTownData::offersOneKeySweep() const {
    // Unlike offersSweep this does not look at the type of the floor, but asks for a VIP level
    // instead.
    return death != 1 && canSweep() && vipModeData.vipLv >= systemNumber(SystemRow::towerSweepAllVip);
}

Attributes ChallengeTownData::buffSums() const {
    Attributes sums;
    for (std::int64_t id : buff) {
        for (const Attribute& raised : columnAttributes(tableRow("towerBuff", id))) {
            // The first buff with an attribute fixes its place in the result, and later ones add
            // to it: 5 and then 3 of the same key give one entry of 8.
            auto sum = std::ranges::find(sums, raised.key, &Attribute::key);
            if (sum == sums.end())
                sums.push_back(raised);
            else
                sum->value += raised.value;
        }
    }
    return sums;
}

ChallengeTownData::Reopens ChallengeTownData::reopens(bool swept) const {
    Value vip = tableRow("vip", vipModeData.vipLv);
    int made = swept ? saodangBoxPaidOpens() : openbox;
    int allowed = toInt(vip["buyTowerBox"]);
    Reopens offer{std::max(allowed - made, 0), allowed, std::nullopt};
    // Entries count from 1, so the next open is made + 1. With 3 allowed and 1 made, 2 are left
    // and entry 2 holds the price. Without such an entry the price stays unset.
    if (Value price = JsonManager::cell(vip, "buyTowerBoxCost").entry(made + 1); price.present())
        offer.price = price.integer();
    return offer;
}

bool ChallengeTownData::showsBadge() const {
    return isFeatureOpen(Unlock::tower) && isRedForAward();
}
