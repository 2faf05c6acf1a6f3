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
// last Keeper. All other fights belong to the features that start them.
void fight(Call& call) {
    const std::int64_t type = call.fields["fightType"].integer();
    require(call.player.exists() || type == ClintEnum::newBee, "KGameDBRole");
    require(type == ClintEnum::newBee, "common_func_disable");
    require(!call.world.tables["newbeeBattle"].find(call.fields["fbid"]).isAbsent(), "kFBGameConfig");
    Record report =
        fightBattle(call.world, legends(call.world, aurelan, 1.25), legends(call.world, korvan, 1));
    report.set("fightType", type).set("fbid", call.fields["fbid"].integer());
    call.reply.set("data", report);
}

constexpr Command commands[] = {{"fight", fight, Command::Login}};

}  // namespace

extern const Feature battlesFeature{commands};

}  // namespace server
