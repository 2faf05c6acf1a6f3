// The veteran uses, spends, raises, evolves and salvages what he owns, and each command has to bring
// what the tables and the screens promised, no less and no more. For a run through all that he has:
//
//     SIXFOLD_DEALS=all SIXFOLD_SEED=7 ./test debug -R tests/fair -V

#include <cstdlib>
#include <iostream>
#include <random>

#include "server/Player.h"
#include "src/data/BagRules.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/blood/SealRules.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/ResolveModeData.h"
#include "src/data/equip/EquipGrowth.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "src/enum/ItemId.h"
#include "src/managers/SvrManager.h"
#include "tests/client/ClientHarness.h"

namespace {

// How many there are of each, by a name that tells them apart. All that raises heroes' levels counts
// together, as the experience that it holds.
struct Things : std::map<std::string, std::int64_t> {
    using map::map;

    // A count that comes to zero leaves the map, so two Things are equal exactly when they hold
    // the same amounts, and an empty one means that nothing changed.
    Things& add(const std::string& name, std::int64_t count) {
        if (((*this)[name] += count) == 0) erase(name);
        return *this;
    }
    // With times at -1 this subtracts, which is how a difference between two states is made.
    Things& add(const Things& others, std::int64_t times = 1) {
        for (const auto& [name, count] : others) add(name, count * times);
        return *this;
    }
    Things& addItem(std::int64_t id, std::int64_t count);
    // Prices go in as negative counts. Where the amount spent is wanted as a positive one, the
    // callers add the result with times -1.
    Things& pay(const Prices& prices) {
        for (const Price& price : prices) addItem(price.item, -price.amount);
        return *this;
    }
};

// What the item's text promises: "Gives a hero 1,000 EXP."
std::int64_t experienceOf(std::int64_t item) {
    // Takes the digits wherever they stand and joins them, so "1,000" becomes 1000. The text has
    // to hold one number and no other digits, and std::stoll throws if there are none.
    std::string digits;
    for (const char c : tableRow("item", item)["info_en"].text()) {
        if (c >= '0' && c <= '9') digits += c;
    }
    return std::stoll(digits);
}

Things& Things::addItem(std::int64_t id, std::int64_t count) {
    // Three items of 1,000 EXP count as 3000 "experience" and not as three items, so change given
    // in smaller items does not show as a difference.
    const bool raises = std::ranges::count(ItemId::experienceItems, id) > 0;
    return raises ? add("experience", count * experienceOf(id)) : add("item " + std::to_string(id), count);
}

// Card 12 at evolution 1 is "hero 12+1". The level is not in the name, so raising a hero changes
// what was paid but not the count of heroes.
std::string heroName(std::int64_t card, std::int64_t evolution = 0) {
    return "hero " + std::to_string(card) + "+" + std::to_string(evolution);
}

std::string pieceName(std::int64_t id, std::int64_t evolution = 0, std::int64_t awakening = 0) {
    return "piece " + std::to_string(id) + "+" + std::to_string(evolution) + "*" + std::to_string(awakening);
}

std::string nameOf(const DOCardObject& hero) {
    return heroName(hero.cardId, hero.evoLv);
}

// Evolution and awakening are in the name but the level is not, so a piece that evolves counts as
// one piece gone and another come.
std::string nameOf(const DOEquipObject& piece) {
    return pieceName(piece.equip_Id, piece.equipJinjie, piece.wakeLv);
}

std::string sealName(std::int64_t id) {
    return "seal " + std::to_string(id);
}

// Of [kind, id, count].
Things reward(const Value& entry) {
    // Entries count from 1, and a missing third one means a count of 1. A kind that is neither
    // item, card nor equipment is taken for a seal.
    const std::int64_t id = entry.entry(2).integer();
    const std::int64_t count = entry.entry(3).integer(1);
    switch (entry.entry(1).integer()) {
        case ClintEnum::item:
            return Things().addItem(id, count);
        case ClintEnum::card:
            return {{heroName(id), count}};
        case ClintEnum::equip:
            return {{pieceName(id), count}};
        default:
            return {{sealName(id), count}};
    }
}

Things rewards(const Value& list) {
    Things all;
    for (const Value& entry : list) all.add(reward(entry));
    return all;
}

Things previewed(const AwardList& awards) {
    Things all;
    for (const AwardEntry& award : awards) {
        EXPECT_GT(award.num, 0) << "an empty promise of " << award.id;
        // For heroes addValue counts from 1 while evolutions count from 0: a value of 3 is
        // evolution 2, and a missing one is evolution 0.
        if (award.type == ClintEnum::card)
            all.add(heroName(award.id, award.addValue.value_or(1) - 1), award.num);
        else
            all.add(reward(Value::list({award.type, award.id, award.num})));
    }
    return all;
}

Things owned() {
    Things all;
    for (const auto& [item, count] : itemModeData.item) all.addItem(item, count);
    // Gold, diamonds and energy are read apart from the item list, but go under the same "item"
    // names that prices use, so that pay and addItem can be compared with them.
    for (const int item : {ClintEnum::gold, ClintEnum::diamond})
        all.addItem(item, itemModeData.getItemNumberById(item));
    all.addItem(ClintEnum::energy, roleInfoModeData.energy);
    for (const auto& [uid, hero] : cardModeData.roleCardList) all.add(nameOf(*hero), 1);
    for (const auto& [uid, piece] : equipModeData.equipList) all.add(nameOf(*piece), 1);
    for (const auto& [uid, seal] : bloodModeData.blood) all.add(sealName(seal->blood_Id), 1);
    // The level is left out: a skill counts as one thing, whatever its level.
    for (const auto& [skill, level] : cardModeData.criSkillNew) all.add("skill " + std::to_string(skill), 1);
    for (const std::int64_t frame : heroFrameModeData.allFrameList)
        all.add("frame " + std::to_string(frame), 1);
    for (const std::int64_t look : heroFrameModeData.allSkin) all.add("look " + std::to_string(look), 1);
    return all;
}

// Adds what the levels already passed have cost to what is left over in exp. A hero at level 3
// with 40 exp holds the cardExp of rows 1 and 2 plus 40.
std::int64_t experienceIn(const DOCardObject& hero) {
    std::int64_t sum = hero.exp;
    for (int level = 1; level < hero.lv; ++level) sum += tableRow("level", level)["cardExp"].integer();
    return sum;
}

// Sums the equipUp of the levels below the present one, so a piece at level 1 holds no gold.
std::int64_t goldIn(const DOEquipObject& piece) {
    std::int64_t sum = 0;
    for (int level = 1; level < piece.equipLv; ++level) sum += tableRow("level", level)["equipUp"].integer();
    return sum;
}

struct FairDeal : VeteranTest {
    FairDeal() {
        // Of most of what raises heroes there is little, so that large pieces have to give change.
        onPlayer([](server::Player& player) {
            for (const int item : ItemId::experienceItems) player.items[item] = 3;
            player.items[ItemId::experienceItems[4]] = 9999;
            player.diamond = 100000000;
            player.gold = 1000000000000;
        });
        // The client's data must be loaded anew after the player was changed on the server, or
        // owned would count the old state.
        signInAgain();
    }

    void TearDown() override {
        std::cout << deals << " commands were compared\n";
        // A test that passes over nearly all it meets would otherwise succeed without having
        // compared anything.
        EXPECT_GT(deals, 5);
    }

    // Some of them, or all in a long run, in an order of the seed's.
    template <class Map>
    std::vector<std::int64_t> someOf(const Map& things) {
        // The ids are copied before the first command is sent, because commands add to and remove
        // from the map they come from. An id may therefore be gone by the time its turn comes.
        std::vector<std::int64_t> ids;
        for (const auto& [id, thing] : things) ids.push_back(id);
        std::ranges::shuffle(ids, dice);
        if (!all) ids.resize(std::min<std::size_t>(ids.size(), 8));
        return ids;
    }

    // The code of the reply.
    std::string send(std::string_view command, Record fields) {
        // Written down first, because the fields are moved away in the next line. The failure
        // messages show it, so it names the latest command.
        last = std::string(command) + Value(fields).toJson();
        SvrManager::getInstance().s_httpRequest(command, {}, std::move(fields));
        // The reply has to be in before its code is read and before the caller counts again.
        awaitReplies();
        display.closeAll();
        ++deals;
        return traffic.last(command).reply["code"].text();
    }

    // What the command has changed. It has to be one that the client's screens would send.
    Things change(std::string_view command, Record fields, const std::function<void()>& applied = {}) {
        // Counts before and after and returns the difference: gains are positive, losses negative.
        // The function applied runs between the reply and the second count, for what the client
        // itself has to do once the command has succeeded.
        const Things before = owned();
        EXPECT_EQ(send(command, std::move(fields)), "success") << last;
        if (applied) applied();
        return owned().add(before, -1);
    }

    void expect(const Things& promised, std::string_view command, Record fields,
                const std::function<void()>& applied = {}) {
        Things changed = change(command, std::move(fields), applied);
        // Heroes bring looks along.
        std::erase_if(changed, [&](const auto& thing) {
            return thing.first.starts_with("look") && thing.second > 0 && !promised.contains(thing.first);
        });
        EXPECT_EQ(changed, promised) << last;
    }

    void use(std::int64_t id);
    void evolve(const DOCardObject& hero);
    void raise(const DOCardObject& hero);
    void salvage(const DOCardObject& hero);
    void grow(const DOEquipObject& piece);
    void salvage(const DOEquipObject& piece);

    // What was spent on a hero's skills and transfiguration, as far as this test has seen it.
    std::map<std::int64_t, Things> spent;
    // Experience comes back in whole items, so it is rounded down to a multiple of the smallest
    // one: if that held 100, a hero with 250 would return 200. A hero not yet seen has nothing in
    // spent and counts with his experience alone.
    Things investedIn(const DOCardObject& hero) {
        const std::int64_t smallest = experienceOf(ItemId::experienceItems[0]);
        return Things(spent[hero.roleCardId]).add("experience", experienceIn(hero) / smallest * smallest);
    }

    static const char* asked(const char* variable) { return std::getenv(variable); }
    const bool all = asked("SIXFOLD_DEALS") != nullptr;
    // Without a seed in the environment it is 1, so that plain runs draw the same numbers.
    std::mt19937 dice{asked("SIXFOLD_SEED") ? static_cast<unsigned>(std::atoi(asked("SIXFOLD_SEED"))) : 1u};
    std::string last;
    int deals = 0;
};

// The kinds of items are tried in turn and the first that fits decides, so the order matters: the
// plain case at the end is for items that none of the earlier ones has taken.
void FairDeal::use(std::int64_t id) {
    const Value row = tableRow("item", id);
    const Record one{{"itemId", id}, {"itemNum", 1}};
    const Things used = Things().addItem(id, -1);
    // One use takes useCount of the item, not one, and gives a single reward.
    if (row["isDebris"].integer() == 1)
        return expect(
            Things(reward(Value::list({1, row["awardsCard"], 1}))).addItem(id, -row["useCount"].integer()),
            "useItem", one);
    // What is paid is the recipe's pieces, so used plays no part here.
    if (const auto recipe = recipeOf(row))
        return expect(Things().pay({recipe->pieces}).addItem(recipe->newItemId, 1), "compositeItem",
                      {{"consumeId", std::to_string(id)}, {"compositeNum", 1}});
    // Items that cannot be used and those that clone heroes are passed over, without a command.
    if (row["isuse"].integer() != 1 || useOf(row) == ItemUse::CloneHero) return;
    // The clone item itself goes as well as what its equipCloneCost lists.
    if (useOf(row) == ItemUse::CloneEquipment)
        return expect(Things(used)
                          .pay(pricesInList(JsonManager::cell(row, "equipCloneCost")))
                          .add(pieceName(row["equipCloneToEquip"].integer()), 1),
                      "equipCopy", {{"copyItemId", id}});

    for (const auto& [column, kind] :
         {std::pair("toSkill", "skill "), {"photoFrameId", "frame "}, {"skinId", "look "}}) {
        // Numbers up to 1 in these columns unlock nothing.
        if (row[column].integer() <= 1) continue;
        const std::string unlocked = kind + row[column].text();
        // The first use takes the item if the thing is still locked. From then on it is owned, so
        // the second use must succeed and yet change nothing, not even the number of items.
        expect(owned().contains(unlocked) ? Things() : Things(used).add(unlocked, 1), "useItem", one);
        return expect({}, "useItem", one);
    }
    if (const Value choices = JsonManager::cell(row, "sAward"); choices.size() > 0) {
        // Each choice is tried once and uses up one item. The command counts choices from 1, at
        // counts them from 0.
        for (std::size_t n = 0; n < choices.size(); ++n)
            expect(Things(used).add(reward(choices.at(n))), "useItem", Record(one).set("choose", n + 1));
        return;
    }
    if (const Value draws = JsonManager::cell(row, "weightAward"); draws.size() > 0) {
        // Adding the used item back leaves just what was drawn, which has to equal one of the
        // possible draws completely. reward reads no more than the first three entries of each.
        const Things drawn = change("useItem", one).add(used, -1);
        EXPECT_TRUE(std::any_of(draws.begin(), draws.end(), [&](const Value& draw) {
            return reward(draw) == drawn;
        })) << last;
        return;
    }
    // Several at once must cost and give that many times as much: three items take three and bring
    // each award threefold.
    const int count = std::uniform_int_distribution(1, 5)(dice);
    expect(Things().add(used, count).add(rewards(JsonManager::cell(row, "mAward")), count), "useItem",
           Record(one).set("itemNum", count));
}

void FairDeal::raise(const DOCardObject& hero) {
    // Five levels are asked for at a time. The hero has to be the object in the client's list, as
    // his level and experience are read again after each reply.
    while (hero.lv < hero.getEvoLevel()) {
        const std::int64_t before = experienceIn(hero);
        const int level = hero.lv;
        const Things changed = change("cardLvUp", {{"card_Id", hero.roleCardId}, {"lvNumber", 5}});
        // What the items lose must be what the hero gains: if he goes from 100 to 700, the change
        // is -600. Too large an item therefore has to give change.
        EXPECT_EQ(changed, Things().add("experience", before - experienceIn(hero))) << last;
        // Without this, a command that succeeds but raises nothing would keep the loop running for
        // ever.
        if (hero.lv == level) return ADD_FAILURE() << last << " raised nothing";
    }
    for (int slot = 1; slot <= 3; ++slot) {
        // The costs are taken before the command, because the next training of this slot may have
        // another price. Slots that have no costs or cannot be paid are left out.
        const Prices costs = HeroGrowth::skillTraining(hero, slot).costs;
        if (costs.empty() || firstLacking(costs)) continue;
        expect(Things().pay(costs), "cardSkillUp", {{"card_Id", hero.roleCardId}, {"skillId", slot}});
        // pay makes the costs negative, and -1 turns them into the positive amounts that salvage
        // has to return.
        spent[hero.roleCardId].add(Things().pay(costs), -1);
    }
    const Value goal = HeroGrowth::goalStep(hero);
    const int potion = ItemId::potions[dice() % std::size(ItemId::potions)];
    // A hero without a goal, or below the level that it asks for, gets no potion.
    if (goal["backId"].integer() <= 0 || goal["levelLimit"].integer() > hero.lv) return;
    if (itemModeData.getItemNumberById(potion) == 0) return;
    expect(Things().addItem(potion, -1), "useBsItem", {{"cardUid", hero.roleCardId}, {"itemId", potion}});
    spent[hero.roleCardId].addItem(potion, 1);
}

// The heroes that leave for it are the least trained ones, and what was spent on them comes back.
void FairDeal::evolve(const DOCardObject& hero) {
    const auto step = HeroGrowth::nextEvolution(hero);
    if (!step || !step->isHeld()) return;
    // The promise is made before the command is sent, while evoLv still has the old value: "hero
    // 12+1" goes and "hero 12+2" comes.
    Things promised = Things().pay(step->items).add(nameOf(hero), -1);
    promised.add(heroName(hero.cardId, hero.evoLv + 1), 1);
    // Two copies of the same kind must be two heroes, so one that was picked is not picked again.
    std::set<std::int64_t> leaving;
    for (const HeroGrowth::Copy& copy : step->copies) {
        const DOCardObject* least = nullptr;
        for (const auto& [uid, other] : cardModeData.roleCardList) {
            // Heroes in battle or assisting, the one that evolves and those already picked cannot
            // leave.
            if (other->cardId != copy.card || other->evoLv != copy.evolution || other->isInBattleSelf() ||
                other->isInAssistSelf() || uid == hero.roleCardId || leaving.contains(uid))
                continue;
            // The lower level goes first; at equal levels the investments are compared as maps,
            // name by name. The first one found stays if both are equal.
            if (!least || std::pair(other->lv, investedIn(*other)) < std::pair(least->lv, investedIn(*least)))
                least = other.get();
        }
        leaving.insert(least->roleCardId);
        // The copy is lost, but his experience and what was spent on his skills and potions return
        // at once.
        promised.add(nameOf(*least), -1).add(investedIn(*least));
    }
    expect(promised, "cardTupo", {{"card_Id", hero.roleCardId}});
}

void FairDeal::salvage(const DOCardObject& hero) {
    const std::int64_t uid = hero.roleCardId;
    // This request has to come first, as its reply fills in the materials that the next line
    // reads.
    EXPECT_EQ(send("getResolveMaterials", {{"cardUid", uid}}), "success") << last;
    const Things yield = previewed(resolveModeData.getCardResolveMaterial());

    Things invested = investedIn(hero);
    // Evolutions are paid back step by step: a hero at evolution 2 returns the items and the
    // copies of steps 1 and 2. The copies come back at the evolution they had to have.
    for (int step = 1; step <= hero.evoLv; ++step) {
        invested.add(Things().pay(pricesInList(
                         JsonManager::cell(hero.getCSV(), "needEvoItem" + std::to_string(step)))),
                     -1);
        for (const Value& copy : JsonManager::cell(hero.getCSV(), "needCard" + std::to_string(step)))
            invested.add(heroName(copy.entry(1).integer(), copy.entry(2).integer()), 1);
    }
    // Once the investment is taken off, summon coins must be left and nothing else. A negative
    // rest would be something held back, a positive one something given for nothing.
    Things extra = Things(yield).add(invested, -1);
    EXPECT_EQ(extra.erase("item " + std::to_string(ClintEnum::SummonCoin)), 1u);
    EXPECT_EQ(extra, Things()) << last << " does not return what was spent";

    // The cost in diamonds is asked for while the hero is still there, as the arguments are worked
    // out before the command is sent. forgetHero runs after the reply and before the second count.
    expect(Things(yield)
               .add(nameOf(hero), -1)
               .addItem(ClintEnum::diamond, -ResolveModeData::getCardResolveCost(uid)),
           "cardResolve", {{"cardUid", uid}}, [uid] { ResolveModeData::forgetHero(uid); });
}

void FairDeal::grow(const DOEquipObject& piece) {
    const Record named{{"equipid", piece.roleEquipId}};
    // One command buys five levels for the price that getGold names for five. Exclusive pieces,
    // those at the player's level and those that are too dear are left out.
    if (!piece.isExclusive() && piece.equipLv < roleInfoModeData.level &&
        getGold(piece, 5) <= roleInfoModeData.gold)
        expect(Things().addItem(ClintEnum::gold, -getGold(piece, 5)), "equipLvUp",
               Record(named).set("ct", 5));

    // Shared by evolving and awakening, which differ in the command and in which number of the
    // name grows by one. Without a next step, or with something missing for it, nothing is sent.
    const auto take = [&](const std::optional<EquipStep>& step, const char* command, int evolution,
                          int awakening) {
        if (!step || !step->isHeld()) return;
        Things promised = Things().pay(step->items()).pay({step->gold}).add(nameOf(piece), -1);
        promised.add(pieceName(piece.equip_Id, piece.equipJinjie + evolution, piece.wakeLv + awakening), 1);
        if (step->needsCopy) {
            // The copy used up is a bare one that no hero wears, and of those the one with the
            // least gold in it. If two hold 300 and 120, then 120 comes back.
            std::int64_t least = -1;
            for (const auto& [uid, other] : equipModeData.equipList) {
                if (uid != piece.roleEquipId && other->inCard == 0 &&
                    nameOf(*other) == pieceName(piece.equip_Id))
                    least = least < 0 ? goldIn(*other) : std::min(least, goldIn(*other));
            }
            promised.add(pieceName(piece.equip_Id), -1).addItem(ClintEnum::gold, least);
        }
        expect(promised, command, named);
    };
    take(nextEvolution(piece), "equipEvo", 1, 0);
    // The step is looked up after the evolution above has been applied, so it starts from the
    // piece as it is by now.
    take(nextAwakening(piece), "equipWake", 0, 1);
}

void FairDeal::salvage(const DOEquipObject& piece) {
    const std::int64_t uid = piece.roleEquipId;
    const bool exclusive = piece.isExclusive();
    EXPECT_EQ(send(exclusive ? "getEquipExclusiveResolveMaterials" : "getEquipResolveMaterials",
                   {{"equipUid", uid}}),
              "success")
        << last;
    // Exclusive pieces have a request and a list of materials of their own; the two must be chosen
    // alike.
    const Things yield = previewed(exclusive ? resolveModeData.getEquipExclusiveResolveMaterial()
                                             : resolveModeData.getEquipResolveMaterial());

    Things invested = Things().addItem(ClintEnum::gold, goldIn(piece));
    // One step returns the items of its five slots, its gold and, if it needed one, a bare copy of
    // the piece.
    const auto addStep = [&](const Value& cost) {
        invested.add(Things().pay(pricesInSlots(cost, 5, "need", "num")), -1);
        invested.addItem(ClintEnum::gold, cost["goldCost"].integer());
        if (cost["needEquip"].integer() > 0) invested.add(pieceName(piece.equip_Id), 1);
    };
    for (int step = 1; step <= piece.equipJinjie; ++step)
        addStep(tableRow(exclusive ? "equipExclusiveUpgrade" : "equipEvo", step));
    for (int step = 1; step <= piece.wakeLv; ++step) addStep(tableRow("equipWake", step));
    // More than was spent is allowed here, unlike with heroes, but not less. The lookup works on a
    // copy because [] inserts names that are missing, which then count as 0.
    for (const auto& [name, count] : invested)
        EXPECT_GE(Things(yield)[name], count) << last << " does not return all of " << name;

    expect(Things(yield)
               .add(nameOf(piece), -1)
               .addItem(ClintEnum::diamond, -ResolveModeData::getEquipResolveCost(uid)),
           exclusive ? "equipExclusiveResolve" : "equipResolve", {{"equipUid", uid}},
           [uid] { ResolveModeData::forgetEquipment(uid); });
}

}  // namespace

TEST_F(FairDeal, itemsGiveWhatTheirRowsPromise) {
    // Half of what can be unlocked is still to be had.
    onPlayer([](server::Player& player) {
        // Skills and frames with even numbers are taken away, so that use meets both locked and
        // unlocked ones. The frame that the player wears stays.
        std::erase_if(player.uniqueSkills, [](const auto& skill) { return skill.first % 2 == 0; });
        std::erase_if(player.frames,
                      [&](std::int64_t frame) { return frame % 2 == 0 && frame != player.frame; });
    });
    signInAgain();
    for (const std::int64_t item : someOf(itemModeData.item)) use(item);
    expectSameAfterFreshLogin();
}

TEST_F(FairDeal, shopsSellAtTheirPrices) {
    // Without a jsonName the field is sent as an absent value.
    struct Shop {
        const char* table;
        const char* command;
        const char* jsonName = nullptr;
    };
    constexpr Shop shops[] = {{"shop", "getBuyGoods"},
                              {"arenaShop", "arenaExchange"},
                              {"arenaShopCross", "ArenaCrossExchange"},
                              {"towerShop", "towerExchange"},
                              {"worldShop", "exchange", "JSONWorldShop"},
                              {"worldShopCross", "exchange", "JSONWorldCrossShop"},
                              {"warfareShop", "exchange", "JSONWarfareShop"},
                              {"starWarShop", "exchange", "JSONStarWarShop"},
                              {"matchcampShop", "exchange", "JSONMatchShop"},
                              {"summonShop", "exchange", "JSONSummonShop"}};
    int sold = 0;
    for (const Shop& shop : shops) {
        for (const Value& row : JsonManager::getJson(shop.table)) {
            // A short run tries about one row in eight.
            if (!all && dice() % 8 != 0) continue;
            // Compared as a string, since == on two char pointers would compare addresses. Only
            // this command spells its fields goodsID and buyNum.
            const Record fields = shop.command == std::string("getBuyGoods")
                                      ? Record{{"goodsID", row["id"]}, {"buyNum", 1}}
                                      : Record{{"goodsId", row["id"].text()},
                                               {"goodsNum", 1},
                                               {"jsonName", shop.jsonName ? Value(shop.jsonName) : Value()}};
            const Things before = owned();
            // Uses send and not expect, because a shop may refuse. A refusal then has to leave
            // everything as it was, since the promise stays empty.
            const bool bought = send(shop.command, fields) == "success";
            Things promised;
            if (bought)
                promised = reward(Value::list({row["toIdType"].integer(), row["toId"], row["onceNum"]}))
                               .pay(pricesOf(row));
            Things changed = owned().add(before, -1);
            // Looks are left out altogether here, as bought heroes bring them along.
            std::erase_if(changed, [](const auto& thing) { return thing.first.starts_with("look"); });
            EXPECT_EQ(changed, promised) << shop.table << last;
            sold += bought;
        }
    }
    EXPECT_GT(sold, 3);
    expectSameAfterFreshLogin();
}

TEST_F(FairDeal, heroesReturnWhatTheyTook) {
    const std::vector<std::int64_t> uids = someOf(cardModeData.roleCardList);
    for (const std::int64_t uid : uids) {
        for (int step = 0; step < (all ? 30 : 2); ++step) {
            // Looked up anew in each round, because an evolution may have used this hero up as a
            // copy, his own round or another's.
            const auto hero = cardModeData.roleCardList.get(uid);
            // What the veteran's team had cost before is not known here.
            if (!hero || hero->isInBattleSelf()) break;
            raise(*hero);
            evolve(*hero);
        }
    }
    // Salvaging waits until all are trained, so that what spent has gathered over the rounds is
    // put to the test.
    for (const std::int64_t uid : uids) {
        const auto hero = cardModeData.roleCardList.get(uid);
        if (hero && !hero->isInBattleSelf() && !hero->isInAssistSelf()) salvage(*hero);
    }
    expectSameAfterFreshLogin();
}

TEST_F(FairDeal, allWhiteHeroesGoButThoseOnWhichSomethingWasSpent) {
    constexpr int white = 15;
    onPlayer([](server::Player& player) { player.totalPay = 100000; });
    signInAgain();
    Things promised;
    bool spends = true;
    for (const auto& [uid, hero] : cardModeData.roleCardList) {
        if (hero->getCSV()["aptitude"].integer() != white || hero->evoLv > 0 || hero->lv > 1 ||
            hero->isInBattleSelf() || hero->isInAssistSelf())
            continue;
        // On every second one, and be it only a training that fails.
        spends = !spends;
        if (spends) {
            EXPECT_EQ(send("cardSkillUp", {{"card_Id", uid}, {"skillId", 1}}), "success") << last;
        } else {
            promised.add(nameOf(*hero), -1)
                .addItem(ClintEnum::SummonCoin, *ResolveModeData::getWhiteCardResolveEach(white));
        }
    }
    EXPECT_EQ(send("getOneKeyNum2", {}), "success") << last;
    // The number that the reply announced, times the coins for each, must match the heroes counted
    // here.
    EXPECT_EQ(promised["item " + std::to_string(ClintEnum::SummonCoin)],
              resolveModeData.canResolveWhite15 * *ResolveModeData::getWhiteCardResolveEach(white));
    // The trainings above lie before the first count and so are not in the comparison. If one of
    // the trained heroes went too, his name would show up as a loss that was not promised.
    expect(promised, "onekeyResolveWhiteCard", {});
    expectSameAfterFreshLogin();
}

TEST_F(FairDeal, equipmentReturnsWhatItTook) {
    const std::vector<std::int64_t> uids = someOf(equipModeData.equipList);
    for (const std::int64_t uid : uids) {
        for (int step = 0; step < (all ? 30 : 2); ++step) {
            // A piece may be gone by now, used up as the copy for another one.
            if (const auto piece = equipModeData.equipList.get(uid)) grow(*piece);
        }
    }
    for (const std::int64_t uid : uids) {
        const auto piece = equipModeData.equipList.get(uid);
        // Pieces that a hero wears are not salvaged.
        if (piece && piece->inCard == 0) salvage(*piece);
    }
    expectSameAfterFreshLogin();
}

TEST_F(FairDeal, sealsAndSkillsSellForWhatIsShown) {
    for (const std::int64_t uid : someOf(bloodModeData.blood)) {
        const auto seal = bloodModeData.blood.get(uid);
        if (seal->inCard > 0) continue;
        // The cost is asked again for each level, and the raising ends once the seal is above
        // level 2 or has no next cost.
        while (const auto cost = nextSealLevelCost(*seal)) {
            if (seal->blv > 2) break;
            expect(Things().addItem(ClintEnum::bloodCoin, -*cost), "bloodLvUp",
                   {{"bloodUId", std::to_string(uid)}});
        }
        // The selling price is read after the raising and before the sale, so it includes what the
        // levels added.
        expect(Things()
                   .add(sealName(seal->blood_Id), -1)
                   .addItem(ClintEnum::bloodCoin, bloodModeData.getBloodSellSum(uid)),
               "sellBloodByAry", {{"sellList", Value::list({std::to_string(uid)})}});
    }
    for (const std::int64_t skill : someOf(cardModeData.criSkillNew)) {
        // Here the materials are previewed from the client's own tables, without a request
        // beforehand.
        expect(previewed(ResolveModeData::getSkillResolveMaterial(skill))
                   .add("skill " + std::to_string(skill), -1)
                   .addItem(ClintEnum::diamond, -ResolveModeData::getSkillResolveCost(skill)),
               "resolveSkill", {{"criSkill", std::to_string(skill)}});
    }
    expectSameAfterFreshLogin();
}
