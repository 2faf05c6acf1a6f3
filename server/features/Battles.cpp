#include <algorithm>
#include <vector>

#include "server/Battle.h"
#include "server/Command.h"

namespace {

constexpr std::int64_t newcomerFight = 101;

// Six heroes at the height of their power, the rarest cards first, starting with the n-th.
Side legends(World& world, std::size_t first, double strength) {
    std::vector<Value> cards;
    for (const Value& card : world.tables["card"]) cards.push_back(card);
    std::ranges::stable_sort(cards, std::greater(),
                             [](const Value& card) { return card["aptitude"].integer(); });
    Side side;
    for (std::size_t place = 0; place < side.size() && !cards.empty(); ++place) {
        const Value& card = cards[(first + place) % cards.size()];
        side[place] = {.card = card["id"].integer(),
                       .skin = card["skinDefault"].integer(),
                       .evolution = 12,
                       .hp = 800000 * strength,
                       .attack = 180000 * strength};
    }
    return side;
}

// Before there is a role, a newcomer watches a battle of legends. All other fights belong
// to the features that start them.
void fight(Call& call) {
    const std::int64_t type = call.fields["fightType"].integer();
    require(call.player.exists() || type == newcomerFight, "KGameDBRole");
    require(type == newcomerFight, "common_func_disable");
    require(!call.world.tables["newbeeBattle"].find(call.fields["fbid"]).isAbsent(), "kFBGameConfig");
    Record report = fightBattle(call.world, legends(call.world, 0, 1.25), legends(call.world, 6, 1));
    report.set("fightType", type).set("fbid", call.fields["fbid"].integer());
    call.reply.set("data", report);
}

constexpr Command commands[] = {{"fight", fight, Command::Login}};

}  // namespace

extern const Feature battleFeature{commands};
