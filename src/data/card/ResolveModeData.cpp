/*
 * Stores the server's answers about decomposition and removes from the other models what has been
 * decomposed. join ties each reply to the list it fills; the getters then turn stored ids into
 * owned objects. Removal comes before the event in every path, so listeners already see the thing
 * gone. Fees for heroes and equipment come from one table by evolution, while unique skills are
 * worked out here from their level.
 */
#include "src/data/card/ResolveModeData.h"

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/Price.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/equip/EquipModeData.h"
#include "src/enum/ClintEnum.h"

ResolveModeData resolveModeData;

namespace {

constexpr std::int64_t feePerSkillLevel = 200;

// The places of a list are no unique ids, so only a map names any.
Array<std::int64_t> uidsOf(const Value& map) {
    Array<std::int64_t> uids;
    if (!map.isMap()) return uids;
    // The ids are the keys of the map, sent as text; the values are ignored.
    for (const auto& member : map.members()) uids.push(Value(member.first).integer());
    return uids;
}

AwardList materialsOf(const Value& sent) {
    AwardList materials;
    for (const Value& hero : sent["cardArr"])
        materials.push({ClintEnum::card, hero.entry(1).integer(), 1, toInt(hero.entry(2))});
    for (const Value& piece : sent["equipArr"]) materials.push({ClintEnum::equip, piece.integer(), 1, 0});
    // Items arrive as a map from id to count, unlike heroes and equipment, which are listed singly
    // and count 1 each.
    for (const auto& [item, count] : sent["itemArr"].members())
        materials.push({ClintEnum::item, Value(item).integer(), count.integer(), 0});
    return materials;
}

template <class Thing>
Array<std::shared_ptr<Thing>> stillOwned(const Array<std::int64_t>& uids, const Owned<Thing>& owned) {
    Array<std::shared_ptr<Thing>> things;
    for (std::int64_t uid : uids) {
        // The stored answer can be older than the bag, so ids that have gone since are passed
        // over.
        if (auto thing = owned.get(uid)) things.push(thing);
    }
    return things;
}

std::int64_t feeAt(int evolution) {
    return tableRow("decomposeCost", evolution)["cost"].integer();
}

}  // namespace

void ResolveModeData::join() {
    using Resolve = ResolveModeData;
    // Makes a handler for one list. The handler keeps the key as a bare pointer, which holds
    // because string literals live as long as the program.
    auto uids = [](auto list, const char* key) {
        return [=](Resolve& model, const Value& reply) { model.*list = uidsOf(reply[key]); };
    };
    auto materials = [](auto list, const char* key) {
        return [=](Resolve& model, const Value& reply) { model.*list = materialsOf(reply[key]); };
    };
    models.add("ResolveModeData", resolveModeData)
        .reply("getResolubleList", uids(&Resolve::cardResolveList, "resolubleList"))
        .reply("getResolveMaterials", materials(&Resolve::curCardMaterialList, "materialsArr"))
        .reply("getEquipResolubleList", uids(&Resolve::equipResolveList, "equipResolubleList"))
        .reply("getEquipResolveMaterials", materials(&Resolve::curEquipMaterialList, "equipMaterialsArr"))
        .reply("getEquipExclusiveResolubleList",
               uids(&Resolve::equipExclusiveResolveList, "equipResolubleList"))
        .reply("getEquipExclusiveResolveMaterials",
               materials(&Resolve::curEquipExclusiveMaterialList, "equipMaterialsArr"))
        .reply("getOneKeyNum getOneKeyNum2",
               [](Resolve& model, const Value& reply) {
                   model.canResolveWhite15 = toInt(reply["whiteCardNum"]);
               })
        .reply("onekeyResolveWhiteCard", &Resolve::takeWhiteHeroes)
        .reply("cardResolve equipResolve equipExclusiveResolve");
}

void ResolveModeData::takeWhiteHeroes(const Value& reply) {
    // A reply without the list changes nothing and raises no event.
    if (!reply["resolveList"].present()) return;
    cardModeData.removeCards(uidsOf(reply["resolveList"]));
    // The order is rebuilt before the event, so that listeners read the shortened bag already
    // sorted.
    cardModeData.sortAllCard();
    dataEvent.dispatchEventSync({resolveCardEvent});
}

Array<std::shared_ptr<DOCardObject>> ResolveModeData::getCardResolveList() const {
    return stillOwned(cardResolveList, cardModeData.roleCardList);
}

Array<std::shared_ptr<DOEquipObject>> ResolveModeData::getEquipResolveList() const {
    return stillOwned(equipResolveList, equipModeData.equipList);
}

Array<std::shared_ptr<DOEquipObject>> ResolveModeData::getEquipExclusiveResolveList() const {
    return stillOwned(equipExclusiveResolveList, equipModeData.equipList);
}

std::int64_t ResolveModeData::getCardResolveCost(std::int64_t uid) {
    auto hero = cardModeData.roleCardList.get(uid);
    return hero ? feeAt(hero->evoLv) : 0;
}

std::int64_t ResolveModeData::getEquipResolveCost(std::int64_t uid) {
    auto piece = equipModeData.equipList.get(uid);
    // A piece's equipJinjie is looked up in the same fee table as a hero's evolution.
    return piece ? feeAt(piece->equipJinjie) : 0;
}

std::int64_t ResolveModeData::getSkillResolveCost(std::int64_t skill) {
    // Level 3 costs 600, and a skill still at level 0 costs nothing.
    return feePerSkillLevel * HeroGrowth::uniqueSkillLevel(skill);
}

AwardList ResolveModeData::getSkillResolveMaterial(std::int64_t skill) {
    // Adding up by item merges what several levels took of the same item, and the map yields the
    // materials in the order of their ids.
    std::map<std::int64_t, std::int64_t> totals;
    auto add = [&totals](const Prices& items) {
        for (const Price& item : items) totals[item.item] += item.amount;
    };
    // What one manual is worth is itself a list of items, found through the skill's "toItem". It
    // is counted once even at level 0.
    Prices manual = pricesInList(tableRow("item", tableRow("skill", skill)["toItem"])["skillBookSell"]);
    add(manual);
    // Reaching level 3 used rows 1, 2 and 3, since training at stored level 0 reads row 1.
    for (int level = 1; level <= HeroGrowth::uniqueSkillLevel(skill); ++level) {
        Value cost = tableRow("skillUniqueLevel", level);
        if (cost.isAbsent()) break;
        add(pricesInSlots(cost, 3, "need", "num"));
        // If both rows of a level 2 skill ask for a book and a manual is worth 10 of an item, that
        // makes 30 with the first one.
        if (cost["needSkillBook"].integer() > 0) add(manual);
    }

    AwardList materials;
    for (const auto& [item, count] : totals) materials.push({ClintEnum::item, item, count});
    return materials;
}

void ResolveModeData::forgetHero(std::int64_t uid) {
    cardModeData.removeCards({uid});
    dataEvent.dispatchEventSync({resolveCardEvent});
}

void ResolveModeData::forgetEquipment(std::int64_t uid) {
    equipModeData.equipList.erase(uid);
    dataEvent.dispatchEventSync({resolveEquipEvent});
}

void ResolveModeData::forgetExclusive(std::int64_t uid) {
    // Exclusive pieces live in the same list as the others; only the event differs, so that the
    // right screen can respond.
    equipModeData.equipList.erase(uid);
    dataEvent.dispatchEventSync({resolveEquipExclusiveEvent});
}

std::optional<std::int64_t> ResolveModeData::getWhiteCardResolveEach(int aptitude) {
    for (const Value& pair : systemList(SystemRow::salvageYields)) {
        if (pair.entry(1).integer() == aptitude) return pair.entry(2).integer();
    }
    // An aptitude that is not listed gives nothing, which a caller can tell from a listed yield of
    // 0.
    return std::nullopt;
}
