#include <algorithm>

#include "server/Command.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

// Of a player, so it leaves the board with him. It ends when it is fulfilled and collected. Its id
// is the player's role id.
struct Wish {
    std::int64_t fragment = 0;  // 0 for none
    std::int64_t received = 0;
    std::int64_t waiting = 0;
};

// Of a player's day.
struct Wished {
    bool done = false;
};

// [rarity, guild coins to pay, mystery coins as thanks, target]; absent for what cannot be wished for.
Value ruleOf(World& world, std::int64_t fragment) {
    const Value item = world.tables["item"].find(fragment);
    for (const Value& rule : world.tables.systemList(SystemRow::guildWishRules)) {
        if (item["isDebris"].integer() == 1 && rule.entry(1).sameId(item["rare"])) return rule;
    }
    return {};
}

std::int64_t lacking(World& world, const Wish& wish) {
    return ruleOf(world, wish.fragment).entry(4).integer() - wish.received;
}

void give(World& world, Wish& wish, std::int64_t pieces) {
    pieces = std::min(pieces, lacking(world, wish));
    wish.received += pieces;
    wish.waiting += pieces;
}

// Each resident of the guild gives one piece.
void askResidents(Player& wisher, const Guild& guild) {
    for (const Guild::Member& member : guild.members)
        give(wisher.world(), wisher.state<Wish>(), wisher.world().player(member.roleKey).resident ? 1 : 0);
}

void tellBoard(Call& call) {
    std::vector<Value> rows;
    for (const Guild::Member& member : ownGuild(call.player).members) {
        Player& player = call.world.player(member.roleKey);
        const Wish& wish = player.state<Wish>();
        if (wish.fragment == 0) continue;
        rows.push_back(Record{{"id", player.roleId},
                              {"role_id", member.roleKey},
                              {"role_name", player.name},
                              {"wish_item", wish.fragment},
                              {"total_num", wish.received}});
    }
    call.reply.set("wishList", asStored(Value::list(rows)));
}

void tellOwn(Call& call) {
    call.reply.set("myWish", Record{{"residue_num", std::to_string(call.player.state<Wish>().waiting)}});
}

// The residents have seen a new wish by the time that its owner looks again.
void getWishlist(Call& call) {
    if (call.player.state<Wish>().received == 0) askResidents(call.player, ownGuild(call.player));
    tellBoard(call);
    tellOwn(call);
}

void sendWish(Call& call) {
    const std::int64_t fragment = call.number("fragmentId");
    Wish& wish = call.player.state<Wish>();
    require(ruleOf(call.world, fragment).present(), badRequest);
    require(wish.fragment == 0 && !std::exchange(call.player.today<Wished>().done, true),
            "activeTurnTable_NumNotEnough");
    wish = {fragment};
    tellBoard(call);
}

void donate(Call& call) {
    Player* wisher = call.world.findById(call.digits("wishId"));
    require(wisher && wisher != &call.player && guildOf(*wisher) == &ownGuild(call.player), badRequest);
    Wish& wish = wisher->state<Wish>();
    require(lacking(call.world, wish) > 0, "mall_buy_discount_total");
    const Value rule = ruleOf(call.world, wish.fragment);
    call.player.spend(ClintEnum::familyCoin, rule.entry(2).integer());
    call.player.gain(ClintEnum::item, ClintEnum::mysteryCoin, rule.entry(3).integer());
    give(call.world, wish, 1);
    tellBoard(call);
}

void receiveDonation(Call& call) {
    Wish& wish = call.player.state<Wish>();
    require(wish.waiting > 0, badRequest);
    call.player.gain(ClintEnum::item, wish.fragment, std::exchange(wish.waiting, 0));
    if (lacking(call.world, wish) == 0) wish = {};
    tellOwn(call);
}

// Wishes anew for a hero of his team.
void spendDay(Player& resident) {
    if (!guildOf(resident)) return;
    Wish& wish = resident.state<Wish>();
    wish = {resident.tables()["card"].find(resident.hero(resident.team[0]).card)["itemId"].integer()};
    give(resident.world(), wish, resident.level % 9);
}

// The residents give to the wishes of players.
void morning(World& world) {
    for (Player* player : world.players(allServers)) {
        const Guild* guild = guildOf(*player);
        if (guild && !player->resident) askResidents(*player, *guild);
    }
}

constexpr Command commands[] = {{"getWishlist", getWishlist},
                                {"sendWish", sendWish},
                                {"donate", donate},
                                {"receiveDonation", receiveDonation}};

}  // namespace

extern const Feature guildWishesFeature{.commands = commands, .spendDay = spendDay, .morning = morning};

}  // namespace server
