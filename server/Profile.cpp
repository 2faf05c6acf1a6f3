/*
 * Describes a player to others, as a short row or a full profile, and puts players in order of a
 * score. The descriptions are drawn from the blocks and records of Player and leave him unchanged.
 * ranked lists pointers to the players, and placeOf looks for a player by address, so the list is
 * good only while those objects live and a copy of a player is not found in it.
 */
#include "server/Profile.h"

#include <algorithm>

#include "server/Guild.h"
#include "server/Player.h"

namespace server {

namespace {

template <class Things>
Things worn(Things things) {
    // Works on a copy of the map, so the player keeps what he does not wear.
    std::erase_if(things, [](const auto& thing) { return thing.second.position == 0; });
    return things;
}

}  // namespace

Record summaryOf(const Player& player) {
    return {{"role_id", player.key()}, {"role_name", player.name}, {"level", player.level},
            {"honor", player.power()}, {"vip", player.vip()},      {"spirit", player.avatar},
            {"medal", player.frame},   {"channel", player.server}};
}

Record profileOf(const Player& player) {
    Record heroes;
    std::vector<Value> transfigured;
    for (const auto& [uid, hero] : player.heroes) {
        if (!player.inTeam(uid) && !player.inAssist(uid)) continue;
        const auto skill = player.uniqueSkills.find(hero.uniqueSkill);
        // The level of the unique skill belongs to the player and not to the hero's record, so it
        // is added here as clv, 0 if he does not have the skill.
        heroes.set(std::to_string(uid),
                   Record(hero.record()).set("clv", skill == player.uniqueSkills.end() ? 0 : skill->second));
        if (hero.transfiguration > 0)
            transfigured.push_back(Record{{"card_uid", uid}, {"bs_id", hero.transfiguration}});
    }
    // The seal slots come as maps here, and as JSON text to their owner.
    Record slots;
    for (const auto& [position, text] : player.sealBlock().members()) slots.set(position, text.decoded());

    const Guild* guild = guildOf(player);
    return {{"name", player.name},
            {"level", player.level},
            {"power", player.power()},
            {"vip", player.vip()},
            {"familyName", guild ? Value(guild->name) : Value()},
            {"roleCard", mapBlock(heroes)},
            {"roleEquip", recordsOf(worn(player.equips)).toJson()},
            {"battleAry", Record(player.teamBlock()).set("aUUID", player.key())},
            {"bianshen", Value::list(transfigured)},
            {"skinCount", player.skins.size()},
            {"roleFate", player.fateBlock()},
            {"bloodBattle", slots},
            {"roleBlood", recordsOf(worn(player.seals))}};
}

std::vector<Ranked> ranked(const std::vector<Player*>& players,
                           const std::function<std::int64_t(Player&)>& score) {
    std::vector<Ranked> list;
    for (Player* player : players) {
        if (const std::int64_t points = score(*player); points > 0) list.push_back({player, points});
    }
    // Equal scores keep the order in which the players came in, and still get places of their own:
    // 90, 90 and 50 are 1, 2 and 3.
    std::ranges::stable_sort(list, std::greater(), &Ranked::score);
    return list;
}

std::int64_t placeOf(const Player& player, const std::vector<Ranked>& list) {
    const auto own = std::ranges::find(list, &player, &Ranked::player);
    return own == list.end() ? 0 : own - list.begin() + 1;
}

}  // namespace server
