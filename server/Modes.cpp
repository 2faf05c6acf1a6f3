/*
 * Keeps the tries, records and ladders that the fight modes share, each in a map from mode to
 * entry. The day's entries come from the player's daily state, the bests from his lasting state,
 * and the ladders from the state of the world. The limits and prices of tries are not stored but
 * read from the tables on each call.
 */
#include "server/Modes.h"

#include <algorithm>
#include <map>

#include "server/Goods.h"
#include "server/Refusal.h"
#include "server/World.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

struct Days {
    std::map<int, ModeDay> ofMode;
};

struct Bests {
    std::map<int, ModeBest> ofMode;
};

struct Ladders {
    std::map<int, Ladder> ofMode;
};

struct Tries {
    std::int64_t free = 0;
    std::int64_t mostBought = 0;
    Value prices;  // as nthPrice reads them
};

Tries triesOf(GameTables& tables, int mode) {
    const auto number = [&](int row) { return tables.systemNumber(row); };
    const auto list = [&](int row) { return tables.systemList(row); };
    using namespace SystemRow;
    switch (mode) {
        case ClintEnum::jingjichang:
            return {number(arenaFights), 20, number(arenaFightPrice)};
        case ClintEnum::arenaCross:
            return {number(crossArenaFights), 20, number(crossArenaFightPrice)};
        case ClintEnum::zhanyi:
            return {number(warfareFreeTries), 100, number(warfareFightPrice)};
        case ClintEnum::worldBoss:
            return {3, number(bossPurchaseLimit), number(bossFightPrice)};
        case ClintEnum::worldBossCross:
            return {3, number(bossPurchaseLimit), number(crossBossFightPrice)};
        case ClintEnum::starWar:
            // The price stands in the first row of the table, so an empty table has to be caught
            // before at(0).
            return {5, 10, tables["starWar"].empty() ? Value() : tables["starWar"].at(0)["pillageBuyCost"]};
        case ClintEnum::korvan:
            return {3, 10, number(korvanFightPrice)};
        case ClintEnum::matchBattle:
            return {10, number(campPurchaseLimit), list(campFightPrices)};
        case ClintEnum::familyStage:
            return {3, number(guildHuntPurchaseLimit), list(guildHuntPrices)};
        default:
            // A mode without an entry has no free tries and none for sale, so both useTry() and
            // buyTry() refuse it.
            return {};
    }
}

std::vector<Ladder::Rung> firstRungs(World& world, std::int64_t server) {
    // Sorted by falling power. Equal keys keep the order in which they went in, so a robot stands
    // above a player of the same power.
    std::multimap<std::int64_t, Ladder::Rung, std::greater<>> byPower;
    for (const Value& robot : world.tables["arenaRobot"])
        byPower.emplace(robot["power"].integer(), Ladder::Rung{.robot = robot});
    const Account* veteran = world.accountByName("veteran", false);
    for (const Player* player : world.players(server)) {
        if (player->resident || (veteran && player->account == veteran->uuid))
            byPower.emplace(player->power(), Ladder::Rung{player->key()});
    }
    std::vector<Ladder::Rung> rungs;
    for (const auto& [power, rung] : byPower) rungs.push_back(rung);
    return rungs;
}

}  // namespace

ModeDay& modeToday(Player& player, int mode) {
    return player.today<Days>().ofMode[mode];
}

ModeBest& modeBest(Player& player, int mode) {
    return player.state<Bests>().ofMode[mode];
}

std::int64_t triesLeft(Player& player, int mode) {
    const ModeDay& day = modeToday(player, mode);
    // With 5 free, 2 bought and 6 used, 1 is left.
    return triesOf(player.tables(), mode).free + day.bought - day.used;
}

void useTry(Player& player, int mode) {
    require(triesLeft(player, mode) > 0, "activeTurnTable_NumNotEnough");
    ++modeToday(player, mode).used;
}

void buyTry(Player& player, int mode) {
    const Tries tries = triesOf(player.tables(), mode);
    ModeDay& day = modeToday(player, mode);
    require(day.bought < tries.mostBought, "kWorld_buyOverstep");
    // The count goes up first, so the day's first purchase pays price number 1.
    player.spend(ClintEnum::diamond, nthPrice(tries.prices, ++day.bought));
}

Ladder& Ladder::of(const Player& player, int mode) {
    const std::int64_t server = mode == ClintEnum::jingjichang ? player.server : allServers;
    Ladder& ladder = player.world().state<Ladders>(server).ofMode[mode];
    // A ladder is filled when somebody first asks for it. Players who are neither residents nor
    // the veteran get on it through join().
    if (ladder.rungs.empty()) ladder.rungs = firstRungs(player.world(), server);
    return ladder;
}

std::int64_t Ladder::rankOf(const Player& player) const {
    // Robots have an empty roleKey, so the search finds players only.
    const auto rung = std::ranges::find(rungs, player.key(), &Rung::roleKey);
    return rung == rungs.end() ? 0 : rung - rungs.begin() + 1;
}

std::int64_t Ladder::join(const Player& player) {
    if (rankOf(player) == 0) rungs.push_back({player.key()});
    return rankOf(player);
}

const Ladder::Rung& Ladder::at(std::int64_t rank) const {
    require(rank >= 1 && rank <= std::ssize(rungs), badRequest);
    return rungs[static_cast<std::size_t>(rank - 1)];
}

void Ladder::climb(const Player& winner, std::int64_t rank) {
    // Joining comes first: it may add a rung, which would make iterators taken earlier invalid. A
    // winner at rank 8 who beats rank 3 takes 3, and the beaten drops to 8. Beating somebody below
    // him changes nothing.
    const std::int64_t own = join(winner);
    if (rank >= 1 && rank < own) std::iter_swap(rungs.begin() + own - 1, rungs.begin() + rank - 1);
}

void mailLadderRewards(World& world, int mode, const Table& tiers, Mail mail) {
    for (Player* player : world.players(allServers)) {
        // Looked up for each player, because the arena has a ladder for each game server.
        const std::int64_t rank = Ladder::of(*player, mode).rankOf(*player);
        mail.arguments = {rank};
        // The mail is passed as a copy, so the next player starts from the same one with only the
        // rank replaced. The score of 0 rules out tiers with a "costMin" above 0.
        if (rank > 0) mailRankReward(*player, tiers, rank, 0, mail);
    }
}

}  // namespace server
