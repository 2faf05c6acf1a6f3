#include "server/Command.h"
#include "server/Profile.h"
#include "server/features/Campaign.h"

// The town's leaderboards that belong to no fight mode. The others are in ModeRankings.cpp.
namespace server {

namespace {

// The players of the game server by their ranks, each with the score under its name.
Value board(Call& call, const char* scoreName, const std::function<std::int64_t(Player&)>& score) {
    Record rows;
    for (const auto& [player, points] : ranked(call.world.players(call.server), score)) {
        if (std::ssize(rows.fields()) == mostListed) break;
        rows.set(std::to_string(rows.fields().size() + 1),
                 asStored(summaryOf(*player).set("account_uuid", player->key()).set(scoreName, points)));
    }
    return mapBlock(rows);
}

void byLevel(Call& call) {
    call.reply.set("roleLevelRanking", board(call, "level", [](Player& player) { return player.level; }));
}

void byStars(Call& call) {
    call.reply.set("nomalRanking", board(call, "starSum", campaignStars));
}

constexpr Command commands[] = {{"getRoleLevelRanking", byLevel}, {"getNomalFightRanking", byStars}};

}  // namespace

extern const Feature leaderboardsFeature{.commands = commands};

}  // namespace server
