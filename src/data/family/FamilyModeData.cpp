/*
 * Keeps the guild's member list and the player's shop purchases, and derives from them and the
 * tables whether signing in or buying is still possible. Nearly all replies pass through
 * takeGuild, which hands the "familyInfo" block to familyObject and replaces the purchases when
 * the reply lists them. Members and single purchases are handled separately, and their order
 * relative to takeGuild matters, because both sides write the same fields.
 */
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
    using Family = FamilyModeData;
    // Makes a handler that announces its event only when the reply brought a "familyInfo" block.
    auto takeAndTell = [](const char* event) {
        return [event](Family& family, const Value& reply) {
            family.takeGuild(reply);
            if (reply["familyInfo"].present()) dataEvent.dispatchEventSync({event});
        };
    };
    models.add("FamilyModeData", familyModeData)
        .reply("getFamilyInfo",
               [](Family& family, const Value& reply) {
                   // The name is emptied first, so a reply without "familyInfo" leaves the player
                   // known to have no guild, rather than in the old one. With the block, setFamily
                   // overwrites the name at once.
                   familyObject.familyName = "";
                   family.takeGuild(reply);
               })
        .reply("getFamilyList joinFamily updFamilyConfig", &Family::takeGuild)
        .reply("familySignin", takeAndTell(familySignEvent))
        .reply("updFamilyNotice", takeAndTell(eventNoticFamily))
        .reply("getMemberList",
               [](Family& family, const Value& reply) {
                   family.takeGuild(reply);
                   family.takeMembers(reply["memberList"]);
                   dataEvent.dispatchEventSync({memberFamilyEvent});
               })
        .reply("leaveFamily",
               [](Family& family, const Value& reply) {
                   // takeGuild has to come first: takeLeaving may clear the name that a
                   // "familyInfo" block has just set.
                   family.takeGuild(reply);
                   if (reply["memberList"].present()) family.takeLeaving(reply["memberList"]);
               })
        .reply("buyFamilyGoods",
               [](Family& family, const Value& reply) {
                   family.takePurchases(reply["familyShop"]);
                   family.takeGuild(reply);
               })
        .snapshot("family", &Family::takeGuild);
}

void FamilyModeData::takeGuild(const Value& reply) {
    if (reply["familyInfo"].present()) familyObject.setFamily(reply["familyInfo"]);
    if (!reply["familyGoods"].present()) return;
    // "familyGoods" stands for all purchases, so older counts go. A reply without it returns above
    // and keeps them.
    buyData.clear();
    takePurchases(reply["familyGoods"]);
}

void FamilyModeData::takePurchases(const Value& counts) {
    // The keys are goods ids as text. A count replaces the old one and is not added to it: after
    // 3, a 4 means 4 in total.
    for (const auto& [goods, count] : counts.members()) buyData[Value(goods).integer()] = toInt(count);
}

void FamilyModeData::takeMembers(const Value& rows) {
    memberList = {rows.begin(), rows.end()};
    // setFamily writes cnt as well. The handlers call takeGuild before this, so the length of the
    // list has the last word.
    familyObject.cnt = memberList.length();
    for (const FamilyMember& member : memberList) {
        if (member.title == FamilyMember::leader) fmilyBossName = member.role_name;
    }
}

// One reply answers both leaving and removing somebody else. Who is still listed tells which.
void FamilyModeData::takeLeaving(const Value& remaining) {
    takeMembers(remaining);
    // Without the player in the list the name becomes absent, and hasFamily turns false. An empty
    // list does this too, and then sends no event.
    if (std::ranges::none_of(memberList, &FamilyMember::isMe)) familyObject.familyName.reset();
    if (!memberList.empty()) dataEvent.dispatchEventSync({memberFamilyEvent});
}

bool FamilyModeData::canSign() const {
    // An isSigned that is absent does not equal 0, so nothing is offered until the server has
    // told.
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
    // The search starts from 1000 without a limit, so only values from 1 to 999 count. The limits
    // run from the longest time to the shortest, and a later one must be strictly smaller to win.
    // A month's 20 and a day's 5 give the day; if the week has 5 as well, the week stays.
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
    // Goods without a limit are excluded first, as the 1000 they carry is only a starting value.
    // With a limit of 5, 4 purchases leave the goods on sale and the fifth ends it.
    return tightest.limit != Limit::noLimit && boughtOf(goods) >= tightest.value;
}
