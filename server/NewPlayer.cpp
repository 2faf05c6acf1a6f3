/*
 * Gives a new role its first possessions, either the few things that early play needs or nearly
 * everything there is. Both entry points start from begin, so the default frame and avatar are
 * also owned and not just shown. Heroes, equipment, seals and items go through Player::gain, which
 * hands out the uids that the team then refers to.
 */
#include "server/NewPlayer.h"

#include <algorithm>
#include <iterator>

#include "server/GameTables.h"
#include "server/Player.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

void begin(Player& player) {
    player.frame = player.tables().systemNumber(SystemRow::defaultFrame);
    player.avatar = player.tables().systemNumber(SystemRow::defaultSkin);
    player.frames.insert(player.frame);
    player.skins.insert(player.avatar);
}

}  // namespace

void evolveTo(Player& player, Hero& hero, std::int64_t evolution) {
    hero.evolution = evolution;
    // The last listed look that the evolution has reached is the one put on. With looks at steps
    // 0, 3 and 6 and an evolution of 5, only that of step 3 is added and worn.
    for (const Value& skin : player.tables()["card"].find(hero.card)["skin"].decoded()) {
        const std::int64_t step = player.tables()["skin"].find(skin)["evoNum"].integer();
        if (step == 0 || step > evolution) continue;
        hero.skin = skin.integer();
        player.skins.insert(hero.skin);
    }
}

void equipNewcomer(Player& player) {
    begin(player);
    GameTables& tables = player.tables();

    // The hero whose face is the first avatar.
    std::int64_t first = tables["card"].at(0)["id"].integer();
    // Without a match the first row stays chosen; with several, the last one wins.
    for (const Value& card : tables["card"]) {
        if (card["skinDefault"].integer() == player.avatar) first = card["id"].integer();
    }
    if (first > 0) {
        player.gain(ClintEnum::card, first, 1);
        // Uids count from 1, so this is the hero just gained only while the role has had no other.
        player.team[0] = 1;
    }
    for (const Value& piece : tables["equip"]) {
        if (piece["eType"].integer() != 1 || piece["wholly"].integer() != 1) continue;
        player.gain(ClintEnum::equip, piece["id"].integer(), 1);
        break;
    }
    player.gold = 20000;
    player.energy = 120;
    player.diamond = std::max<std::int64_t>(300, player.tables().systemNumber(SystemRow::diamondDrawPrice));
    player.gain(ClintEnum::item, ItemId::experienceItems[0], 100);
}

void equipVeteran(Player& player) {
    begin(player);
    GameTables& tables = player.tables();
    player.level = std::clamp<std::int64_t>(static_cast<std::int64_t>(tables["level"].size()), 1, 60);
    player.gold = 500000000;
    player.diamond = 1000000;
    player.energy = 500;

    // Each hero twice: one to play with, each at another stage of its evolution and ready
    // for the next, and a fresh one that an evolution may consume.
    std::int64_t heroes = 0;
    for (const Value& card : tables["card"]) {
        if (card["itemId"].isZero()) continue;  // an enemy
        player.gain(ClintEnum::card, card["id"].integer(), 2);
        // The two copies have the highest uids, so the second from the end is the one to raise and
        // the last stays fresh.
        Hero& hero = std::prev(player.heroes.end(), 2)->second;
        const auto steps = static_cast<std::int64_t>(card["evoChange"].decoded().size());
        // Stages go round from 0 to 11, cut to what the card has: the fifteenth hero gets 14 % 12
        // = 2.
        evolveTo(player, hero, std::min(heroes % 12, steps));
        hero.level = card["heroEvoLevel"].decoded().entry(hero.evolution + 1).integer(1);
        if (heroes < 6) player.team[static_cast<std::size_t>(heroes)] = hero.uid;
        ++heroes;
    }
    for (const Value& piece : tables["equip"]) player.gain(ClintEnum::equip, piece["id"].integer(), 3);
    for (const Value& seal : tables["blood"]) player.gain(ClintEnum::zhouyin, seal["id"].integer(), 3);
    for (const Value& item : tables["item"]) {
        const std::int64_t id = item["id"].integer();
        // owned also answers for gold, diamonds and energy, so the amounts set above are not
        // topped up here.
        if (player.owned(id) == 0) player.gain(ClintEnum::item, id, 9999);
    }
    for (const Value& skill : tables["skill"]) {
        if (skill["exclusiveCard"].integer() > 0) player.uniqueSkills[skill["id"].integer()] = 0;
    }
    for (const Value& frame : tables["framePlayer"]) player.frames.insert(frame["id"].integer());
}

}  // namespace server
