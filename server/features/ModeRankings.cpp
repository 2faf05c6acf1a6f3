/*
 * Answers the ranking commands by collecting players or guilds, putting them in order and sending
 * them as rows. Boss, tower and warfare rankings sort by a score or record of the mode, while the
 * ladder rankings take the order already stored in the ladder. Templates serve commands that
 * differ only in their mode. Where the player's own place is sent, it comes from the full list, so
 * a player below the last listed row still learns it.
 */
#include <algorithm>

#include "server/Command.h"
#include "server/Modes.h"
#include "server/Profile.h"
#include "src/enum/ClintEnum.h"

// The rankings of the fight modes, read from the records that the modes keep in Modes.h.

namespace server {

namespace {

// Who has scored today, among the players of a game server or of all.
std::vector<Ranked> byDamage(World& world, std::int64_t server, int mode) {
    return ranked(world.players(server), [mode](Player& player) { return modeToday(player, mode).score; });
}

// The rows by their places, which are counted from `first`.
Record listed(const std::vector<Ranked>& list, std::int64_t first,
              const std::function<Record(Player&, std::int64_t place)>& rowOf) {
    Record rows;
    // The key starts at `first` but the place given to rowOf always starts at 1: with `first` 0
    // the leader has key "0" and place 1.
    for (std::int64_t n = 0; n < std::min<std::int64_t>(std::ssize(list), mostListed); ++n)
        rows.set(std::to_string(first + n),
                 asStored(rowOf(*list[static_cast<std::size_t>(n)].player, n + 1)));
    return rows;
}

template <int mode>
void ladderRanking(Call& call) {
    // The stored order is shown as it stands. For matchBattle that is the order of the last
    // rebuild, which asking for the match infos brings about.
    const Ladder& ladder = Ladder::of(call.player, mode);
    Record rows;
    for (std::int64_t rank = 1; rank <= std::min<std::int64_t>(std::ssize(ladder.rungs), mostListed);
         ++rank) {
        const Ladder::Rung& rung = ladder.at(rank);
        // Filled as if a robot held the rung. If a player holds it, the whole row is replaced by
        // his summary, and robot_id 0 tells the client so.
        Record row{{"robot_id", rung.robot["id"]}, {"level", rung.robot["level"]}};
        if (rung.robot.isAbsent()) {
            const Player& player = call.world.player(rung.roleKey);
            row = summaryOf(player).set("robot_id", 0);
            // Without this the client puts the player's server before the name.
            if (mode == ClintEnum::jingjichang) row.set("name", player.name);
        }
        rows.set(std::to_string(rank), asStored(row));
    }
    call.reply.set("rankingsArr", rows.set("myRankings", ladder.rankOf(call.player)));
}

template <int mode>
void bossRanking(Call& call) {
    // Decides both whose scores are compared, one server's or all, and whether a row names the
    // player's server.
    constexpr bool cross = mode == ClintEnum::worldBossCross;
    const std::vector<Ranked> list = byDamage(call.world, cross ? allServers : call.server, mode);
    Record rows = listed(list, 1, [](Player& player, std::int64_t) {
        return summaryOf(player)
            .set("total_damage", modeToday(player, mode).score)
            .set("channel", cross ? Value(player.server) : Value());
    });
    call.reply.set("rankingArr", rows.set("myRanking", placeOf(call.player, list)));
}

void towerRanking(Call& call) {
    const auto bestOf = [](Player& player) { return modeBest(player, ClintEnum::challengTown); };
    // Only the stars decide the order; the stage is shown but does not break a tie.
    const std::vector<Ranked> list =
        ranked(call.world.players(call.server), [&](Player& player) { return bestOf(player).stars; });
    Record rows = listed(list, 0, [&](Player& player, std::int64_t) {
        return summaryOf(player).set("layer_max", bestOf(player).stage).set("star_max", bestOf(player).stars);
    });
    // The rows are keyed from 0 but this place counts from 1, so the leader finds himself under
    // "0" with the place "1". A player without a place gets no entry.
    if (const std::int64_t own = placeOf(call.player, list)) rows.set("myRankings", std::to_string(own));
    call.reply.set("rankingsArr", mapBlock(rows));
}

// Of two who have come equally far, the one who was there first leads.
void warfareRanking(Call& call) {
    const auto bestOf = [](Player& player) { return modeBest(player, ClintEnum::zhanyi); };
    std::vector<Player*> players = call.world.players(call.server);
    // Must come before ranked and relies on it to leave equals in their order: of two at stage 12,
    // the one with time 100 stays ahead of the one with time 200.
    std::ranges::stable_sort(players, {}, [&](Player* player) { return bestOf(*player).time; });
    const std::vector<Ranked> list = ranked(players, [&](Player& player) { return bestOf(player).stage; });
    const Record rows = listed(list, 1, [&](Player& player, std::int64_t place) {
        return summaryOf(player)
            .set("ranking", place)
            .set("warfare_id", bestOf(player).stage)
            .set("modify_time", dateText(bestOf(player).time));
    });
    call.reply.set("rankingArr", mapBlock(rows));
}

void memberRanking(Call& call) {
    std::vector<Value> rows;
    // The rows keep the order of the guild's member list and are not sorted by harm. Members who
    // have done none today are listed too.
    for (const Guild::Member& member : ownGuild(call.player).members) {
        Player& player = call.world.player(member.roleKey);
        rows.push_back(
            asStored(summaryOf(player).set("role_harm", modeToday(player, ClintEnum::familyStage).score)));
    }
    call.reply.set("roleFamilyCopyRanking", Record{{"rankingList", Value::list(rows)}});
}

void guildRanking(Call& call) {
    std::vector<const Guild*> guilds;
    for (const auto& [id, guild] : call.world.guilds()) guilds.push_back(&guild);
    // Pairs compare the stage first and then whether it is cleared: stage 5 cleared leads stage 5
    // not cleared, and both lead stage 4. Equal guilds keep the order in which the world lists
    // them.
    std::ranges::stable_sort(guilds, std::greater(),
                             [](const Guild* guild) { return std::pair(guild->stage, guild->stageCleared); });
    std::vector<Value> rows;
    // Unlike the player rankings above, this one is not cut at mostListed, so every guild gets a
    // row.
    for (const Guild* guild : guilds) {
        rows.push_back(asStored(Record{{"channel", guild->server},
                                       {"family_name", guild->name},
                                       {"family_level", guild->level},
                                       {"guanqia", guild->stage},
                                       {"pass", guild->stageCleared ? 1 : 0}}));
    }
    call.reply.set("familyArray", Record{{"family", Value::list(rows)}});
}

constexpr Command commands[] = {
    {"getArenaRankings", ladderRanking<ClintEnum::jingjichang>},
    {"getArenaCrossRankings", ladderRanking<ClintEnum::arenaCross>},
    {"getMatchRankings", ladderRanking<ClintEnum::matchBattle>},
    {"getWorldRankings", bossRanking<ClintEnum::worldBoss>},
    {"getWorldCrossRankings", bossRanking<ClintEnum::worldBossCross>},
    {"getTowerRankings", towerRanking},
    {"getWarfareRanking", warfareRanking},
    {"getRoleFamilyCopyHarmRank", memberRanking},
    {"familyCrossRank", guildRanking},
};

}  // namespace

extern const Feature modeRankingsFeature{.commands = commands};

}  // namespace server
