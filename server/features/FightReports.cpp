/*
 * Turns the world's list of duels into the blocks that the client shows. The defence commands
 * filter it by mode and defender, the featured ones take the first few of a list, and the detail
 * commands look up the one duel that was asked for. At the start, settle stages a short history of
 * fights between residents and the veteran.
 */
#include <algorithm>

#include "server/Calendar.h"
#include "server/Command.h"
#include "server/Duels.h"
#include "src/enum/ClintEnum.h"

// What is told of the fights between players: to each the attacks on him, to all the best ones.
namespace server {

namespace {

using namespace ClintEnum;

constexpr std::size_t mostFeatured = 8;
constexpr std::size_t mostOfKings = 4;

// The mode is a template argument, so each instance has the same signature as the other handlers
// and can stand in the command table.
template <int mode>
void defences(Call& call) {
    std::vector<Value> rows;
    for (const Duel& duel : duels(call.world)) {
        if (duel.mode != mode || duel.defender.key != call.player.key()) continue;
        rows.push_back(asStored(Record{{"id", duel.id},
                                       {"attack_name", duel.attacker.name},
                                       {"defense_name", duel.defender.name},
                                       {"is_success", duel.won ? 1 : 0},
                                       {"modify_time", dateText(duel.time)}}));
    }
    // The store gives a single row bare, and nothing for none.
    if (!rows.empty()) call.reply.set("defenseReport", rows.size() == 1 ? rows.front() : Value::list(rows));
}

void defenceDetail(Call& call) {
    const Duel& duel = requestedDuel(call);
    // The mode is added to a Record built from the report, and the whole goes out as JSON text,
    // whereas featuredDetail sends the report as a value.
    call.reply.set("data", Value(Record(duel.report).set("fightType", duel.mode)).toJson());
}

// Takes from the front, so the order of the list decides which duels are shown.
Value featured(const std::deque<Duel>& chosen, std::size_t most) {
    constexpr int sources[] = {jingjichang, starWar, arenaCross, matchBattle};
    std::vector<Value> rows;
    for (const Duel& duel : chosen) {
        if (rows.size() == most) break;
        rows.push_back(Record{{"id", std::to_string(duel.id)},
                              {"source", std::ranges::find(sources, duel.mode) - sources + 1},
                              {"channel", duel.server},
                              {"modify_time", dateText(duel.time)},
                              {"report", Record{{"attack_id", duel.attacker.key},
                                                {"defense_id", duel.defender.key},
                                                {"attack", duel.attacker.shown},
                                                {"defense", duel.defender.shown}}}});
    }
    return Value::list(rows);
}

void getWonderfulReport(Call& call) {
    call.reply.set("wonderfulReport", featured(duels(call.world), mostFeatured));
}

// The fights in which even the weaker side was strongest.
void getKingReport(Call& call) {
    // A copy, because the sort must not reorder the world's own list.
    std::deque<Duel> all = duels(call.world);
    // A fight of 900 against 100 counts as 100 and ranks below one of 400 against 300, which
    // counts as 300. Equal fights keep the order of the list.
    std::ranges::stable_sort(all, std::greater(), [](const Duel& duel) {
        return std::min(duel.attacker.power, duel.defender.power);
    });
    call.reply.set("kingReport", featured(all, mostOfKings));
}

void featuredDetail(Call& call) {
    call.reply.set("reportDetail", requestedDuel(call).report);
}

void settle(World& world) {
    struct Past {
        int mode;
        std::size_t attacker;  // among the residents, the strongest first
        int defender;          // -1 is the veteran
    };
    constexpr Past history[] = {{jingjichang, 6, -1}, {arenaCross, 1, -1},  {starWar, 8, -1},
                                {jingjichang, 0, -1}, {jingjichang, 5, -1}, {matchBattle, 4, 3},
                                {starWar, 10, 12},    {arenaCross, 1, 0}};
    // The history refers to places up to 12, so at least thirteen residents are needed, or at()
    // throws.
    const std::vector<Player*> residents = world.residents();
    // Battles throw many dice. The features that settle after this one are not to depend on how many.
    const Random dice = world.random;
    // Eight fights start at 776 minutes ago. Each step takes off 93 minutes and 17 seconds, so the
    // last lies about 123 minutes back. As the step is shorter than the 97 minutes allowed per
    // fight, no fight falls into the future, and the oldest comes first.
    std::int64_t ago = std::ssize(history) * 97 * minute;
    for (const Past& past : history) {
        fightDuel(*residents.at(past.attacker),
                  past.defender < 0 ? world.veteran() : *residents.at(past.defender), past.mode, ago);
        ago -= 93 * minute + 17;
    }
    world.random = dice;
}

constexpr Command commands[] = {
    {"getReport", defences<jingjichang>},
    {"getReportDetail", defenceDetail},
    {"getCrossReport", defences<arenaCross>},
    {"getCrossReportDetail", defenceDetail},
    {"getPillageReport", defences<starWar>},
    {"getWonderfulReport", getWonderfulReport},
    {"getKingReport", getKingReport},
    {"getFightReportDetail", featuredDetail},
    {"getFightKingReportDetail", featuredDetail},
};

}  // namespace

extern const Feature fightReportsFeature{.commands = commands, .settle = settle};

}  // namespace server
