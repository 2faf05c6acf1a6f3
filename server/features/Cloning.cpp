/*
 * Copies a hero card or a piece of gear that the player already owns, for a cloning item and a
 * further price. The two card commands share copyCard and differ only in the type of item and the
 * cost list, while equipCopy finds both the piece and its price in the row of the item. Ownership
 * is checked before anything is spent, and the copy is handed out last.
 */
#include <algorithm>

#include "server/Command.h"
#include "server/Goods.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

// The request does not name the item that clones a hero, so any of its kind will do.
void spendMirror(Call& call, std::string_view itemType) {
    for (const Value& item : call.world.tables["item"]) {
        const std::int64_t id = item["id"].integer();
        // An item that names a piece in equipCloneToEquip is passed over even if its type matches,
        // since it copies gear and not heroes.
        if (item["itemType"].view() == itemType && item["equipCloneToEquip"].isZero() &&
            call.player.owned(id) > 0)
            return call.player.spend(id, 1);
    }
    throw Refusal{"itemNotEnough"};
}

void copyCard(Call& call, std::string_view itemType, int costRow) {
    const std::int64_t card = call.number("cardId");
    const std::int64_t currency = call.number("itemId");
    require(currency == ClintEnum::diamond || currency == ClintEnum::mysteryCoin, badRequest);
    require(
        std::ranges::any_of(call.player.heroes, [&](const auto& owned) { return owned.second.card == card; }),
        badRequest);

    for (const Value& cost : call.world.tables.systemList(costRow)) {
        // Entry 1 is the aptitude, entry 2 the price in diamonds, entry 3 the price in mystery
        // coins. A card whose aptitude has no row ends in the refusal below with nothing spent.
        if (!cost.entry(1).sameId(call.row("card", card)["aptitude"])) continue;
        spendMirror(call, itemType);
        call.player.spend(currency, cost.entry(currency == ClintEnum::diamond ? 2 : 3).integer());
        return call.player.gain(ClintEnum::card, card, 1);
    }
    throw Refusal{badRequest};
}

void cardCopy(Call& call) {
    copyCard(call, "clone", SystemRow::cloneCosts);
}

void cardCopyFree(Call& call) {
    copyCard(call, "seniorClone", SystemRow::seniorCloneCosts);
}

void equipCopy(Call& call) {
    const Value item = call.row("item", call.number("copyItemId"));
    const std::int64_t piece = item["equipCloneToEquip"].integer();
    require(
        std::ranges::any_of(call.player.equips, [&](const auto& owned) { return owned.second.id == piece; }),
        badRequest);
    call.player.spend(item["id"].integer(), 1);
    spendAll(call.player, item["equipCloneCost"]);
    call.player.gain(ClintEnum::equip, piece, 1);
}

constexpr Command commands[] = {
    {"cardCopy", cardCopy}, {"cardCopyFree", cardCopyFree}, {"equipCopy", equipCopy}};

}  // namespace

extern const Feature cloningFeature{.commands = commands};

}  // namespace server
