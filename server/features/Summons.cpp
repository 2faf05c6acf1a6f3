/*
 * Sells draws of heroes and goods, one or ten at a time, for tickets or diamonds. A request is
 * first paid for as a whole; then each draw gets its own list of weighted rows from nextChances,
 * and the world picks one of them. Two counters steer this: the free draws used today, and the
 * diamond draws made in the player's life, which decide when a rare hero is due. freeDrawBlock
 * tells both to the client.
 */
#include <algorithm>
#include <array>
#include <vector>

#include "server/Calendar.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

// How often a row of "summon" comes up: one that gives no hero, then heroes of aptitude 15 to 18.
using Weights = std::array<std::int64_t, 5>;
constexpr std::int64_t lowestAptitude = 15;

struct Summon {
    // The place of this kind of draw in FreeDrawsUsed.
    std::size_t index;
    int freeDraws;  // a row of "system"
    int ticket;
    Weights weights;
};
// pay and nextChances recognise this object by its address, so it must be handed on by reference;
// a copy would be taken for the diamond draw.
constexpr Summon byTicket{0, SystemRow::freeGoldDraws, ClintEnum::commonDrawTicket, {20, 25, 2, 0, 0}};
constexpr Summon byDiamonds{1, SystemRow::freeDiamondDraws, ClintEnum::diamondDrawTicket, {20, 30, 12, 5, 2}};

// The first diamond draw of a player's life and every tenth after it bring a rare hero. The
// tutorial counts on the first: it puts the newcomer's second hero into the team.
constexpr std::int64_t drawsToRareHero = 10;
constexpr Weights rareHeroes{0, 0, 12, 5, 2};
constexpr Weights firstHero{0, 0, 1, 0, 0};

struct FreeDrawsUsed {
    std::array<std::int64_t, 2> of{};
};
struct DiamondDraws {
    std::int64_t made = 0;
};

std::int64_t freeDraws(Player& player, const Summon& summon) {
    return player.tables().systemNumber(summon.freeDraws) - player.today<FreeDrawsUsed>().of[summon.index];
}

Record freeDrawBlock(Player& player) {
    const std::int64_t now = player.world().now();
    // Counts down to the next rare hero, with that draw included: after 0 or 10 draws "heroCt" is
    // 1, after 1 draw it is 10, after 9 it is 2.
    const std::int64_t untilRare = (drawsToRareHero - player.state<DiamondDraws>().made % drawsToRareHero);
    return {{"1", Record{{"free_times", freeDraws(player, byTicket)}, {"huifuTime", dayStart(now, 1) - now}}},
            {"2", Record{{"free_times", std::to_string(freeDraws(player, byDiamonds))},
                         {"heroCt", untilRare % drawsToRareHero + 1}}}};
}

void pay(Player& player, const Summon& summon, std::int64_t count) {
    // A free draw covers a single draw only; ten at once are paid for in full even when one is
    // left.
    if (count == 1 && freeDraws(player, summon) > 0) {
        ++player.today<FreeDrawsUsed>().of[summon.index];
    } else if (&summon == &byTicket || player.owned(summon.ticket) >= count) {
        player.spend(summon.ticket, count);
    } else {
        // Tickets never pay for a part: with 7 of them, ten diamond draws cost the whole diamond
        // price and the tickets stay.
        player.spend(ClintEnum::diamond,
                     player.tables().systemNumber(count == 1 ? SystemRow::diamondDrawPrice
                                                             : SystemRow::tenDiamondDrawsPrice));
    }
}

// A list of [weight, row]. With `onlyNew`, heroes that the player has do not come up.
Value chances(Player& player, const Weights& weights, bool onlyNew = false) {
    std::vector<Value> rows;
    for (const Value& row : player.tables()["summon"]) {
        // Rows that give no hero keep grade 0, the first of the weights.
        std::int64_t grade = 0;
        if (row["toIdType"].integer() == ClintEnum::card) {
            const std::int64_t card = row["awardId"].integer();
            const auto isIt = [card](const auto& hero) { return hero.second.card == card; };
            if (onlyNew && std::ranges::any_of(player.heroes, isIt)) continue;
            // Aptitude 17 gives grade 3. The clamp puts anything below 15 into grade 1 and
            // anything above 18 into grade 4, so the index stays within the weights.
            grade = std::clamp<std::int64_t>(
                player.tables()["card"].find(card)["aptitude"].integer() - lowestAptitude + 1, 1, 4);
        }
        if (const std::int64_t weight = weights[static_cast<std::size_t>(grade)]; weight > 0)
            rows.push_back(Value::list({weight, row["id"]}));
    }
    return Value::list(std::move(rows));
}

Value nextChances(Player& player, const Summon& summon) {
    if (&summon == &byTicket) return chances(player, summon.weights);
    // Counting happens here, so this must be called exactly once for each draw.
    const std::int64_t before = player.state<DiamondDraws>().made++;
    if (before == 0) {
        // A player who already has every hero of this grade gets an empty list, and the draw falls
        // through to the rare heroes below.
        if (Value strangers = chances(player, firstHero, true); !strangers.empty()) return strangers;
    }
    return chances(player, before % drawsToRareHero == 0 ? rareHeroes : summon.weights);
}

void draw(Call& call) {
    const std::int64_t kind = call.number("summonType");
    const std::int64_t count = call.number("summonNum");
    require((kind == 1 || kind == 2) && (count == 1 || count == 10), badRequest);
    const Summon& summon = kind == 1 ? byTicket : byDiamonds;
    Player& player = call.player;
    pay(player, summon, count);

    std::vector<Value> drawn;
    for (std::int64_t i = 0; i < count; ++i) {
        // The list is built anew each time, since every draw moves the counter and may add a hero.
        // Any ten diamond draws in a row thus include one that is due a rare hero.
        const Value row = call.row("summon", call.world.draw(nextChances(player, summon)));
        player.gain(row["toIdType"].integer(), row["awardId"].integer(), row["num"].integer());
        drawn.push_back(row["id"]);
    }
    player.gain(ClintEnum::item, ClintEnum::SummonCoin, count);
    countDeed(player, Deed::summon, count);
    call.reply.set("awardList", Value::list(std::move(drawn))).set("freeTimes", freeDrawBlock(player));
}

void snapshot(Call& call) {
    call.reply.set("freeTimesByClint", freeDrawBlock(call.player));
}

constexpr Command commands[] = {{"getBuySummon", draw}};

}  // namespace

extern const Feature summonsFeature{.commands = commands, .snapshot = snapshot};

}  // namespace server
