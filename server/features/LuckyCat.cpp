/*
 * Runs a lottery in which a player pays diamonds for a pat and wins a random number of them back.
 * The pat command counts the try, takes the price from that try's table row, pays the win and
 * answers through tell. Counts and last wins are kept for each player, while the log of wins is
 * shared by a server.
 */
#include "server/Activity.h"
#include "server/Command.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

constexpr char name[] = "activeLuckyCat";

struct Pats {
    std::int64_t made = 0;
    std::int64_t lastWin = 0;
};

struct Wins {
    std::vector<Value> log;  // the oldest first
};

// A try always wins more than it costs.
std::int64_t drawWin(Player& player, const Value& terms) {
    constexpr std::size_t mostLogged = 20;
    World& world = player.world();
    // The range starts one above the cost, so a row's maxAward must be greater than its cost.
    const std::int64_t won = world.random.integer(terms["cost"].integer() + 1, terms["maxAward"].integer());
    std::vector<Value>& log = world.state<Wins>(player.server).log;
    log.push_back(Record{{"role_name", player.name}, {"cat_award", won}});
    if (log.size() > mostLogged) log.erase(log.begin());
    return won;
}

void getCsvActive(Call& call) {
    require(call.text("activeName") == "activeCat", badRequest);
    const Activity cat(call.world, name);
    call.reply.set("csvActive", Record{{cat.row["id"].text(), cat.row}});
}

void tell(Call& call) {
    const Activity cat(call.world, name);
    cat.requireNamed(call);
    const Pats& pats = cat.of<Pats>(call.player);
    call.reply.set("catList", Value::list(call.world.state<Wins>(call.server).log))
        .set("catTimes", std::to_string(pats.made))
        .set("addNum", pats.lastWin);
}

void pat(Call& call) {
    Pats& pats = Activity(call.world, name).of<Pats>(call.player);
    // The raised count serves twice: it is held against the limit of the player's vip level, and
    // it then picks the row, so the first pat uses row 1.
    require(++pats.made <= call.row("vip", call.player.vip())["luckyCatNum"].integer(),
            "mall_buy_object_max");
    const Value terms = call.row(name, pats.made);
    call.player.spend(ClintEnum::diamond, terms["cost"].integer());
    pats.lastWin = drawWin(call.player, terms);
    call.player.gain(ClintEnum::item, ClintEnum::diamond, pats.lastWin);
    tell(call);
}

void settle(World& world) {
    const Table& tries = world.tables[name];
    for (Player* resident : world.residents(homeServer)) {
        if (resident->vip() > 3)
            drawWin(*resident, tries.at(static_cast<std::size_t>(resident->level) % tries.size()));
    }
}

constexpr Command commands[] = {
    {"getCsvActive", getCsvActive}, {"getActiveLuckyCatInfos", tell}, {"activeLuckyCatAward", pat}};

}  // namespace

extern const Feature luckyCatFeature{.commands = commands, .settle = settle};

}  // namespace server
