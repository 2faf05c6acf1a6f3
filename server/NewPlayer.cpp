#include "server/NewPlayer.h"

#include <algorithm>

#include "server/GameTables.h"
#include "server/Player.h"

namespace {

std::int64_t setting(Player& player, std::int64_t row) {
    return player.tables()["system"].find(row)["value2"].integer();
}

void begin(Player& player) {
    player.frame = setting(player, 34);
    player.avatar = setting(player, 35);
    player.frames.insert(player.frame);
    player.skins.insert(player.avatar);
}

}  // namespace

void equipNewcomer(Player& player) {
    begin(player);
    GameTables& tables = player.tables();

    // The hero whose face is the first avatar.
    std::int64_t first = tables["card"].at(0)["id"].integer();
    for (const Value& card : tables["card"]) {
        if (card["skinDefault"].integer() == player.avatar) first = card["id"].integer();
    }
    if (first > 0) {
        player.gain(Award::Hero, first, 1);
        player.team[0] = 1;
    }
    for (const Value& piece : tables["equip"]) {
        if (piece["eType"].integer() != 1 || piece["wholly"].integer() != 1) continue;
        player.gain(Award::Equip, piece["id"].integer(), 1);
        break;
    }
    player.gold = 20000;
    player.energy = 120;
    player.diamond = std::max<std::int64_t>(300, setting(player, 6));
    player.gain(Award::Item, 9010001, 100);
}

void equipVeteran(Player& player) {
    begin(player);
    GameTables& tables = player.tables();
    player.level = std::clamp<std::int64_t>(static_cast<std::int64_t>(tables["level"].size()), 1, 60);
    player.gold = 500000000;
    player.diamond = 1000000;
    player.energy = 500;

    for (const Value& card : tables["card"]) player.gain(Award::Hero, card["id"].integer(), 2);
    for (auto& [uid, hero] : player.heroes) {
        // At its first level cap a hero can evolve at once.
        hero.level = tables["card"].find(hero.card)["heroEvoLevel"].decoded().entry(1).integer(1);
    }
    std::int64_t position = 0;
    for (const auto& [uid, hero] : player.heroes) {
        if (position == 6) break;
        if (uid % 2 == 1) player.team[position++] = uid;
    }
    for (const Value& piece : tables["equip"]) player.gain(Award::Equip, piece["id"].integer(), 3);
    for (const Value& seal : tables["blood"]) player.gain(Award::Seal, seal["id"].integer(), 3);
    for (const Value& item : tables["item"]) {
        const std::int64_t id = item["id"].integer();
        if (player.owned(id) == 0) player.gain(Award::Item, id, 9999);
    }
    for (const Value& skill : tables["skill"]) {
        if (skill["exclusiveCard"].integer() > 0) player.uniqueSkills[skill["id"].integer()] = 0;
    }
    for (const Value& frame : tables["framePlayer"]) player.frames.insert(frame["id"].integer());
}
