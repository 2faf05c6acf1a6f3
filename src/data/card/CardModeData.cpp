/*
 * Keeps the hero collection, the formation and the display order in step with the server's
 * replies, and answers questions about them. join ties each reply or block to a handler, which
 * writes the new values, then sorts or updates the enhancements where these depend on them, and
 * tells listeners through events. The display order depends on levels, the formation and the
 * assist slots, so it has to be sorted after a change to one of them. Heroes are addressed by
 * unique id in the formation and the order, but several queries compare the card id, so that
 * copies of a card count alike.
 */
#include "src/data/card/CardModeData.h"

#include <algorithm>
#include <functional>
#include <set>
#include <utility>

#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/data/Columns.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/OpenFeatures.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/EnhanceModeData.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Team.h"
#include "src/enum/Unlock.h"

CardModeData cardModeData;

void CardModeData::join() {
    // One string may name several replies, parted by a space: both exchange replies go to
    // takeTeam. The points come both as a block and as a snapshot and share one handler.
    models.add("CardModeData", cardModeData)
        .reply("cardLvUp", &CardModeData::takeLevel)
        .reply("cardTupo", &CardModeData::takeEvolution)
        .reply("exchangeCard exchangeCardListAll", &CardModeData::takeTeam)
        .reply("cardSkillUp", &CardModeData::takeSkill)
        .reply("exchangeSkin", &CardModeData::takeSkin)
        .reply("addChangeCriSkill", &CardModeData::takeUniqueSkill)
        .reply("criskillLv", &CardModeData::takeUniqueSkillLevel)
        .reply("useBsItem", &CardModeData::takeTransfiguration)
        .reply("resolveSkill", &CardModeData::loseUniqueSkill)
        .block("roleCard", &CardModeData::reflishCard)
        .block("points", &CardModeData::reflishPoints)
        .snapshot("bD", &CardModeData::reflishCardAry)
        .snapshot("rCSkill", &CardModeData::takeUniqueSkills)
        .snapshot("rC",
                  [](CardModeData& model, const Value& block) {
                      model.roleCardList.keepListed(block);
                      // reflishCard only appends ids that are not yet in the order. Without this
                      // step, ids of heroes that the snapshot no longer lists would stay in it.
                      model.cardSortAry.clear();
                      model.reflishCard(block);
                  })
        .snapshot("bianshen", &CardModeData::refilshBianshen)
        .snapshot("points", &CardModeData::reflishPoints);
}

void CardModeData::dispatchEvent(const char* name, const Value& data) const {
    dataEvent.dispatchEventSync({name, data});
}

// --- Replies

void CardModeData::takeLevel(const Value& reply) {
    auto hero = roleCardList.get(reply["cardId"].integer());
    // For an unknown hero both values are 0 and changed stays false, so nothing is written through
    // the null pointer.
    int level = hero ? toInt(reply["cardLv"], hero->lv) : 0;
    std::int64_t exp = hero ? reply["cardExp"].integer(hero->exp) : 0;
    bool changed = hero && (hero->lv != level || hero->exp != exp);
    if (changed) {
        hero->lv = level;
        hero->exp = exp;
        // The level is part of the sort key, so the order has to follow it.
        sortAllCard();
    }
    enhanceModeData.updateAllEnhance();
    // A reply that brings the stored values again still updates the enhancements, but sends no
    // events.
    if (!changed) return;
    dispatchEvent(eventCardLvUp, true);
    dispatchEvent(reflishCardRedEvent, true);
}

void CardModeData::takeEvolution(const Value& reply) {
    auto hero = roleCardList.get(reply["cardId"].integer());
    int evolution = hero ? toInt(reply["cardTupo"], hero->evoLv) : 0;
    // This part runs only when the step differs from the stored one. Its event, true, goes out
    // while the consumed heroes are still in the collection.
    if (hero && hero->evoLv != evolution) {
        hero->evoLv = evolution;
        enhanceModeData.updateAllEnhance();
        dispatchEvent(eventCardTupo, true);
        dispatchEvent(reflishCardRedEvent, true);
    }
    std::vector<std::int64_t> consumed;
    for (const Value& uid : reply["expendCard"]) consumed.push_back(uid.integer());
    // The consumed heroes have to leave before the sort and the second update, or both would still
    // count them. The closing event, false, follows on each reply, even if the hero is unknown or
    // the step is unchanged.
    removeCards(consumed);
    sortAllCard();
    wearNewSkin(hero.get(), reply["newSkin"].integer());
    enhanceModeData.updateAllEnhance();
    dispatchEvent(eventCardTupo, false);
    dispatchEvent(reflishCardRedEvent, true);
}

void CardModeData::takeTeam(const Value& reply) {
    equipModeData.reflishAllEquip(reply["equipAry"]);
    equipModeData.reflishEquipAry(reply["battleAryDB"]);
    // The formation has to be in place before the sort further down, which puts placed heroes
    // last.
    reflishCardAry(reply["battleAryDB"]);
    // Seals and fates are taken over only if the reply carries them; otherwise the stored ones
    // stay.
    if (reply["roleBlood"].present()) bloodModeData.reflishAllBlood(reply["roleBlood"]);
    if (reply["bloodBattle"].present()) bloodModeData.reflishBloodBattle(reply["bloodBattle"]);
    if (reply["roleFate"].present()) roleFateModeData.refreshFata(reply["roleFate"]);
    // The sort key asks placedHeroes, which reads the formation and the assist slots. Sorting
    // before both are taken over would rank the heroes by the old team.
    sortAllCard();
    enhanceModeData.updateAllEnhance();
    dispatchEvent(eventCardExchangeAll, Record());
    dispatchEvent(reflishCardRedEvent, true);
}

void CardModeData::takeSkill(const Value& reply) {
    auto hero = roleCardList.get(reply["card_id"].integer());
    if (!hero) return;
    // Skill numbers 1 to 3 pick entries 0 to 2 of these pointers, so the level is written straight
    // into the hero. Another number changes no level, yet the events still go out.
    int* const levels[] = {&hero->skillLv1, &hero->skillLv2, &hero->skillLv3};
    std::int64_t number = reply["skillNumber"].integer();
    if (number >= 1 && number <= 3) *levels[number - 1] = toInt(reply["skillLv"], *levels[number - 1]);
    enhanceModeData.updateAllEnhance();
    dispatchEvent(eventCardSkillUp,
                  Record{{"skillNumber", reply["skillNumber"]}, {"isUpSuccess", reply["isUpSuccess"]}});
    dispatchEvent(reflishCardRedEvent, true);
}

void CardModeData::takeSkin(const Value& reply) {
    if (auto hero = roleCardList.get(reply["cuid"].integer())) hero->skin = reply["skin"].integer(hero->skin);
    dispatchEvent(eventExchangeSkin, true);
}

void CardModeData::takeUniqueSkill(const Value& reply) {
    if (auto hero = roleCardList.get(reply["cuid"].integer())) hero->cris = reply["cris"].integer();
    enhanceModeData.updateAllEnhance();
    dispatchEvent(eventExchangeCris, true);
    dispatchEvent(reflishCardRedEvent, true);
}

void CardModeData::gainUniqueSkill(std::int64_t skill) {
    // A skill gained starts at level 0, and this also resets the level if the skill is already
    // there.
    criSkillNew[skill] = 0;
}

void CardModeData::takeUniqueSkills(const Value& levels) {
    // A snapshot replaces the whole set: a skill that it does not name is gone afterwards.
    criSkillNew.clear();
    for (const auto& [skill, level] : levels.members()) criSkillNew[Value(skill).integer()] = toInt(level);
}

void CardModeData::takeUniqueSkillLevel(const Value& reply) {
    // Here "cuid" names the skill, not a hero.
    if (std::int64_t skill = reply["cuid"].integer()) criSkillNew[skill] = toInt(reply["clv"]);
    enhanceModeData.updateAllEnhance();
    dispatchEvent(eventExchangeCris, true);
    dispatchEvent(criskillLvEvent, true);
    dispatchEvent(reflishCardRedEvent, true);
}

void CardModeData::takeTransfiguration(const Value& reply) {
    std::int64_t uid = reply["cardUid"].integer();
    std::int64_t step = reply["bsId"].integer();
    // The exchange stores the new step and returns the old one, 0 for a hero without an entry.
    // With 3 stored, a reply of 4 stores 4 and counts as a change; the same reply again returns 4
    // and does not. A step of 0 or less leaves the map untouched.
    bool changed = step > 0 && std::exchange(biansheng[uid], step) != step;
    wearNewSkin(roleCardList.get(uid).get(), reply["newSkin"].integer());
    // This event goes out with each reply, while newBsEvent waits for a real change and for the
    // updated enhancements.
    dispatchEvent(bsEvent, true);
    if (!changed) return;
    enhanceModeData.updateAllEnhance();
    dispatchEvent(newBsEvent, true);
}

void CardModeData::loseUniqueSkill(const Value& reply) {
    std::int64_t skill = reply["delSkill"].integer();
    criSkillNew.erase(skill);
    // A hero may still wear the lost skill; clearing it keeps heroes from pointing at a skill that
    // the player no longer has.
    for (const auto& [uid, hero] : roleCardList) {
        if (hero->cris == skill) hero->cris = 0;
    }
    dispatchEvent(reflishCardRedEvent, true);
}

void CardModeData::wearNewSkin(DOCardObject* hero, std::int64_t skin) {
    // Zero or less means that the reply brought no skin. A new one is added to the skin model even
    // when the hero is unknown.
    if (skin <= 0) return;
    heroFrameModeData.addSkinId(skin);
    if (hero) hero->skin = skin;
}

// --- The collection

AwardList CardModeData::reflishCard(const Value& block) {
    AwardList gains;
    // A set of the ids already in the order, so that a hero whose record comes again is not listed
    // twice.
    std::set<std::int64_t> listed(cardSortAry.begin(), cardSortAry.end());
    std::int64_t skin = 0;  // as the record names it; a hero without wears the card's first look
    auto refresh = [&](DOCardObject& hero, const Value& record) {
        // The second callback reads the skin that this one leaves behind, so for a new hero this
        // one has to run first. It keeps the record's own value, since updateCardData replaces a 0
        // in the hero by the card's default.
        skin = record["skin"].integer();
        hero.updateCardData(record);
        if (listed.insert(hero.roleCardId).second) cardSortAry.push(hero.roleCardId);
    };
    roleCardList.mergeRecords(block, refresh, [&](const DOCardObject& hero) {
        // A card without a table row only raises a tip; the hero is still kept and counted among
        // the gains.
        if (hero.getCSV().isAbsent()) hooks.showTip(std::to_string(hero.cardId) + "无此卡片");
        gains.push({ClintEnum::card, hero.cardId, 1});
        if (skin != 0) heroFrameModeData.addSkinId(skin);
        return true;
    });
    sortAllCard();
    dispatchEvent(reflishAllCardEvent, true);
    dispatchEvent(reflishCardRedEvent, true);
    return gains;
}

void CardModeData::removeCards(const std::vector<std::int64_t>& uids) {
    // Order, transfiguration and hero go together, so that no entry outlives its hero. The
    // formation and the assist slots are left alone, and so is sorting, which is up to the caller.
    for (std::int64_t uid : uids) {
        std::erase(cardSortAry, uid);
        biansheng.erase(uid);
        roleCardList.erase(uid);
    }
}

std::shared_ptr<DOCardObject> CardModeData::heroAt(int position) const {
    // Positions count from 1 and entries from 0, so position 6 reads entry 5. An empty position
    // holds id 0, which yields no hero.
    return roleCardList.get(cardBattleAry.at(position - 1));
}

int CardModeData::positionOf(std::int64_t cardId) const {
    for (int position = 1; position <= Team::positions; ++position) {
        auto hero = heroAt(position);
        // Compares the card and not the unique id, so another copy of the same card finds the
        // position too. The lowest matching position wins.
        if (hero && hero->cardId == cardId) return position;
    }
    return 0;
}

// Wraps round after the last position: with 5 chosen and a hero only at 2, the steps go 5, 6, 1,
// 2. A choice that already holds a hero stays.
void CardModeData::initCardChoose() {
    // Six steps lead back to where they began.
    for (int step = 0; step < cardBattleAry.length() && !chosenHero(); ++step)
        choose = choose % cardBattleAry.length() + 1;
}

void CardModeData::reflishCardAry(const Value& formation) {
    for (int i = 0; i < cardBattleAry.length(); ++i)
        cardBattleAry[i] = formation[column("position", i + 1)].integer();
}

void CardModeData::reflishPoints(const Value& powers) {
    // Cleared first, so a position that the block leaves out has no figure rather than an outdated
    // one.
    points.clear();
    for (int position = 1; position <= Team::positions; ++position) {
        Value power = powers[column("pos", position)];
        if (power.present()) points[position] = power.number();
    }
    dispatchEvent(attrEvent, true);
}

void CardModeData::refilshBianshen(const Value& records) {
    biansheng.clear();
    for (const Value& record : records) biansheng[record["card_uid"].integer()] = record["bs_id"].integer();
}

Array<std::int64_t> CardModeData::placedHeroes() const {
    // A copy, so callers may sort it freely. Empty positions stay in it as 0.
    Array<std::int64_t> placed = cardBattleAry;
    for (auto [slot, uid] : roleFateModeData.fataAssiset) placed.push(uid);
    return placed;
}

// Sorts by a falling key in which one level weighs as much as 100 in the card id. A free hero of
// level 50 with card 1001 gets 1 + 5000 + 1001 = 6002; a placed one gets -1000000 + 5000 + 1001 =
// -993999 and so sinks below it.
void CardModeData::sortAllCard() {
    Array<std::int64_t> placed = placedHeroes();
    auto key = [&](std::int64_t uid) {
        auto hero = roleCardList.get(uid);
        // Heroes that are placed come last.
        double base = placed.indexOf(uid) < 0 ? 1 : -1000000;
        return hero ? base + 100.0 * hero->lv + static_cast<double>(hero->cardId) : base;
    };
    cardSortAry.sortByKey(key, std::greater<>());
}

// --- The team

int CardModeData::battleAryNum() const {
    // Six entries less the empty ones: a formation with two zeros gives 4.
    return cardBattleAry.length() - static_cast<int>(std::ranges::count(cardBattleAry, 0));
}

int CardModeData::battleAryMax() const {
    for (int position = 1; position <= Team::positions; ++position) {
        // The first locked position ends the count, so positions have to open in order. With 4
        // locked the result is 3, whatever 5 and 6 are.
        if (!isFeatureOpen(column(Unlock::teamPlace, position))) return position - 1;
    }
    return Team::positions;
}

int CardModeData::getUnlockLv() const {
    int open = battleAryMax();
    return open < Team::positions ? JsonManager::moudel(column(Unlock::teamPlace, open + 1)) : 0;
}

Array<const DOCardObject*> CardModeData::getCardListNotOnAry() const {
    // In the order of the collection, so that one walk through both tells who is missing here.
    Array<std::int64_t> placed = placedHeroes();
    // Both sides have to rise by id for the single walk. With 0, 0, 7, 9 placed and 5, 7, 8 owned,
    // 5 and 8 remain; the zeros are passed over. The pointers returned are borrowed from the
    // collection and must not be used after their heroes leave it.
    std::ranges::sort(placed);
    auto next = placed.begin();
    Array<const DOCardObject*> heroes;
    heroes.reserve(roleCardList.size());
    for (const auto& [uid, hero] : roleCardList) {
        while (next != placed.end() && *next < uid) ++next;
        if (next == placed.end() || *next != uid) heroes.push_back(hero.get());
    }
    return heroes;
}

Array<std::int64_t> CardModeData::getCardNotBattleInAssist(int slot) const {
    Array<std::int64_t> uids;
    auto own = roleFateModeData.fataAssiset.find(slot);
    // The list of free heroes leaves out the one in this slot, so it is added here, ahead of them.
    if (own != roleFateModeData.fataAssiset.end()) uids.push(own->second);
    for (const auto& hero : getCardListNotOnAry()) uids.push(hero->roleCardId);
    return uids;
}

int CardModeData::getCardNumByConfigData(std::int64_t cardId, int evolution, bool onlyFree) const {
    return std::any_of(roleCardList.begin(), roleCardList.end(), [&](const auto& owned) {
        const DOCardObject& hero = *owned.second;
        return hero.cardId == cardId && hero.evoLv == evolution &&
               !(onlyFree && (hero.isInBattleSelf() || hero.isInAssistSelf()));
    });
}

bool CardModeData::isArrInHero() const {
    // Without an unlocked free position no hero can join, so the cards need not be compared.
    if (battleAryNum() >= battleAryMax()) return false;
    // Collects cards, not unique ids: with cards 101 and 102 placed, a second 101 does not count
    // as new, but a 103 does. Heroes in assist slots count as placed, and ids without a hero are
    // skipped.
    std::set<std::int64_t> cards;
    for (std::int64_t uid : placedHeroes()) {
        if (auto hero = roleCardList.get(uid)) cards.insert(hero->cardId);
    }
    return std::ranges::any_of(roleCardList,
                               [&](const auto& owned) { return !cards.contains(owned.second->cardId); });
}

bool CardModeData::cardRed() const {
    for (int position = 1; position <= Team::positions; ++position) {
        // Empty positions are skipped, and the first hero that can grow settles the answer.
        if (auto hero = heroAt(position); hero && hero->reflisRed()) return true;
    }
    return isArrInHero();
}
