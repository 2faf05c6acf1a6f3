/*
 * Copies what the client's global models hold into plain values, so that two moments can be
 * compared after the models have changed. coreHoldings() and featureHoldings() gather the records
 * that the small functions above them make, and these bring ids, lists and empty counts into a
 * form in which equal states compare as equal. differences() walks through two such values side by
 * side and names the places where they part, using the record keys as the way there. A key written
 * here is thus what a failing test prints.
 */
#include "tests/client/Holdings.h"

#include "src/data/HeroFrameModeData.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/activity/ActiveFundModeData.h"
#include "src/data/activity/DailyLoginModeData.h"
#include "src/data/activity/SevenDayModeData.h"
#include "src/data/activity/SignInModeData.h"
#include "src/data/activity/TaskModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/data/family/FamilyObject.h"
#include "src/data/family/FamilyStageModeData.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/FBModeData.h"
#include "src/data/modes/StarWarModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/data/modes/WorldBossCorssModeData.h"
#include "src/data/shop/MysteryShopModeData.h"
#include "src/data/shop/ShopModeData.h"
#include "src/data/social/FriendModeData.h"
#include "src/data/social/MailModeData.h"

namespace {

// Takes any range of pairs whose ids std::to_string accepts. The ids become the keys by which
// differences() matches the things of both sides, so the order in the model plays no part.
template <class Map, class Describe>
Value each(const Map& things, Describe describe) {
    Record all;
    for (const auto& [id, thing] : things) all.set(std::to_string(id), describe(thing));
    return all;
}

// An entry of 0 and none mean the same.
template <class Map>
Value numbers(const Map& map) {
    // A zero becomes an absent value. A map with 0 under 3 and an empty map both give nothing for
    // 3, so no difference is reported.
    return each(map, [](auto number) { return number == 0 ? Value() : Value(number); });
}

template <class Range>
Value listOf(const Range& range) {
    // The order is kept and counts in a comparison: the same entries in another order are a
    // difference. Where order means nothing, the caller sorts them first, as the fates below are.
    return Value::list(std::vector<Value>(range.begin(), range.end()));
}

// Several keys differ from the field they are read from: "power" is honor, "avatar" is spirit,
// "frame" is medal, and the two stages are fbid and jyid. Go by the field when a report names one
// of them.
Value role() {
    const RoleInfoModeData& role = roleInfoModeData;
    return Record{{"name", role.roleName},       {"level", role.level},     {"exp", role.exp},
                  {"gold", role.gold},           {"diamond", role.diamond}, {"energy", role.energy},
                  {"power", role.honor},         {"avatar", role.spirit},   {"frame", role.medal},
                  {"stage", role.fbid},          {"eliteStage", role.jyid}, {"vip", vipModeData.vipLv},
                  {"paid", vipModeData.totalPay}};
}

// All but the power are read straight from the card's fields. The power is worked out by
// getPowerPoint() at the moment of the call.
Value hero(const std::shared_ptr<DOCardObject>& hero) {
    return Record{{"card", hero->cardId},
                  {"lv", hero->lv},
                  {"exp", hero->exp},
                  {"evoLv", hero->evoLv},
                  {"skin", hero->skin},
                  {"skills", Value::list({hero->skillLv1, hero->skillLv2, hero->skillLv3})},
                  {"uniqueSkill", hero->cris},
                  {"power", hero->getPowerPoint()}};
}

// Tells only whether the piece is worn. Where it is worn shows in positions(), so a piece that
// moves from one position to another is reported there and not here.
Value piece(const std::shared_ptr<DOEquipObject>& piece) {
    return Record{{"id", piece->equip_Id},
                  {"lv", piece->equipLv},
                  {"evolution", piece->equipJinjie},
                  {"awakening", piece->wakeLv},
                  {"worn", piece->inCard > 0}};
}

Value seal(const std::shared_ptr<BloodObject>& seal) {
    return Record{
        {"id", seal->blood_Id}, {"lv", seal->blv}, {"position", seal->inCard}, {"slot", seal->inCardPos}};
}

Value positions() {
    Record all;
    // Positions count from 1 to 6, so an entry at index 0 is not read.
    for (std::size_t position = 1; position <= 6; ++position) {
        all.set(std::to_string(position),
                Record{{"equipment", listOf(equipModeData.equipBattleAry[position].pos)},
                       {"seals", numbers(bloodModeData.bloodBattle[position])}});
    }
    return all;
}

// Holds the states alone, as numbers in the order of tiers(), so a tier is known by its place in
// the list. As differences() compares lists whole, one changed tier prints all the states of both
// sides.
Value claimed(const TierRewards& rewards) {
    std::vector<Value> states;
    for (const Value& tier : rewards.tiers()) states.push_back(static_cast<int>(rewards.stateOf(tier)));
    return Value::list(states);
}

// Chapters, normal stages and hard stages go into one record under their bare ids. An id must
// therefore belong to one of the three alone, or one entry would take the place of another.
Value campaign() {
    Record held{{"events", numbers(fbModeData.activity)}};
    for (const auto& [id, chapter] : fbModeData.chapterData) {
        // Such an entry may be in the model before a fresh login and missing after it, though the
        // player has gained nothing. Kept, it would be reported as a difference.
        if (chapter.star == 0) continue;  // only looked at
        held.set(std::to_string(id),
                 Value::list({chapter.star, chapter.firstBox, chapter.towBox, chapter.threeBox}));
    }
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

Value boss(const WorldBossModeData& model) {
    return Record{{"fights", model.fightCt},
                  {"damage", model.fightHitNumber},
                  {"left", model.residualCt},
                  {"bought", model.buy_times},
                  {"tiers", claimed(model.rewards())}};
}

// Any model with these three members will do; featureHoldings() passes in two.
template <class Arena>
Value arena(const Arena& model) {
    return Record{{"rank", model.myRanking}, {"left", model.fightCt}, {"tiers", claimed(model.rewards())}};
}

// No best stage yet and a best stage of 0 come out the same.
Value warfare(const WarfareModeData& model) {
    return Record{{"best", model.maxWarfareId.value_or(0)},
                  {"free", model.residual_times},
                  {"fights", model.fight_times},
                  {"tiers", claimed(model.rewards())}};
}

// Without a planet the entry is an absent value, which equals a missing one. The pointer is
// followed only when it is set.
Value plunder(const StarWarModeData& model) {
    return Record{{"planet", model.myStarData ? Value(model.myStarData->star_id) : Value()},
                  {"left", model.leftDayCount},
                  {"fights", model.fightTimes},
                  {"tiers", claimed(model.rewards())}};
}

Value guild() {
    // The name below is dereferenced, which needs a guild. Without one the whole value is absent,
    // so joining shows as a single line, "guild: nothing, not {...}", and not as one line for each
    // field.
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

// Counts that are not filled yet are taken as 0, so a model that was never told its number equals
// one that was told 0.
Value shops() {
    return Record{{"bought", numbers(shopModeData.buyList)},
                  {"freeTicketDraws", shopModeData.goldDrawCard.free_times.value_or(0)},
                  {"freeDiamondDraws", shopModeData.diamondDrawCard.free_times.value_or(0)},
                  {"refreshes", mysteryShopModeData.refreshTimes},
                  {"firstPay", vipModeData.firstPayData.value_or(0)}};
}

Value duties() {
    return Record{{"mainTasks", listOf(taskModeData.mainTaskList)},
                  {"sign", signInModeData.canSign()},
                  {"liveness", sevenDayModeData.liveness},
                  {"logins", listOf(dailyLoginModeData.activeLoginData.dayAward)},
                  {"funded", activeFundModeData.isFunded},
                  {"fund", listOf(activeFundModeData.fundAwardList)}};
}

}  // namespace

// The unique skills do not go through numbers(), so a level of 0 stays an entry there and differs
// from no entry at all.
Record coreHoldings() {
    return {{"role", role()},
            {"items", numbers(itemModeData.item)},
            {"heroes", each(cardModeData.roleCardList, hero)},
            {"team", listOf(cardModeData.cardBattleAry)},
            {"uniqueSkills", each(cardModeData.criSkillNew, [](int level) { return level; })},
            {"transfigurations", numbers(cardModeData.biansheng)},
            {"equipment", each(equipModeData.equipList, piece)},
            {"seals", each(bloodModeData.blood, seal)},
            {"positions", positions()}};
}

// Gifts, applicants and read mail are held as mere counts: a report tells how many there are, not
// which. The fates pass through a set, so neither their order nor a repeated one makes a
// difference.
Record featureHoldings() {
    return {{"campaign", campaign()},
            {"tower", tower(challengeTownData)},
            {"boss", boss(worldBossModeData)},
            {"crossBoss", boss(worldBossCorssModeData)},
            {"arena", arena(arenaModeData)},
            {"crossArena", arena(arenaCrossModeData)},
            {"warfare", warfare(warfareModeData)},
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

// Goes down only where both sides are maps; anything else, lists included, is compared whole and
// gives at most one line. {"a": {"x": 1}} against {"a": {"x": 2, "y": 3}} gives "a.x: 1, not 2"
// and "a.y: nothing, not 3".
std::vector<std::string> differences(const Value& actual, const Value& expected, const std::string& way) {
    if (!actual.isMap() || !expected.isMap()) {
        if (actual == expected) return {};
        const auto shown = [](const Value& value) { return value.isAbsent() ? "nothing" : value.toJson(); };
        return {way + ": " + shown(actual) + ", not " + shown(expected)};
    }
    // The keys of both sides, so that what only one of them holds is found too. They are sorted as
    // text, which puts "10" before "2".
    std::set<std::string> keys;
    for (const Value& side : {actual, expected}) {
        for (const auto& [key, value] : side.members()) keys.insert(key);
    }
    std::vector<std::string> lines;
    for (const std::string& key : keys) {
        for (std::string& line : differences(actual[key], expected[key], way.empty() ? key : way + "." + key))
            lines.push_back(std::move(line));
    }
    return lines;
}
