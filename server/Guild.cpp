/*
 * Finds guilds through their member lists and founds new ones; the results point into the world's
 * own guilds.
 */
#include "server/Guild.h"

#include <algorithm>

#include "server/Refusal.h"
#include "server/World.h"

namespace server {

Guild* guildOf(const Player& player) {
    const std::string key = player.key();
    for (auto& [id, guild] : player.world().guilds()) {
        // The first guild that lists the key wins, so a player should be in one at most.
        if (std::ranges::count(guild.members, key, &Guild::Member::roleKey) > 0) return &guild;
    }
    return nullptr;
}

Guild& ownGuild(const Player& player) {
    Guild* guild = guildOf(player);
    require(guild, badRequest);
    return *guild;
}

Guild& foundGuild(const Player& leader, const std::string& name) {
    auto& guilds = leader.world().guilds();
    // Ids start at 1001 and go on from the highest.
    const std::int64_t id = guilds.empty() ? 1001 : guilds.rbegin()->first + 1;
    return guilds[id] = {
               .id = id, .server = leader.server, .name = name, .members = {{leader.key(), Guild::Leader}}};
}

}  // namespace server
