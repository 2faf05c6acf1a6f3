/*
 * Sells a mode's goods for its own money, with or without tabs according to the mode's entry in
 * the offers. `showGoods` swaps the list for a tab and `fillGoods` draws a row. What stands in the
 * way of a purchase is worked out twice: the level is followed and noted on the row, while the
 * price is checked together with it at the press. A press without an obstacle sends the shop's own
 * command.
 */
#include "src/app/views/Challenge/ChallengeShopNode.h"

#include "src/app/views/Challenge/ModeBoard.h"
#include "src/app/widgets/GoodsRow.h"
#include "src/app/widgets/PriceLine.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/ModeOffers.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/ChallengeText.h"

namespace {

void addStarsNeeded(Node* cell, const Value& stars) {
    Sprite* star = addSprite(cell, "pve_star");
    star->setScale(0.7f);
    lineUp({addText(cell, captionOf(Text::requirement), 18, {}), star, addText(cell, stars.text(), 18, {})},
           {455, 32}, 0.5f, 2);
}

// Why a row cannot be had; empty when it can.
std::string levelLacking(const Goods& goods, const Value& row) {
    // Only goods of the type `item` are held to a level: with `needLv` 30 a player of level 29
    // gets the text, one of level 30 does not.
    bool tooLow = goods.thing.type == ClintEnum::item && roleInfoModeData.level < row["needLv"].integer();
    return tooLow ? text(Text::needsLevel, row["needLv"]) : "";
}

// The level comes first, so a player who lacks both level and money is told of the level.
std::string obstacleTo(const Goods& goods, const Value& row) {
    if (std::string level = levelLacking(goods, row); !level.empty()) return level;
    const std::optional<Price> lacking = firstLacking(goods.prices);
    return lacking ? lacking->lackText() : "";
}

}  // namespace

ChallengeShopNode::ChallengeShopNode(const ViewData& mode) : shop_(ModeOffers::of(mode).shop) {
    addBoard(this, ModeBoard::size, text(Text::exchange));

    // Tabs take the top line, so the money moves to the foot.
    Vec2 place{65, shop_.hasTabs ? ModeBoard::note.y + ModeBoard::note.height / 2 : ModeBoard::topLine};
    // Each kind of money stands 150 to the right of the one before: at 65, 215, 365.
    for (std::int64_t money : shop_.needItem) {
        addHeld(this, money, place, {.scale = 0.45f, .fontSize = 22, .width = 140});
        place.x += 150;
    }

    // A shop without tabs has no handler to show its goods, so its single list is asked for here
    // as tab 0.
    if (!shop_.hasTabs) {
        showGoods(0);
        return;
    }
    addTabs(this, {105, ModeBoard::topLine - 8},
            {text(Text::shopItemsTab), text(Text::shopHeroesTab), text(Text::exclusiveGear)},
            [this](int tab) {
                showGoods(tab);
                return true;
            });
}

void ChallengeShopNode::showGoods(int tab) {
    scroll_ = ModeBoard::showList(this, scroll_, shop_.goods(tab),
                                  [this](Node* cell, const Value& row) { fillGoods(cell, row); });
}

void ChallengeShopNode::fillGoods(Node* cell, const Value& row) {
    Goods goods(row);
    // The prices are taken from the row's three slots in place of those that Goods holds. The
    // discount is cleared, and so is the name of a hero.
    goods.prices = pricesInSlots(row, 3);
    goods.discount.clear();
    if (goods.thing.type == ClintEnum::card) goods.name.clear();
    auto* line = cell->add<GoodsRow>(goods, text(Text::exchange), Handler<>());
    if (row["needstar"].integer() > 0) addStarsNeeded(cell, row["needstar"]);

    // The level text is followed rather than set once, so the note goes when the player reaches
    // the level while the shop is open. `goods` and `row` are copied, as the handlers outlive this
    // call.
    follow(
        line, [goods, row] { return levelLacking(goods, row); },
        [line](const std::string& level) {
            line->showNote(level, COLOR_RED);
            if (level.empty()) line->showFragments();
        });
    // The handler needs `line`, which does not exist until the row is made; that is why the row
    // was given an empty one above. The obstacle is worked out at the press, so it reflects the
    // player's means at that moment.
    line->button()->setButtonEndEvent([this, line, goods, row] {
        if (std::string obstacle = obstacleTo(goods, row); !obstacle.empty())
            return display.showTip(obstacle);
        request(line, shop_.command, shop_.fieldsFor(row));
    });
}
