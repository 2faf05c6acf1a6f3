#include <algorithm>

#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Training.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

Value rowOf(Call& call, const Equip& piece) {
    return call.world.tables["equip"].find(piece.id);
}

// Puts a piece on at a team position; what stood at its place there comes off.
void wear(Call& call, Equip& piece, std::int64_t position) {
    Player& player = call.player;
    require(position >= 1 && position <= 6, badRequest);
    require(piece.position == 0, "equipIsPos");
    const std::int64_t hero = player.team[static_cast<std::size_t>(position - 1)];
    const Value row = rowOf(call, piece);
    const std::int64_t madeFor = row["exclusive"].integer();
    // Gear belongs to the position, so a player whose last hero has left can still put it on.
    require(madeFor <= 0 || (hero != 0 && madeFor == player.hero(hero).card), badRequest);

    for (auto& [uid, other] : player.equips) {
        if (other.position == position && rowOf(call, other)["eType"].sameId(row["eType"]))
            other.position = 0;
    }
    piece.position = position;
}

void tellWorn(Call& call) {
    call.reply.set("battleAryDB", call.player.teamBlock()).set("roleEquipDB", recordsOf(call.player.equips));
}

void equipByBattleAry(Call& call) {
    wear(call, call.player.equip(call.id("uniqid")), call.id("pos"));
    tellWorn(call);
}

void equipBattleAryXie(Call& call) {
    Equip& piece = call.player.equip(call.id("uniqid"));
    require(piece.position != 0, "equipIsNoPos");
    piece.position = 0;
    tellWorn(call);
}

// Entry n of the list is for place n; places without a candidate hold null. Without any
// candidate the client sends an empty map.
void oneKeyEquip(Call& call) {
    for (const Value& uid : call.fields["equips"].isMap() ? call.fields["equips"] : call.list("equips")) {
        if (!uid.isZero()) wear(call, call.player.equip(uid.integer()), call.id("heroPos"));
    }
    call.reply.set("battleAry", call.player.teamBlock()).set("roleEquip", recordsOf(call.player.equips));
}

// One level, up to the player's own; false when that or the gold forbids it.
bool levelUp(Call& call, Equip& piece) {
    const std::int64_t cost = call.world.tables["level"].find(piece.level)["equipUp"].integer();
    if (piece.level >= call.player.level || call.player.gold < cost) return false;
    call.player.spend(ClintEnum::gold, cost);
    ++piece.level;
    countDeed(call.player, Deed::equipLevel);
    return true;
}

void equipLvUp(Call& call) {
    Equip& piece = call.player.equip(call.id("equipid"));
    require(piece.level < call.player.level, "role_common_level");
    const std::int64_t before = piece.level;
    for (std::int64_t steps = std::min<std::int64_t>(call.id("ct"), 5); steps > 0; --steps) {
        if (!levelUp(call, piece)) break;
    }
    require(piece.level > before, "mall_buy_discount_gold");
    call.reply.set("updataEquip", Record{{"id", piece.uid}, {"lv", std::to_string(piece.level)}});
}

// The pieces rise in turns, so that the gold is spread over all of them.
void equipAllLvUp(Call& call) {
    std::map<std::int64_t, Equip> raised;
    for (bool any = true; any;) {
        any = false;
        for (const Value& uid : call.list("equips")) {
            Equip& piece = call.player.equip(uid.integer());
            if (!levelUp(call, piece)) continue;
            raised[piece.uid] = piece;
            any = true;
        }
    }
    require(!raised.empty(), "mall_buy_discount_gold");
    call.reply.set("roleEquip", recordsOf(raised));
}

// Takes an unused copy out of the bag, gives the gold of its levels back, and says which it was.
std::int64_t consumeCopy(Call& call, const Equip& piece) {
    const std::int64_t copy = call.player.spareCopy(piece);
    require(copy != 0, "itemNotEnough");
    call.player.gain(ClintEnum::item, ClintEnum::gold,
                     goldOfLevels(call.world.tables, call.player.equip(copy)));
    call.player.equips.erase(copy);
    return copy;
}

void equipEvo(Call& call) {
    Equip& piece = call.player.equip(call.id("equipid"));
    const bool exclusive = rowOf(call, piece)["wholly"].integer() == 2;
    const Value cost =
        call.world.tables[exclusive ? "equipExclusiveUpgrade" : "equipEvo"].find(piece.evolution + 1);
    require(!cost.isAbsent(), "role_common_level");
    call.player.spend(needsOf(cost));
    if (cost["needEquip"].integer() == 1) call.reply.set("delEquip", consumeCopy(call, piece));
    ++piece.evolution;
    call.reply.set("updataEquip", Record{{"id", piece.uid}, {"equipJinjie", piece.evolution}});
}

void equipWake(Call& call) {
    Equip& piece = call.player.equip(call.id("equipid"));
    const Value cost = call.world.tables["equipWake"].find(piece.awakening + 1);
    require(!cost.isAbsent() && rowOf(call, piece)["wholly"].integer() != 2, "role_common_level");
    call.player.spend(needsOf(cost));
    if (cost["needEquip"].integer() > 0) call.reply.set("delEquip", Value::list({consumeCopy(call, piece)}));
    ++piece.awakening;
    call.reply.set("updataEquip", Record{{"id", piece.uid}, {"equipweak", piece.awakening}});
}

// The stored pieces come as one JSON text.
void snapshot(Call& call) {
    call.reply.set("rE", asStored(recordsOf(call.player.equips)).toJson());
}

constexpr Command commands[] = {
    {"equipByBattleAry", equipByBattleAry},
    {"equipBattleAryXie", equipBattleAryXie},
    {"oneKeyEquip", oneKeyEquip},
    {"equipLvUp", equipLvUp},
    {"equipAllLvUp", equipAllLvUp},
    {"equipEvo", equipEvo},
    {"equipWake", equipWake},
};

}  // namespace

extern const Feature equipmentFeature{.commands = commands, .snapshot = snapshot};

}  // namespace server
