#include <algorithm>
#include <vector>

#include "server/Battle.h"
#include "server/Command.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

// Six fighters at the height of their power: the leader and the rarest of the same kind.
// Heroes have pieces from which they can be put together, enemies have none.
Side legends(World& world, std::int64_t leader, double strength) {
    const Table& cards = world.tables["card"];
    std::vector<Value> kin;
    for (const Value& card : cards) {
        const bool sameKind = card["itemId"].isZero() == cards.find(leader)["itemId"].isZero();
        if (sameKind && card["id"].integer() != leader) kin.push_back(card);
    }
    std::ranges::stable_sort(kin, std::greater(),
                             [](const Value& card) { return card["aptitude"].integer(); });
    kin.insert(kin.begin() + std::min<std::ptrdiff_t>(1, std::ssize(kin)), cards.find(leader));

    Side side;
    for (std::size_t place = 0; place < std::min(side.size(), kin.size()); ++place) {
        side[place] = {.card = kin[place]["id"].integer(),
                       .skin = kin[place]["skinDefault"].integer(),
                       .evolution = 12,
                       .hp = 800000 * strength,
                       .attack = 180000 * strength};
    }
    return side;
}

constexpr std::int64_t aurelan = 117001;
constexpr std::int64_t korvan = 119013;

// Before there is a role, a newcomer watches how the captain holds the harbour against the
// last Keeper.
Record holdTheHarbour(Call& call) {
    require(!call.world.tables["newbeeBattle"].find(call.id("fbid")).isAbsent(), "kFBGameConfig");
    const Side heroes = legends(call.world, aurelan, 1.25);
    return fightBattle(call.world, heroes, legends(call.world, korvan, 1)).report;
}

// All fights share this act, and each belongs to the feature that starts it.
void fight(Call& call) {
    const FightType* kind = findFightType(call.id("fightType"));
    require(call.player.exists() || (kind && kind->needs != Command::Role), "KGameDBRole");
    require(kind, "common_func_disable");
    Record report = kind->fight(call);
    call.reply.set("data", report.set("fightType", kind->type).set("fbid", call.fields["fbid"].integer()));
}

constexpr FightType fights[] = {{ClintEnum::newBee, holdTheHarbour, Command::Login}};
constexpr Command commands[] = {{"fight", fight, Command::Login}};

}  // namespace

extern const Feature battlesFeature{.commands = commands, .fights = fights};

}  // namespace server
