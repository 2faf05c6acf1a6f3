/*
 * Gathers what the global models hold of the player into one Record, so that two states can be
 * compared as plain values. Each helper turns one feature into a Value, and featureHoldings() puts
 * these under fixed keys. Differences without meaning are evened out in places: numbers of 0 are
 * dropped from maps, and some optional fields that are not set count as 0.
 */
#include "FeatureHoldings.h"

#include "src/data/HeroFrameModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/activity/ActiveFundModeData.h"
#include "src/data/activity/DailyLoginModeData.h"
#include "src/data/activity/SevenDayModeData.h"
#include "src/data/activity/SignInModeData.h"
#include "src/data/activity/TaskModeData.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/family/FamilyObject.h"
#include "src/data/family/FamilyStageModeData.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/FBModeData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/data/modes/WorldBossCorssModeData.h"
#include "src/data/shop/MysteryShopModeData.h"
#include "src/data/shop/ShopModeData.h"
#include "src/data/social/FriendModeData.h"
#include "src/data/social/MailModeData.h"

namespace {

// Keeps the order of the range, so two lists with the same entries in another order come out
// different.
template <class Range>
Value listOf(const Range& range) {
    return Value::list(std::vector<Value>(range.begin(), range.end()));
}

// An entry of 0 and none mean the same.
template <class Map>
Value numbers(const Map& map) {
    // For example, {3: 0, 5: 2} becomes {"5": 2}.
    Record all;
    for (const auto& [id, number] : map) {
        if (number != 0) all.set(std::to_string(id), number);
    }
    return all;
}

// The states stand in the order of tiers() and carry no ids, so a state is known by its position
// alone.
Value claimed(const TierRewards& rewards) {
    std::vector<Value> states;
    for (const Value& tier : rewards.tiers()) states.push_back(static_cast<int>(rewards.stateOf(tier)));
    return Value::list(states);
}

// Chapters and stages share one record under their ids, beside "events". A chapter gives four
// numbers, its stars and three boxes, and a stage gives two. This relies on a chapter and a stage
// not having the same id.
Value campaign() {
    Record held{{"events", numbers(fbModeData.activity)}};
    for (const auto& [id, chapter] : fbModeData.chapterData) {
        if (chapter.star == 0) continue;  // only looked at
        held.set(std::to_string(id),
                 Value::list({chapter.star, chapter.firstBox, chapter.towBox, chapter.threeBox}));
    }
    // Unlike chapters, stages are taken even with 0 stars.
    for (const auto* stages : {&fbModeData.normalData, &fbModeData.hardData}) {
        for (const auto& [id, stage] : *stages)
            held.set(std::to_string(id), Value::list({stage.star, stage.hardDayNum}));
    }
    return held;
}

Value tower(const ChallengeTownData& model) {
    return Record{{"floor", model.layer},
                  {"stars", model.nowStar},
                  {"death", model.death},
                  {"revivals", model.revive_num},
                  {"boxes", model.getbox_num},
                  {"reopens", model.openbox},
                  {"tiers", claimed(model.rewards())},
                  {"buffs", listOf(model.buff)},
                  {"swept", listOf(model.saodangBoxData)}};
}

// Serves the two boss models alike, as both can be passed as a WorldBossModeData.
Value boss(const WorldBossModeData& model) {
    return Record{{"fights", model.fightCt},
                  {"damage", model.fightHitNumber},
                  {"left", model.residualCt},
                  {"bought", model.buy_times},
                  {"tiers", claimed(model.rewards())}};
}

// A template, so that the two arena models need only have the same members, myRanking, fightCt and
// rewards(). A member renamed in one of them stops the build here.
template <class Arena>
Value arena(const Arena& model) {
    return Record{{"rank", model.myRanking}, {"left", model.fightCt}, {"tiers", claimed(model.rewards())}};
}

// Having no best yet is written as 0.
Value warfare(const WarfareModeData& model) {
    return Record{{"best", model.maxWarfareId.value_or(0)},
                  {"free", model.residual_times},
                  {"fights", model.fight_times},
                  {"tiers", claimed(model.rewards())}};
}

Value korvan(const StrongestKorvanModeData& model) {
    return Record{{"left", model.leftFightCount},
                  {"fights", model.curFightCount},
                  {"bought", model.buyCount},
                  {"tiers", claimed(model.rewards())}};
}

// Without a planet the entry is an absent Value, not 0. The id is wrapped in Value because both
// branches of the conditional need one type.
Value plunder(const StarWarModeData& model) {
    return Record{{"planet", model.myStarData ? Value(model.myStarData->star_id) : Value()},
                  {"left", model.leftDayCount},
                  {"fights", model.fightTimes},
                  {"tiers", claimed(model.rewards())}};
}

// Without a guild the result is an absent Value, and what the models may still hold of one is left
// out. The check also comes first because familyName is dereferenced below.
Value guild() {
    if (!familyObject.hasFamily()) return {};
    return Record{{"name", *familyObject.familyName},
                  {"level", familyObject.familyLevel},
                  {"exp", familyObject.familyExp},
                  {"notice", familyObject.notice},
                  {"signed", familyObject.isSigned.value_or(0)},
                  {"leads", familyObject.isZuzhang},
                  {"fightsLeft", familyStageModeData.leftCount},
                  {"fights", familyStageModeData.fightCount}};
}

// Optional counts that are not set become 0, so they look the same as a count that has been used
// up.
Value shops() {
    return Record{{"bought", numbers(shopModeData.buyList)},
                  {"freeTicketDraws", shopModeData.goldDrawCard.free_times.value_or(0)},
                  {"freeDiamondDraws", shopModeData.diamondDrawCard.free_times.value_or(0)},
                  {"refreshes", mysteryShopModeData.refreshTimes},
                  {"firstPay", vipModeData.firstPayData.value_or(0)}};
}

// Most entries are copied from fields, but "sign" is what canSign() answers at the moment of the
// call, so it tells whether signing is possible and not how often it was done.
Value duties() {
    return Record{{"mainTasks", listOf(taskModeData.mainTaskList)},
                  {"sign", signInModeData.canSign()},
                  {"liveness", sevenDayModeData.liveness},
                  {"logins", listOf(dailyLoginModeData.activeLoginData.dayAward)},
                  {"funded", activeFundModeData.isFunded},
                  {"fund", listOf(activeFundModeData.fundAwardList)}};
}

}  // namespace

Record featureHoldings() {
    // Some entries are only counts: of the gifts sent, the applicants, and the mails whose isRead
    // is 1, so unread mail does not show. The fates go through a std::set, which sorts them and
    // drops duplicates: 7, 3, 7 becomes 3, 7. The looks and frames keep the order of their models.
    return {{"campaign", campaign()},
            {"tower", tower(challengeTownData)},
            {"boss", boss(worldBossModeData)},
            {"crossBoss", boss(worldBossCorssModeData)},
            {"arena", arena(arenaModeData)},
            {"crossArena", arena(arenaCrossModeData)},
            {"warfare", warfare(warfareModeData)},
            {"korvan", korvan(strongestKorvanModeData)},
            {"plunder", plunder(starWarModeData)},
            {"guild", guild()},
            {"giftsSent", friendModeData.friendData.mpSend.length()},
            {"applicants", friendModeData.queryNum},
            {"readMail", std::ranges::count(mailModeData.mailList, 1, &MailRecord::isRead)},
            {"shops", shops()},
            {"duties", duties()},
            {"looks", listOf(heroFrameModeData.allSkin)},
            {"frames", listOf(heroFrameModeData.allFrameList)},
            {"assists", numbers(roleFateModeData.fataAssiset)},
            {"fates", listOf(std::set(roleFateModeData.fataList.begin(), roleFateModeData.fataList.end()))}};
}
