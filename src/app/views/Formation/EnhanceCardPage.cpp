/*
 * Lays out a team's mastery from top to bottom: the total, a cell for each position, then the
 * present tier and the next side by side. The constructor finds both tiers first, since the cells
 * need the level to reach and the two blocks need the bonuses. Nothing is kept afterwards, so a
 * changed team needs a new page.
 */
#include "src/app/views/Formation/EnhanceCardPage.h"

#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/MaskedBar.h"
#include "src/data/card/TeamSheet.h"
#include "src/display/Kit.h"
#include "src/enum/text/FormationText.h"

namespace {

constexpr int firstTier = 400001;
constexpr Size cellSize{230, 110};
constexpr Size blockSize{210, 230};

// The plate of a tier, with its heading. Its origin is its upper left corner.
Node* addBlock(Node* page, float middle, std::string_view heading) {
    auto* block = page->add<Node>();
    // Centres the plate on the given x. As the origin is at the top, whatever is placed inside has
    // a negative y.
    block->setPosition(middle - blockSize.width / 2, 462);
    addSprite9(block, "public_twoFrame.png", blockSize, {blockSize.width / 2, -blockSize.height / 2});
    addBoxText(block, heading, 22, {10, -64, blockSize.width - 20, 56}, Align::Center, COLOR_GRAYBROWN);
    return block;
}

std::string tierName(const Value& level) {
    return text(Text::mastery) + " Lv." + level.text();
}

// The tier's two cells are lists that run side by side: types in one, their values in the other.
void addBonuses(Node* block, const Value& tier) {
    addAttributes(
        block, listedAttributes(tier["attributeType"], tier["attributeValue"]), {36, -114},
        {.joint = " + ", .percent = Percent::Always, .pitch = 28, .width = 175, .valueColor = COLOR_GREEN});
}

}  // namespace

EnhanceCardPage::EnhanceCardPage(const TeamSheet& team, std::int64_t roleCardId) {
    std::string total =
        text(Text::totalMastery) + " Lv." + std::to_string(team.mastery.getAllLevel(roleCardId));
    addText(this, total, 26, {552, 873}, 1, COLOR_QUALITY_E);

    Value current = team.mastery.getAddAttrLevel("cardLv", roleCardId);
    // The next tier is the row with the following id, so the ids must run without gaps. If no tier
    // is reached it is the first row; past the last one the lookup gives an absent value.
    Value next = tableRow("strengthenMaster", current.present() ? current["id"].integer() + 1 : firstTier);
    // At the highest tier there is no next level to aim at, so the cells fall back on the level of
    // the present one.
    for (int position = 1; position <= Team::positions; ++position)
        addCell(position, team.hero(position), toInt((next.present() ? next : current)["needLv"]));

    addCurrent(current);
    addSprite(this, "public_arrow1", {Display::cx, 347});
    addNext(next);
}

void EnhanceCardPage::addCell(int position, const DOCardObject* hero, int neededLevel) {
    auto* cell = add<Node>();
    // Two columns, with rows 116 apart: positions 1 and 2 lie at 768, position 5 on the left at
    // 536.
    cell->setPosition(position % 2 == 1 ? 198 : 442, static_cast<float>(768 - (position - 1) / 2 * 116));
    // The plate is one picture used twice, each half 115 wide, with the right one mirrored to
    // close the frame.
    for (float x : {-cellSize.width / 4, cellSize.width / 4}) {
        Sprite* half = addSprite(cell, "uiMain/main_right", {x, 0});
        half->setSize(cellSize.width / 2, cellSize.height);
        half->setFlipped(x > 0);
    }
    // A position without a hero keeps its bare plate.
    if (!hero) return;

    addTeamIcon(cell, hero, {-72, 0}, 0.6f);
    addText(cell, std::to_string(hero->lv) + "/" + std::to_string(neededLevel), 20, {33, 14}, 0.5f);
    // The bar spans the last ten levels before the tier.
    double share = hero->lv >= neededLevel ? 1 : 1 - (neededLevel - hero->lv) / 10.0;
    // At level 33 of 40 the share is 1 - 7 / 10 = 0.3 and the bar is filled to 10 + 325 * 0.31 =
    // 110.75. From the needed level on the share stays 1, which gives 338.25.
    MaskedBar* bar = addBar(cell, {-30, -16}, 0);
    bar->setFilled(10 + 325 * (share + 0.01));
    bar->setScale(0.37f, 0.7f);
}

// Before the first tier, the block names level 1 as not reached and explains mastery in place of
// bonuses.
void EnhanceCardPage::addCurrent(const Value& tier) {
    if (tier.present()) return addBonuses(addBlock(this, 185, tierName(tier["level"])), tier);
    Node* block = addBlock(this, 185, captionOf(Text::notReached) + tierName(1));
    addBoxText(block, text(Text::masteryExplained), 18, {15, -210, blockSize.width - 30, 135}, Align::Center);
}

// An absent tier means that the last one is reached: the heading stays empty and a notice takes
// the place of the bonuses.
void EnhanceCardPage::addNext(const Value& tier) {
    Node* block = addBlock(this, 455, tier.present() ? tierName(tier["level"]) : "");
    if (!tier.present()) {
        addBoxText(block, text(Text::highestMasteryReached), 22, {15, -180, blockSize.width - 30, 130},
                   Align::Center);
        return;
    }
    addBoxText(block, text(Text::everyHeroAt) + " Lv." + tier["needLv"].text(), 18,
               {8, -92, blockSize.width - 16, 28}, Align::Center, COLOR_TIANLAN);
    addBonuses(block, tier);
}
