/*
 * Keeps one list of occupations and lets players settle on planets, leave them and raid those of
 * others. An occupation whose time is up stays in the list until payEnded has paid its holder, so
 * the searches and the page skip it with lasts. Settling and raiding share setOut, which takes the
 * try and the energy, and yields are paid through payYield whichever way an occupation ends.
 * Residents are given planets by the morning hook, so that there is something to raid.
 */
#include <algorithm>
#include <array>
#include <set>

#include "server/Calendar.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Duels.h"
#include "server/Modes.h"
#include "server/Profile.h"
#include "src/enum/ClintEnum.h"

// The planet plunder, which all game servers play together. A planet pays its holder when the
// occupation ends, by its time, by leaving or by a raid; a raider takes half of that, and the planet.
namespace server {

namespace {

constexpr int mode = ClintEnum::starWar;
// Counted from the start of an occupation; raid refuses an attack before it has passed.
constexpr std::int64_t safeTime = 30 * minute;

struct Occupation {
    std::int64_t universe;
    std::int64_t planet;
    std::string holder;
    std::int64_t start;
};

struct Planets {
    std::vector<Occupation> held;
};

// The values index both Raider::times and counterNames, so all three must keep the same order. The
// ranking request names them from 1 on.
enum Exploit { Settled, Raided, Avenged, Defended };
constexpr std::array counterNames{"peace_times", "pillage_times", "counter_times", "defend_times"};

struct Raider {
    std::array<std::int64_t, counterNames.size()> times{};
    std::set<std::string> enemies;  // who have taken a planet from him, and are not repaid
};

Value settings(World& world) {
    return world.tables["starWar"].find(600000);
}

std::int64_t endOf(World& world, const Occupation& occupation) {
    // The end is not stored but follows from the start, so taking over a planet with a new start
    // also gives a full new term.
    return occupation.start + settings(world)["timeMax"].integer();
}

// Gives a share of what the planet has yielded so far, and returns it as rewards.
Value payYield(Player& player, const Occupation& occupation, std::int64_t percent = 100) {
    World& world = player.world();
    // Time after the end yields nothing, however late the payment comes, and only whole minutes
    // count: 90 seconds are worth 1 minute.
    const std::int64_t minutes =
        (std::min(world.now(), endOf(world, occupation)) - occupation.start) / minute;
    std::vector<Value> yields;
    for (const Value& yield : rewardsOf(world.tables["starWarPillage"].find(occupation.planet))) {
        // The division comes last to lose as little as possible: 3 a minute over 15 minutes at 50
        // percent is 45 * 50 / 100 = 22. What comes to nothing is left out.
        if (const std::int64_t count = yield.at(2).integer() * minutes * percent / 100; count > 0)
            yields.push_back(Value::list({yield.at(0), yield.at(1), count}));
    }
    return grant(player, Value::list(yields));
}

std::vector<Occupation>& occupations(World& world) {
    // Filed under allServers, so players of different game servers meet in the same list.
    return world.state<Planets>(allServers).held;
}

bool lasts(World& world, const Occupation& occupation) {
    return world.now() < endOf(world, occupation);
}

// Others are paid when they are there to see it.
void payEnded(Player& player) {
    World& world = player.world();
    std::erase_if(occupations(world), [&](const Occupation& occupation) {
        Player& holder = world.player(occupation.holder);
        // An ended occupation of another player who is no resident is kept, and is paid when this
        // runs for him. Residents are paid whoever the call is for.
        if (lasts(world, occupation) || (&holder != &player && !holder.resident)) return false;
        // Paying inside the predicate ties payment to removal: the entry that is paid is the one
        // that goes, so it cannot be paid twice.
        payYield(holder, occupation);
        return true;
    });
}

// Gives a pointer into the shared vector, or null when nothing matches. It holds only until an
// entry is added or erased.
template <class Test>
Occupation* findOccupation(World& world, Test test) {
    std::vector<Occupation>& held = occupations(world);
    const auto found = std::ranges::find_if(
        held, [&](const Occupation& occupation) { return lasts(world, occupation) && test(occupation); });
    return found == held.end() ? nullptr : &*found;
}

// A player has at most one running occupation: peacePillage refuses a second, raid gives up the
// old one first, and morning skips residents who have one.
Occupation* heldBy(const Player& player) {
    return findOccupation(player.world(),
                          [&](const Occupation& other) { return other.holder == player.key(); });
}

Occupation* heldAt(World& world, std::int64_t universe, std::int64_t planet) {
    return findOccupation(
        world, [&](const Occupation& other) { return other.universe == universe && other.planet == planet; });
}

void leave(Player& player) {
    // The payment has to come before the erasure, which would leave this pointer dangling.
    if (const Occupation* own = heldBy(player)) payYield(player, *own);
    std::erase_if(occupations(player.world()), [&](const Occupation& other) {
        // An occupation of his that has ended but is not yet paid stays, for payEnded to settle.
        return other.holder == player.key() && lasts(player.world(), other);
    });
}

// The viewer sees his enemies in red, and those of his own game server in blue.
Record rowOf(const Player& player, Player& viewer) {
    const bool enemy = viewer.state<Raider>().enemies.contains(player.key());
    // Red goes before blue, so an enemy from the viewer's own game server is shown in red.
    return summaryOf(player).set("color", enemy ? "red" : player.server == viewer.server ? "blue" : "white");
}

Value rowOf(const Occupation& occupation, Player& viewer) {
    World& world = viewer.world();
    return asStored(rowOf(world.player(occupation.holder), viewer)
                        .set("star_id", occupation.planet)
                        .set("universe", occupation.universe)
                        .set("start_time", occupation.start)
                        .set("end_time", endOf(world, occupation))
                        .set("safe_time", occupation.start + safeTime));
}

Record pageBlock(Player& player, std::int64_t universe) {
    Record page;
    for (const Occupation& occupation : occupations(player.world())) {
        if (occupation.universe == universe && lasts(player.world(), occupation))
            page.set(std::to_string(occupation.planet), rowOf(occupation, player));
    }
    const ModeDay& day = modeToday(player, mode);
    // Searched in all universes, so the player is told of his own planet while he looks at another
    // page.
    const Occupation* own = heldBy(player);
    return {{"pillagingList", page.empty() ? Value() : Value(page)},
            {"myPillaging", own ? rowOf(*own, player) : Value()},
            {"residual_times", triesLeft(player, mode)},
            {"fight_times", day.count},
            {"times_award", day.claimed.text()}};
}

std::int64_t requestedUniverse(const Call& call) {
    const std::int64_t universe = call.number("universe");
    require(universe >= 1 && universe <= settings(call.world)["universeNum"].integer(), badRequest);
    return universe;
}

// Pays for occupying or attacking the planet that the request names, and gives its id.
std::int64_t setOut(Call& call) {
    const Value planet = call.row("starWarPillage", call.number("starId"));
    useTry(call.player, mode);
    call.player.spend(ClintEnum::energy, planet["cost"].integer());
    // This is the number that pageBlock tells as "fight_times".
    ++modeToday(call.player, mode).count;
    countDeed(call.player, Deed::plunder);
    return planet["id"].integer();
}

void getStarWarInfos(Call& call) {
    call.reply = pageBlock(call.player, requestedUniverse(call));
}

void peacePillage(Call& call) {
    const std::int64_t universe = requestedUniverse(call);
    // Asked before setOut, so that a player who already has a planet pays neither a try nor
    // energy.
    require(!heldBy(call.player), "hasPillaging");
    const std::int64_t planet = setOut(call);
    require(!heldAt(call.world, universe, planet), "equipNowPos");
    occupations(call.world).push_back({universe, planet, call.player.key(), call.world.now()});
    ++call.player.state<Raider>().times[Settled];
    call.reply = pageBlock(call.player, universe);
}

void quitPillage(Call& call) {
    const std::int64_t universe = requestedUniverse(call);
    const Occupation* own = heldBy(call.player);
    // Universe and planet must both match, so a late request cannot give up a planet that the
    // player has taken since.
    require(own && own->universe == universe && own->planet == call.number("starId"), badRequest);
    leave(call.player);
    call.reply = pageBlock(call.player, universe);
}

void buyPillageFightTimes(Call& call) {
    buyTry(call.player, mode);
    call.reply.set("residual_times", triesLeft(call.player, mode));
}

Record raid(Call& call) {
    Player& player = call.player;
    Player& holder = requestedOpponent(call);
    const std::int64_t universe = requestedUniverse(call);
    const std::int64_t planet = setOut(call);
    const Occupation* found = heldAt(call.world, universe, planet);
    // It may have changed hands since the player looked.
    require(found && found->holder == holder.key() && call.world.now() >= found->start + safeTime,
            "equipNowPos");
    // A copy, since the payments below still need the old holder's start, and the pointer does not
    // outlive the erasure in leave.
    const Occupation target = *found;

    Outcome outcome = fightDuel(player, holder, mode);
    if (!outcome.won) {
        // A lost attack counts for the holder and leaves his planet and its start untouched.
        ++holder.state<Raider>().times[Defended];
        return outcome.report;
    }
    Raider& raider = player.state<Raider>();
    // Erasing gives 1 when the holder had taken a planet from this player before. The raid then
    // counts as revenge, and the same step settles the score; otherwise it is a plain raid.
    ++raider.times[raider.enemies.erase(holder.key()) ? Avenged : Raided];
    holder.state<Raider>().enemies.insert(player.key());
    // Both halves are worked out from the same copy: 10 a minute over 60 minutes gives 300 to the
    // holder and 300 to the raider.
    payYield(holder, target, 50);
    const Value loot = payYield(player, target, 50);
    // The raider's own planet, if he has one, is paid in full and given up, which keeps him to one
    // occupation.
    leave(player);
    // Looked up again because leave may have moved the entries. The entry is overwritten in place,
    // and its new start opens a new safe time for the raider.
    if (Occupation* won = heldAt(call.world, universe, planet))
        *won = {universe, planet, player.key(), call.world.now()};
    return outcome.report.set("star", outcome.stars()).set("nAward", loot);
}

void getTimesRanking(Call& call) {
    // A type of 0 turns into -1 and, as an unsigned number, into a huge one, so the single
    // comparison below refuses it as well.
    const auto counter = static_cast<std::size_t>(call.number("type") - 1);
    require(counter < counterNames.size(), badRequest);
    std::vector<Value> rows;
    const auto timesOf = [&](Player& player) { return player.state<Raider>().times[counter]; };
    for (const auto& [player, times] : ranked(call.world.players(allServers), timesOf)) {
        if (std::ssize(rows) == mostListed) break;
        rows.push_back(asStored(rowOf(*player, call.player).set(counterNames[counter], times)));
        // The rank is the number of rows so far. A player who does not make the list gets no
        // "myRanking" at all.
        if (player == &call.player) call.reply.set("myRanking", rows.size());
    }
    call.reply.set("timesRanking", Value::list(rows));
}

void snapshot(Call& call) {
    call.reply.set("starWar", pageBlock(call.player, 1));
}

void settle(World& world) {
    for (Player* resident : world.residents()) {
        // At level 40 with a temper of 1 this gives 15 days and the times 15, 7, 2 and 5. Up to
        // level 25 all of them are 0.
        const std::int64_t days = std::max<std::int64_t>(resident->level - 25, 0);
        const std::int64_t temper = resident->roleId % 4;
        resident->state<Raider>().times = {days * (4 - temper) / 3, days * temper / 2, days / (5 + temper),
                                           days / 3};
    }
    // The second resident starts out as the veteran's enemy, so a won raid on him counts as
    // revenge.
    world.veteran().state<Raider>() = {{31, 18, 0, 9}, {world.residents().at(1)->key()}};
}

// The stronger residents spread over the first universes, and leave some planets free in each.
void morning(World& world) {
    struct Claim {
        // A position in the list of residents. The highest one used is 17, so at least 18
        // residents are needed, or at() throws.
        std::size_t resident;
        std::int64_t universe;
        std::int64_t planet;
        std::int64_t minutesAgo;
    };
    constexpr Claim claims[] = {{1, 1, 600001, 140},  {4, 1, 600002, 12}, {12, 1, 600004, 95},
                                {17, 1, 600007, 210}, {0, 2, 600001, 75}, {8, 2, 600003, 180},
                                {13, 2, 600005, 5},   {10, 3, 600002, 60}};
    const std::vector<Player*> residents = world.residents();
    for (const Claim& claim : claims) {
        const Player& resident = *residents.at(claim.resident);
        // This keeps to one occupation per player and one holder per planet when entries of an
        // earlier morning still run.
        if (heldBy(resident) || heldAt(world, claim.universe, claim.planet)) continue;
        // The start is set back, so that the planets differ at once: one held for 140 minutes has
        // a yield and is past its safe time, while those held for 12 and 5 minutes are still
        // protected.
        occupations(world).push_back(
            {claim.universe, claim.planet, resident.key(), world.now() - claim.minutesAgo * minute});
    }
}

constexpr Command commands[] = {{"getStarWarInfos", getStarWarInfos},
                                {"peacePillage", peacePillage},
                                {"quitPillage", quitPillage},
                                {"buyPillageFightTimes", buyPillageFightTimes},
                                {"getTimesRanking", getTimesRanking}};
constexpr FightType fights[] = {{mode, raid}};

}  // namespace

extern const Feature starWarFeature{.commands = commands,
                                    .snapshot = snapshot,
                                    .fights = fights,
                                    .settle = settle,
                                    .morning = morning,
                                    .meanwhile = payEnded};

}  // namespace server
