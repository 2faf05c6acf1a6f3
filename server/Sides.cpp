/*
 * Builds the six fighters of a side from a player's team, a row that lists its heroes, a stage row
 * that has no list, or a single boss. For enemies, fighterOf derives HP and attack from the card.
 * stageSide uses these only as proportions, and brings the sum to the wanted power with powerOf
 * and scaled. Indices run from 0 here, while row columns, strengthAt and piece positions count
 * from 1.
 */
#include "server/Sides.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "server/World.h"

namespace server {

namespace {

Fighter fighterOf(const Value& card, std::int64_t level, std::int64_t evolution) {
    const Strength strength = strengthOf(card, level, evolution);
    return {.card = card["id"].integer(),
            .skin = card["skinDefault"].integer(),
            .evolution = evolution,
            .hp = std::floor(strength.hp),
            .attack = strength.attack};
}

// Enemies have no pieces, and the common ones among them a fraction of a chief's HP.
std::vector<Value> commonEnemies(World& world) {
    std::vector<Value> found;
    for (const Value& card : world.tables["card"]) {
        if (card["itemId"].isZero() && card["hp"].number() < 100) found.push_back(card);
    }
    return found;
}

// Stages give 6 experience more with each step of the campaign. A newcomer's first heroes beat
// the first ones, and the last ones ask for a dressed team of about level 60.
double powerForExp(double exp) {
    // An exp of 66 or less gives step 1 and a power of 34; 120 gives step 10 and 20 * 10 * 8 =
    // 1600.
    const double step = std::max(1.0, (exp - 60) / 6);
    return 20 * step * (1 + step * 0.7);
}

}  // namespace

Side sideOf(const Player& player) {
    Side side;
    for (std::size_t place = 0; place < side.size(); ++place) {
        const auto found = player.heroes.find(player.team[place]);
        // A place without a hero keeps the default Fighter, whose card of 0 means empty.
        if (found == player.heroes.end()) continue;
        const Hero& hero = found->second;
        const Strength strength = player.strengthAt(static_cast<std::int64_t>(place) + 1);
        side[place] = {.card = hero.card,
                       .skin = hero.skin,
                       .evolution = hero.evolution,
                       .hp = std::floor(strength.hp),
                       .attack = strength.attack,
                       .uniqueSkill = hero.uniqueSkill,
                       .transfiguration = hero.transfiguration};
    }
    for (const auto& [uid, piece] : player.equips) {
        // Position 0 means that nobody wears the piece; it has to be skipped, since position - 1
        // is an index below.
        if (piece.position == 0) continue;
        const std::int64_t place = player.tables()["equip"].find(piece.id)["eType"].integer();
        if (place == 7 || place == 8) side[piece.position - 1].shown[place - 7] = piece.id;
    }
    return side;
}

Side armyOf(World& world, const Value& row) {
    Side side;
    for (std::size_t place = 0; place < side.size(); ++place) {
        const Value hero = row["armys_" + std::to_string(place + 1)].decoded();
        side[place] = fighterOf(world.tables["card"].find(hero.entry(1)), hero.entry(2).integer(),
                                hero.entry(3).integer());
    }
    return side;
}

Side stageSide(World& world, const Value& row, double power) {
    if (power <= 0) power = row["power"].number(powerForExp(row["exp"].number()));
    const std::vector<Value> common = commonEnemies(world);
    if (common.empty()) return {};

    // The leader's place comes first. Early stages have fewer followers, and each stage its own.
    constexpr std::size_t places[] = {1, 0, 2, 4, 3, 5};
    // A power of 34 gives 2 enemies, 1600 gives 4 and 50000 gives 6. Their evolution is 0, 1 and
    // 7.
    const auto count = static_cast<std::size_t>(std::clamp(std::log10(power) * 1.5 - 0.5, 2.0, 6.0));
    const auto evolution = static_cast<std::int64_t>(std::min(std::sqrt(power) / 30, 30.0));
    Side side;
    for (std::size_t n = 0; n < count; ++n) {
        // Followers come in pairs of the same card: stage 7 takes common card 7 for the leader, 8
        // for both his neighbours, 9 for the next two and 10 for the last. The remainder wraps
        // this round the list.
        const std::size_t kind = static_cast<std::size_t>(row["id"].integer()) + (n + 1) / 2;
        side[places[n]] = fighterOf(common[kind % common.size()], 100, evolution);
    }
    for (const Value& card : world.tables["card"]) {
        // The card with the stage's look replaces the common one in the leader's place. Without a
        // match, the common one stays.
        if (card["skinDefault"].sameId(row["avatarSkin"])) side[places[0]] = fighterOf(card, 100, evolution);
    }
    return scaled(side, power / powerOf(side));
}

Side bossSide(World& world, std::int64_t card, double hp, double attack) {
    Side side;
    // The card's own strength is overwritten below, so level 1 has no effect on the result.
    side[1] = fighterOf(world.tables["card"].find(card), 1, 20);
    side[1].hp = std::floor(hp);
    side[1].attack = attack;
    return side;
}

Side scaled(Side side, double factor) {
    for (Fighter& fighter : side) {
        // Rounding up keeps HP whole, and keeps small HP from becoming 0 under a positive factor:
        // 10 * 0.01 gives 1.
        fighter.hp = std::ceil(fighter.hp * factor);
        fighter.wounds = std::ceil(fighter.wounds * factor);
        fighter.attack *= factor;
    }
    return side;
}

double powerOf(const Side& side) {
    double sum = 0;
    // Counts full HP, so wounds do not lower the power.
    for (const Fighter& fighter : side) sum += fighter.hp + fighter.attack;
    return sum;
}

}  // namespace server
