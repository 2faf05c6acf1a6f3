/*
 * Handles what a player does with heroes: raising levels, evolving, training skills, changing
 * looks, transfiguring, and placing them in the team or in assist slots. A command finds the hero
 * through the player, checks it against the game tables, takes the cost and replies with the new
 * values. Levels and evolution depend on each other, since evolution sets the level cap and a hero
 * has to reach that cap to evolve. Costs booked with spendOn stay on the hero's record, which
 * consumeCopy consults when it picks a hero to give up. Team and assists share one rule that their
 * changes enforce: the same card may not stand in two places.
 */
#include <algorithm>
#include <string>
#include <tuple>
#include <vector>

#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Goods.h"
#include "server/Training.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"
#include "src/enum/SystemRow.h"
#include "src/enum/Unlock.h"

namespace server {

namespace {

// The player level that opens an assist slot, counted from 1.
std::int64_t assistLevel(GameTables& tables, std::int64_t slot) {
    // The slot must be at least 1, as slot 1 reads index 0. assistList checks the range before it
    // calls this, and inviteAssists counts from 1 to 3.
    return tables.systemNumber(SystemRow::assistSlotLevels[slot - 1]);
}

Value cardOf(Call& call, const Hero& hero) {
    return call.world.tables["card"].find(hero.card);
}

std::int64_t levelCap(Call& call, const Hero& hero) {
    // The list starts with the cap of a hero that has not evolved: evolution 0 reads entry 1,
    // evolution 2 reads entry 3.
    return cardOf(call, hero)["heroEvoLevel"].decoded().entry(hero.evolution + 1).integer();
}

// Raises a hero by the levels asked for, as far as its evolution and the bag allow. The
// smallest items go first.
void cardLvUp(Call& call) {
    Hero& hero = call.player.hero(call.id("card_Id"));
    const std::int64_t cap = levelCap(call, hero);
    require(hero.level < cap, "kRoleCardCommon_Tupo");
    // One call asks for 1 to 5 levels, whatever the client sends, and never for more than the cap:
    // at level 38 with a cap of 40, a wish for 5 gives a goal of 40.
    const std::int64_t goal = std::min(cap, hero.level + std::clamp<std::int64_t>(call.id("lvNumber"), 1, 5));

    const std::int64_t before = hero.level;
    const Table& levels = call.world.tables["level"];
    // Turns experience into levels until it runs out or the given level is reached. The experience
    // kept on the hero counts from its present level, so each rise subtracts its price. The
    // minimum of 1 keeps a row that reads 0 from giving levels away.
    const auto rise = [&](std::int64_t highest) {
        while (hero.level < highest) {
            const std::int64_t needed =
                std::max<std::int64_t>(1, levels.find(hero.level)["cardExp"].integer());
            if (hero.exp < needed) return;
            hero.exp -= needed;
            ++hero.level;
        }
    };
    bool fed = false;
    for (std::size_t n = 0; n < std::size(experienceOfItem); ++n) {
        const int item = ItemId::experienceItems[n];
        // Rising comes before the first item and after each one, so experience already on the hero
        // is used up first and no item is spent once the goal is reached. With 30 experience, 100
        // needed and items worth 50, two items are eaten, and the hero rises one level with 30
        // left.
        for (rise(goal); hero.level < goal && call.player.owned(item) > 0; rise(goal)) {
            call.player.spend(item, 1);
            hero.exp += experienceOfItem[n];
            fed = true;
        }
    }
    // Falling short of the goal is fine as long as an item was eaten. The request is refused only
    // if there was nothing to eat and the stored experience did not reach the goal.
    require(fed || hero.level == goal, "itemNotEnough");
    rise(cap);  // what a large item gave beyond the goal is not lost
    // At its cap a hero takes no more, and the change comes back in smaller items.
    if (hero.level == cap) call.player.gain(itemsOfExperience(hero.exp));
    // Counts the levels really gained, which may be more than were asked for.
    countDeed(call.player, Deed::heroLevel, hero.level - before);
    call.reply.set("cardId", hero.uid).set("cardLv", hero.level).set("cardExp", std::to_string(hero.exp));
}

// The look that comes with the hero's present evolution; 0 for none.
std::int64_t skinOfEvolution(Call& call, const Hero& hero) {
    std::int64_t found = 0;
    for (const Value& skin : cardOf(call, hero)["skin"].decoded()) {
        // Looks with an evoNum of 0 do not belong to an evolution. Skipping them keeps a hero at
        // evolution 0 from matching them. If several looks fit, the last in the card's list is
        // taken.
        const std::int64_t step = call.world.tables["skin"].find(skin)["evoNum"].integer();
        if (step != 0 && step == hero.evolution) found = skin.integer();
    }
    return found;
}

void wearNewSkin(Call& call, Hero& hero, std::int64_t skin) {
    // A value of 0 means that there is no look to give; the hero then keeps what it wears and
    // newSkin is left out of the reply.
    if (skin <= 0) return;
    call.player.skins.insert(skin);
    hero.skin = skin;
    call.reply.set("newSkin", skin);
}

// The least trained hero of a kind that stands nowhere leaves, for the evolution of another. What was
// spent on it comes back.
std::int64_t consumeCopy(Call& call, const Hero& evolving, std::int64_t card, std::int64_t evolution) {
    Player& player = call.player;
    // Tuples compare from left to right: the lower level goes first, then the lower experience,
    // and what was spent decides only between heroes equal in both.
    const auto training = [](const Hero& hero) { return std::tie(hero.level, hero.exp, hero.spent); };
    const Hero* found = nullptr;
    for (const auto& [uid, hero] : player.heroes) {
        // The evolving hero may be of the wanted card and evolution itself, so it is ruled out by
        // uid. Among equally trained copies the first one found stays chosen, as only a strictly
        // smaller one replaces it.
        if (uid != evolving.uid && hero.card == card && hero.evolution == evolution && !player.inTeam(uid) &&
            !player.inAssist(uid) && (!found || training(hero) < training(*found)))
            found = &hero;
    }
    require(found, "kRoleCardCommon_Tupo");
    player.gain(trainingOf(player.tables(), *found));
    // Copied before the erase, after which found points to a hero that no longer exists. The
    // training is given back above for the same reason.
    const std::int64_t uid = found->uid;
    player.heroes.erase(uid);
    return uid;
}

void cardTupo(Call& call) {
    Player& player = call.player;
    Hero& hero = player.hero(call.id("card_Id"));
    const Value card = cardOf(call, hero);
    const std::int64_t next = hero.evolution + 1;
    // The hero must stand at the cap of its present evolution, and evoChange must have an entry
    // for the next one.
    require(hero.level >= levelCap(call, hero) &&
                next <= static_cast<std::int64_t>(card["evoChange"].decoded().size()),
            "kRoleCardCommon_Tupo");

    spendAll(player, card["needEvoItem" + std::to_string(next)]);
    std::vector<Value> consumed;
    // Each need names a card and the evolution its copy must have. A copy leaves the player at
    // once, so a need that is listed twice takes two different heroes.
    for (const Value& need : card["needCard" + std::to_string(next)].decoded()) {
        consumed.emplace_back(consumeCopy(call, hero, need.entry(1).integer(), need.entry(2).integer()));
    }

    // Must be set before the look is chosen, because skinOfEvolution goes by the hero's present
    // evolution.
    hero.evolution = next;
    ++player.evolutions;
    wearNewSkin(call, hero, skinOfEvolution(call, hero));
    call.reply.set("cardId", hero.uid).set("cardTupo", next).set("expendCard", Value::list(consumed));
}

// The chance of a training in percent stands only in the text that the player reads.
std::size_t trainingChance(const Value& row) {
    // Takes the first digit and at most two characters after it, enough for 100. std::stoul stops
    // at the first character that is not a digit, so "Chance 85% to rise" gives "85%" and then 85.
    // A text without digits counts as 100.
    const std::string text = row["info_en"].text();
    const std::size_t digits = text.find_first_of("0123456789");
    return digits == text.npos ? 100 : std::stoul(text.substr(digits, 3));
}

// Pays and notes the cost on the hero. The payment comes first, so that a refused one is not
// noted.
void spendOn(Call& call, Hero& hero, const Items& costs) {
    call.player.spend(costs);
    add(hero.spent, costs);
}

void cardSkillUp(Call& call) {
    Hero& hero = call.player.hero(call.id("card_Id"));
    const std::int64_t slot = call.id("skillId");
    require(slot >= 1 && slot <= 3, badRequest);
    // For slot 1 this picks a row as well, but the next line does not read it: the first skill is
    // open from evolution 0.
    const int evolutionRow = slot == 2 ? SystemRow::secondSkillEvolution : SystemRow::thirdSkillEvolution;
    const std::int64_t opens = slot == 1 ? 0 : call.world.tables.systemNumber(evolutionRow);
    require(hero.evolution >= opens, "kRoleCardCommon_Tupo");

    std::int64_t& level = hero.skills[static_cast<std::size_t>(slot - 1)];
    const Table& costs = call.world.tables["skillLevel"];
    // A level is paid for with the row one above it and needs the row after that to exist. A skill
    // at level 0 reads row 1 and needs row 2; if the table ended at row 10, level 8 could still
    // rise and level 9 could not.
    require(!costs.find(level + 2).isAbsent(), "mall_buy_discount_total");
    // Paid before the draw, so a failed training costs as much as a successful one.
    spendOn(call, hero, needsOf(costs.find(level + 1)));
    const bool success = call.world.pick(100) < trainingChance(costs.find(level + 1));
    if (success) ++level;
    call.reply.set("card_id", hero.uid)
        .set("skillNumber", slot)
        .set("skillLv", level)
        .set("isUpSuccess", success);
}

void addChangeCriSkill(Call& call) {
    Hero& hero = call.player.hero(call.id("cardUid"));
    const std::int64_t skill = call.id("criSkill");
    // Skill 0 takes the present skill off and needs no checks. Any other must be owned by the
    // player, made for this hero's card, and not worn by any hero, this one included.
    if (skill != 0) {
        const std::int64_t owner = call.world.tables["skill"].find(skill)["exclusiveCard"].integer();
        require(call.player.uniqueSkills.contains(skill) && owner == hero.card, badRequest);
        for (const auto& [uid, other] : call.player.heroes)
            require(other.uniqueSkill != skill, "criSkillInHero");
    }
    hero.uniqueSkill = skill;
    call.reply.set("cuid", hero.uid).set("cris", skill);
}

void criskillLv(Call& call) {
    // The hero only tells which skill is meant. The level belongs to the player and stays when the
    // skill moves to another hero, so the cost is not noted on the hero as spendOn would do.
    const std::int64_t skill = call.player.hero(call.id("cardUid")).uniqueSkill;
    const auto level = call.player.uniqueSkills.find(skill);
    require(level != call.player.uniqueSkills.end(), badRequest);
    const Table& costs = call.world.tables["skillUniqueLevel"];
    require(!costs.find(level->second + 2).isAbsent(), "mall_buy_discount_total");
    const Value row = costs.find(level->second + 1);
    call.player.spend(needsOf(row));
    const std::int64_t book = call.world.tables["skill"].find(skill)["toItem"].integer();
    // The book is an extra on top of the row's cost, and is asked for only where the row demands
    // one and the skill has one.
    if (row["needSkillBook"].integer() == 1 && book > 0) call.player.spend(book, 1);
    // The level rises in this very expression, so the reply holds the new one. Here cuid carries
    // the skill, not the hero.
    call.reply.set("cuid", skill).set("clv", ++level->second);
}

bool isLookOf(Call& call, const Hero& hero, std::int64_t skin) {
    const Value card = cardOf(call, hero);
    bool fits = card["skinDefault"].integer() == skin;
    for (const Value& other : card["skin"].decoded()) fits = fits || other.integer() == skin;
    return fits;
}

void exchangeSkin(Call& call) {
    Hero& hero = call.player.hero(call.id("cardUID"));
    const std::int64_t skin = call.id("skinId");
    // Both conditions matter: the look must fit the card and be among the player's looks. Even the
    // card's default look has to be owned to be chosen here.
    require(isLookOf(call, hero, skin) && call.player.skins.contains(skin), badRequest);
    hero.skin = skin;
    call.reply.set("cuid", hero.uid).set("skin", skin);
}

// The row of "transfiguration" that the hero works toward. The last of a chain is never taken.
Value nextStep(Call& call, const Hero& hero) {
    const Table& steps = call.world.tables["transfiguration"];
    // A hero that has taken no step yet starts with the row its card names; later each row's
    // backId leads on. In a chain 1, 2, 3 where row 3 leads to 0, a hero at 2 gets row 3, which
    // useBsItem refuses because nothing follows it.
    const std::int64_t following = steps.find(hero.transfiguration)["backId"].integer();
    return steps.find(hero.transfiguration == 0 ? cardOf(call, hero)["transfiguration"].integer()
                                                : following);
}

// The potential falls with every hour.
void runDown(Call& call, Hero& hero) {
    // The first call starts the clock, so nothing is lost for the time before it.
    if (hero.potentialTime == 0) hero.potentialTime = call.world.now();
    const std::int64_t hours = (call.world.now() - hero.potentialTime) / hour;
    const std::int64_t lost = hours * nextStep(call, hero)["potentialReduce"].integer();
    hero.potential = std::max<std::int64_t>(0, hero.potential - lost);
    // The clock moves on by whole hours only, so that the started hour still counts at the next
    // call. With a loss of 10 an hour, a potential of 50 falls to 30 after two and a half hours,
    // and the half hour stays on the clock. At 0 there is nothing to lose and the clock starts
    // afresh.
    hero.potentialTime = hero.potential == 0 ? call.world.now() : hero.potentialTime + hours * hour;
}

void getBsByCardUid(Call& call) {
    Hero& hero = call.player.hero(call.id("cardUid"));
    // Even this mere question changes the hero, since the hours gone by are settled only when
    // somebody looks.
    runDown(call, hero);
    call.reply.set("potential", hero.potential).set("bsData", Record{{"potential", hero.potential}});
}

// A potion changes the hero's potential; a full potential takes it one step further.
void useBsItem(Call& call) {
    Hero& hero = call.player.hero(call.id("cardUid"));
    const Value step = nextStep(call, hero);
    require(step["backId"].integer() > 0 && hero.level >= step["levelLimit"].integer(), "role_common_level");

    const std::int64_t potion = call.id("itemId");
    const Value changes = call.world.tables["item"].find(potion)["transfigurationSuccess"].decoded();
    // An item without such changes is not a potion and is refused before it is spent.
    require(changes.size() > 0, badRequest);
    spendOn(call, hero, {{potion, 1}});
    // Settles the past hours before the potion works; otherwise they would be taken from the
    // potential it is about to add.
    runDown(call, hero);
    hero.potential = std::max<std::int64_t>(0, hero.potential + call.world.draw(changes));
    // One potion takes at most one step. If the step needs 100, a potential of 90 and a change of
    // 25 make 115, and 15 remain.
    if (hero.potential >= step["potential"].integer()) {
        hero.potential -= step["potential"].integer();  // the rest counts towards the next step
        hero.transfiguration = step["id"].integer();
        countDeed(call.player, Deed::transfiguration);
        // Most steps show the spirit of the hero's lamp, which is nothing to wear.
        const std::int64_t figure = step["awardSkin"].integer();
        if (isLookOf(call, hero, figure)) wearNewSkin(call, hero, figure);
    }
    call.reply.set("cardUid", hero.uid).set("bsId", hero.transfiguration).set("potential", hero.potential);
}

// What the client reads after any change of the line-up.
void tellTeam(Call& call) {
    call.reply.set("battleAryDB", call.player.teamBlock())
        .set("equipAry", recordsOf(call.player.equips))
        .set("roleBlood", recordsOf(call.player.seals))
        .set("bloodBattle", call.player.sealBlock())
        .set("roleFate", call.player.fateBlock());
}

// A whole new line-up. Whoever leaves a position hands its things over, except pieces that
// were made for one hero alone; an empty position wears nothing.
void exchangeCardListAll(Call& call) {
    Player& player = call.player;
    const Value list = call.list("pList");
    std::set<std::int64_t> cards;
    for (std::int64_t position = 1; position <= 6; ++position) {
        const std::int64_t uid = list.entry(position).integer();
        if (uid != 0) {
            // The set holds cards, not uids, so two copies of the same card cannot both join. Its
            // size after the insert is the number of heroes so far: with heroes at positions 2 and
            // 5, the unlocks for places 1 and 2 are checked.
            require(!player.inAssist(uid) && cards.insert(player.hero(uid).card).second, badRequest);
            // A level unlocks a number of heroes, wherever they stand.
            require(player.level >=
                        call.world.tables.unlockLevel(Unlock::teamPlace + std::to_string(cards.size())),
                    "role_common_level");
        }
        player.team[static_cast<std::size_t>(position - 1)] = uid;
    }
    // The assists stay as they are, so a new team must not contain a card that already assists,
    // even as another copy.
    for (const auto& [slot, uid] : player.assists)
        require(!cards.contains(player.hero(uid).card), badRequest);
    player.undressMisfits();
    tellTeam(call);
}

// Two positions change places, with all that is worn there. Places count from 0 here.
void exchangeCard(Call& call) {
    Player& player = call.player;
    std::int64_t from = call.id("oldPos");
    std::int64_t to = call.id("newPos");
    require(from >= 0 && from < 6 && to >= 0 && to < 6, badRequest);
    // The positions noted on equipment and seals count from 1, so the places are shifted before
    // they are compared.
    ++from, ++to;
    std::swap(player.team[static_cast<std::size_t>(from - 1)], player.team[static_cast<std::size_t>(to - 1)]);
    const auto move = [&](auto& things) {
        for (auto& [uid, thing] : things) {
            // The sum minus one place gives the other: between 2 and 5, a thing at 2 goes to 5 and
            // one at 5 goes to 2. If both places are the same, nothing changes.
            if (thing.position == from || thing.position == to) thing.position = from + to - thing.position;
        }
    };
    move(player.equips);
    move(player.seals);
    tellTeam(call);
}

// Puts a hero into an assist slot, or takes out the one that stands there.
void assistList(Call& call) {
    Player& player = call.player;
    const std::int64_t slot = call.id("pos");
    const Hero& hero = player.hero(call.id("cardUid"));
    require(slot >= 1 && slot <= 12, badRequest);
    require(player.level >= assistLevel(call.world.tables, slot), "role_common_level");

    // Reading an empty slot this way creates an entry of 0, which the next line removes again. The
    // slot is cleared before the search below so that the hero leaving it does not count as busy,
    // and another copy of its card may follow it.
    const std::int64_t standing = player.assists[slot];
    player.assists.erase(slot);
    if (standing != hero.uid) {
        for (const auto& [uid, other] : player.heroes) {
            // The search covers the chosen hero too, so one that already stands in the team or in
            // another slot is refused.
            const bool busy = player.inTeam(uid) || player.inAssist(uid);
            require(!busy || other.card != hero.card, badRequest);
        }
        player.assists[slot] = hero.uid;
    }
    call.reply.set("roleFate", player.fateBlock());
}

void snapshot(Call& call) {
    Player& player = call.player;
    Record skills;
    for (const auto& [skill, level] : player.uniqueSkills) skills.set(std::to_string(skill), level);
    std::vector<Value> transfigured;
    for (const auto& [uid, hero] : player.heroes) {
        if (hero.transfiguration > 0)
            transfigured.push_back(Record{{"card_uid", uid}, {"bs_id", hero.transfiguration}});
    }
    call.reply.set("rC", asStored(recordsOf(player.heroes)))
        .set("rCSkill", mapBlock(skills))
        .set("bianshen", Value::list(transfigured))
        .set("roleFate", player.fateBlock())
        .set("cardPoint", Record{{"points", player.pointsBlock()}});
}

bool isPlaced(Player& player, std::int64_t card) {
    return std::ranges::any_of(player.heroes, [&](const auto& owned) {
        return owned.second.card == card && (player.inTeam(owned.first) || player.inAssist(owned.first));
    });
}

// Lets the partners of the team's first fates assist, in up to three slots that are open.
void inviteAssists(Player& player) {
    GameTables& tables = player.tables();
    for (const std::int64_t uid : player.team) {
        // The next slot follows from the number of assists, which supposes that slots are filled
        // from 1 without gaps. It stays the same for the next hero if this one brings no partner.
        const auto slot = static_cast<std::int64_t>(player.assists.size()) + 1;
        // Stops at the first empty team position, after three assists, or at the first slot the
        // player's level does not open.
        if (uid == 0 || slot > 3 || player.level < assistLevel(tables, slot)) return;
        const Value fate = tables["card"].find(player.hero(uid).card)["fate"].decoded().entry(1);
        const std::int64_t partner = tables["fate"].find(fate)["fateCard"].decoded().entry(2).integer();
        if (partner == 0 || isPlaced(player, partner)) continue;

        // Residents are given the partner they lack; any other player needs to own it, or the slot
        // stays free.
        if (player.resident) player.gain(ClintEnum::card, partner, 1);
        for (const auto& [own, hero] : player.heroes) {
            // emplace leaves a filled slot alone, so of several copies the first one found
            // assists.
            if (hero.card == partner) player.assists.emplace(slot, own);
        }
    }
}

void settle(World& world) {
    inviteAssists(world.veteran());
    for (Player* resident : world.residents()) inviteAssists(*resident);
}

constexpr Command commands[] = {
    {"cardLvUp", cardLvUp},
    {"cardTupo", cardTupo},
    {"cardSkillUp", cardSkillUp},
    {"addChangeCriSkill", addChangeCriSkill},
    {"criskillLv", criskillLv},
    {"exchangeSkin", exchangeSkin},
    {"getBsByCardUid", getBsByCardUid},
    {"useBsItem", useBsItem},
    {"exchangeCardListAll", exchangeCardListAll},
    {"exchangeCard", exchangeCard},
    {"assistList", assistList},
};

}  // namespace

extern const Feature heroesFeature{.commands = commands, .snapshot = snapshot, .settle = settle};

}  // namespace server
