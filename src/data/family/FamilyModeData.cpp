#include "src/data/family/FamilyModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/common/RewardSlot.h"
#include "src/data/Columns.h"
#include "src/data/ModelRegistry.h"
#include "src/data/VipModeData.h"
#include "src/data/family/FamilyObject.h"

FamilyModeData familyModeData;

FamilyMember::FamilyMember(const Value& row)
    : ListedPlayer(row),
      id(row["id"]),
      title(toInt(row["title"])),
      vip(toInt(row["vip"])),
      add_exp(row["add_exp"].integer()) {}

void FamilyModeData::join() {
    models.add("FamilyModeData", familyModeData).snapshot("family", &FamilyModeData::parstServer);
}

void FamilyModeData::parstServer(const Value& reply) {
    std::string_view act = reply["mod"].view();
    bool tellsOfGuild = reply["familyInfo"].present();
    if (tellsOfGuild)
        familyObject.setFamily(reply["familyInfo"]);
    else if (act == "getFamilyInfo")
        familyObject.familyName = "";

    if (act == "buyFamilyGoods") takePurchases(reply["familyShop"]);
    if (reply["familyGoods"].present()) {
        buyData.clear();
        takePurchases(reply["familyGoods"]);
    }

    if (act == "getMemberList")
        takeMembers(reply["memberList"]);
    else if (act == "familySignin" && tellsOfGuild)
        dataEvent.dispatchEventSync({familySignEvent});
    else if (act == "updFamilyNotice" && tellsOfGuild)
        dataEvent.dispatchEventSync({eventNoticFamily});
    else if (act == "leaveFamily" && reply["memberList"].present())
        takeLeaving(reply["memberList"]);
}

void FamilyModeData::takePurchases(const Value& counts) {
    for (const auto& [goods, count] : counts.members()) buyData[Value(goods).integer()] = toInt(count);
}

void FamilyModeData::takeMembers(const Value& rows) {
    memberList = {rows.begin(), rows.end()};
    for (const FamilyMember& member : memberList) {
        if (member.title == FamilyMember::leader) fmilyBossName = member.role_name;
    }
}

// One reply answers both leaving and removing somebody else. Who is still listed tells which.
void FamilyModeData::takeLeaving(const Value& remaining) {
    takeMembers(remaining);
    if (std::ranges::none_of(memberList, &FamilyMember::isMe)) familyObject.familyName.reset();
    if (!memberList.empty()) dataEvent.dispatchEventSync({memberFamilyEvent});
}

bool FamilyModeData::canSign() const {
    return familyObject.hasFamily() && familyObject.isSigned == 0;
}

AwardList FamilyModeData::getSignRew(bool paid) {
    return RewardSlot::fromList(
        systemList(paid ? SystemRow::guildBigBuildReward : SystemRow::guildBuildReward));
}

Prices FamilyModeData::getSignXiaohao() {
    return pricesInList(systemList(SystemRow::guildBigBuildCost));
}

FamilyModeData::GoodsLimit FamilyModeData::getLimitStr(std::int64_t goods) {
    Value row = tableRow("familyShop", goods);
    const GoodsLimit limits[] = {{Limit::foreverMax, toInt(row["foreverMax"])},
                                 {Limit::monthMax, toInt(row["monthMax"])},
                                 {Limit::weekMax, toInt(row["weekMax"])},
                                 {Limit::dayMax, toInt(row[column("dayMaxVip", vipModeData.vipLv)])}};
    GoodsLimit tightest;
    for (const GoodsLimit& limit : limits) {
        if (limit.value > 0 && limit.value < tightest.value) tightest = limit;
    }
    return tightest;
}

int FamilyModeData::boughtOf(std::int64_t goods) const {
    auto bought = buyData.find(goods);
    return bought == buyData.end() ? 0 : bought->second;
}

bool FamilyModeData::isSoldOut(std::int64_t goods) const {
    const GoodsLimit tightest = getLimitStr(goods);
    return tightest.limit != Limit::noLimit && boughtOf(goods) >= tightest.value;
}
