#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <set>
#include <string>

#include "engine/data/Value.h"
#include "server/States.h"

namespace server {

class GameTables;
class World;

// How many of each.
using Items = std::map<std::int64_t, std::int64_t>;
void add(Items& to, const Items& more);

// The costs of a table row: the columns need1, num1, need2 and so on, and goldCost.
Items needsOf(const Value& row, int slots = 5);

struct Hero {
    std::int64_t uid = 0;
    std::int64_t card = 0;
    std::int64_t skin = 0;
    std::int64_t level = 1;
    std::int64_t exp = 0;
    std::int64_t evolution = 0;
    std::array<std::int64_t, 3> skills{};  // counted from 0
    std::int64_t uniqueSkill = 0;
    std::int64_t transfiguration = 0;
    std::int64_t potential = 0;
    std::int64_t potentialTime = 0;  // to when it has run down
    Items spent;                     // on skills and transfiguration

    Value record() const;
};

struct Equip {
    std::int64_t uid = 0;
    std::int64_t id = 0;
    std::int64_t level = 1;
    std::int64_t evolution = 0;
    std::int64_t awakening = 0;
    std::int64_t position = 0;  // the team position 1 to 6 that wears it, 0 for none

    Value record() const;
};

struct Seal {
    std::int64_t uid = 0;
    std::int64_t id = 0;
    std::int64_t level = 0;
    std::int64_t position = 0;  // the team position 1 to 6 that wears it, 0 for none
    std::int64_t slot = 0;

    Value record() const;
};

// What a hero brings to a fight. The sum of the two is its power.
struct Strength {
    double hp = 0;
    double attack = 0;
};

// Of a hero by itself, from its row of "card".
Strength strengthOf(const Value& card, std::int64_t level, std::int64_t evolution);

// One role on one game server: all that the server remembers of it, and the rules that
// several commands share.
class Player {
public:
    explicit Player(World& world) : world_(&world) {}

    World& world() const { return *world_; }
    GameTables& tables() const;

    // The role key, by which rows and states name a player: account id, "&", game server.
    std::string key() const { return account + "&" + std::to_string(server); }

    bool exists() const { return roleId != 0; }

    // How many of an item the player has, wherever it is kept.
    std::int64_t owned(std::int64_t item) const;
    // Kinds and items are those of ClintEnum.
    void gain(std::int64_t kind, std::int64_t id, std::int64_t count);
    // Refuses the command when the player has too few.
    void spend(std::int64_t item, std::int64_t count);
    // A list of [kind, id, count], as tables write rewards.
    void gainAll(const Value& rewards, std::int64_t times = 1);
    void gain(const Items& gained);
    void spend(const Items& costs);

    // The owned object, or a refusal.
    Hero& hero(std::int64_t uid);
    Equip& equip(std::int64_t uid);
    Seal& seal(std::int64_t uid);

    bool inTeam(std::int64_t heroUid) const;
    bool inAssist(std::int64_t heroUid) const;
    // Another piece of the kind that nobody wears and that was neither evolved nor awakened, the one of
    // the lowest level; 0 for none.
    std::int64_t spareCopy(const Equip& of) const;

    // Takes off what cannot stay on after a change of the line-up: everything at an empty
    // position, and pieces that were made for another hero.
    void undressMisfits();

    // The blocks in which replies describe the player.
    Value teamBlock() const;    // heroes and equipment per team position
    Value sealBlock() const;    // seals per team position
    Value fateBlock() const;    // active fates and assists
    Value pointsBlock() const;  // power per team position
    Value roleBlock() const;    // name, level, currencies, progress
    std::int64_t vip() const;
    // Of the hero at a team position, with what is worn there.
    Strength strengthAt(std::int64_t position) const;
    std::int64_t power() const;
    // The shared blocks that tell a client what changed since `told`.
    Record changesSince(const Player& told) const;

    // State that only one feature knows, made on first use, and the same for one day:
    //     call.player.state<Payments>().open.push_back(number);
    //     ++call.player.today<Sweeps>().made;
    template <class State>
    State& state() {
        return states.lasting<State>();
    }
    template <class State>
    State& today() {
        return states.daily<State>();
    }

    std::string account;
    std::int64_t server = 0;
    bool resident = false;  // made up by the server; nobody plays it
    std::int64_t roleId = 0;
    std::string name;
    std::int64_t created = 0;  // seconds since 1970, like all times here
    std::int64_t lastLogin = 0;
    std::int64_t level = 1;
    std::int64_t exp = 0;
    std::int64_t gold = 0;
    std::int64_t diamond = 0;
    std::int64_t energy = 0;
    std::int64_t avatar = 0;
    std::int64_t frame = 0;
    std::int64_t normalStage = 0;
    std::int64_t eliteStage = 0;
    std::int64_t renames = 0;
    std::int64_t evolutions = 0;
    std::int64_t totalPay = 0;
    std::int64_t firstPayState = 0;  // 0 nothing paid, 1 gift to claim, 2 claimed

    std::map<std::int64_t, std::int64_t> items;
    std::map<std::int64_t, Hero> heroes;
    std::map<std::int64_t, Equip> equips;
    std::map<std::int64_t, Seal> seals;
    std::map<std::int64_t, std::int64_t> uniqueSkills;  // id to level, counted from 0
    std::set<std::int64_t> skins;
    std::set<std::int64_t> frames;
    std::array<std::int64_t, 6> team{};            // hero uids by position
    std::map<std::int64_t, std::int64_t> assists;  // slot to hero uid
    States states;

private:
    World* world_;
    std::int64_t lastHero_ = 0;
    std::int64_t lastEquip_ = 0;
    std::int64_t lastSeal_ = 0;
};

// The server's habits of writing JSON: an empty map comes as [], and what it reads from its
// store comes with texts for numbers.
Value mapBlock(const Record& map);
Value asStored(const Value& value);

// The records of owned things by uid.
template <class Thing>
Value recordsOf(const std::map<std::int64_t, Thing>& things) {
    Record records;
    for (const auto& [uid, thing] : things) records.set(std::to_string(uid), thing.record());
    return mapBlock(records);
}

}  // namespace server
