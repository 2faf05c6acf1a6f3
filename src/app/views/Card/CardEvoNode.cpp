/*
 * Sets a hero beside its own next evolution and offers that step at its price. redraw rebuilds the
 * columns and hides the whole offer when nextEvolution finds no further step. The page is due from
 * the evolution level on, exactly where the test of CardLvUpNode ends. evolve checks the level,
 * then the materials, and opens the effect view once the server has replied.
 */
#include "src/app/views/Card/CardEvoNode.h"

#include "src/app/views/Card/TupoEffectNode.h"
#include "src/app/widgets/NeedRow.h"
#include "src/app/widgets/SkillRow.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/card/HeroGrowth.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/CardText.h"

class SearchItemNode;

namespace {

// Lists the items first, then one card for each hero copy, of which 1 or 0 counts as held. At the
// highest evolution the list is empty.
std::vector<Need> needsToEvolve(const DOCardObject& hero) {
    auto next = HeroGrowth::nextEvolution(hero);
    if (!next) return {};
    std::vector<Need> needs(next->items.begin(), next->items.end());
    // The entry takes the evolution plus one, so a copy at evolution 2 is written as 3.
    for (const HeroGrowth::Copy& copy : next->copies)
        needs.emplace_back(AwardEntry{ClintEnum::card, copy.card, 1, copy.evolution + 1}, copy.held ? 1 : 0);
    return needs;
}

}  // namespace

CardEvoNode::CardEvoNode(std::shared_ptr<DOCardObject> hero) : GrowthPanel(std::move(hero)) {
    addStage();
    columns_ = add<Node>();

    offer_ = add<Node>();
    addSprite(offer_, "res/common/uiPublicText/" + LuaUtil::language + "/text_evolution.png",
              {Display::cx, 892})
        ->setScale(0.6f);
    addSprite(offer_, "public_arrow2.png", {Display::cx, 490});
    addCaption(offer_, text(Text::neededToEvolve), 418);
    needs_ = offer_->add<NeedRow>(
        NeedStyle{.pitch = 100, .scale = 0.85f, .met = COLOR_QUALITY_B, .lacking = COLOR_QUALITY_F});
    needs_->setPosition(Display::cx, 338);
    addButton(offer_, "res/common/uiBotton/btn_normalGreen.png", text(Text::evolveHero),
              {Display::cx, buttonY}, [this] { evolve(); });
}

bool CardEvoNode::isDue() const {
    return hero_->lv >= hero_->getEvoLevel();
}

void CardEvoNode::redraw() {
    auto next = HeroGrowth::nextEvolution(*hero_);
    columns_->removeAllChildren();
    offer_->setVisible(next.has_value());
    // Without a next form the hero stands alone in the middle; otherwise it moves left to make
    // room for the column at 465.
    addColumn(next ? 175 : Display::cx, hero_->evoLv, hero_->skin);
    if (!next) {
        addText(columns_, text(Text::highestLevelReached), 24, {Display::cx, 320}, 0.5f, COLOR_GRAYBROWN);
        return;
    }
    addColumn(465, hero_->evoLv + 1, hero_->getSkinIdByLv(hero_->evoLv + 1));

    // The function holds its own share of the hero, so it does not lean on this panel to keep the
    // hero alive.
    needs_->showLive([hero = hero_] { return needsToEvolve(*hero); });
}

void CardEvoNode::addColumn(float x, int evolution, std::int64_t skin) {
    addPlaced(columns_, SpineManager::createSpineBySkin(skin), {x, feetY}, figureScale);
    Label* name = addText(columns_, "", 24, {x, 506}, 0.5f);
    showHeroTitle(name, hero_->cardId, evolution);
    fitWidth(name, 220);
    // Both columns show the present level, each against the cap of its own evolution.
    addText(columns_, "Lv. " + std::to_string(hero_->lv) + "/" + std::to_string(hero_->levelCap(evolution)),
            22, {x, 472}, 0.5f);
}

void CardEvoNode::evolve() {
    if (hero_->lv < hero_->getEvoLevel()) return display.showTip(text(Text::heroLevelTooLow));
    auto next = HeroGrowth::nextEvolution(*hero_);
    if (next && !next->isHeld()) {
        // If a lack can be named, the search view opens for that item and the amount needed. The
        // tip follows in either case, and no request is sent.
        if (auto lack = next->lastLack()) {
            Record wanted{{"id", lack->item}, {"needNum", lack->needed}};
            if (lack->forCopy) wanted.set("type", ClintEnum::item);
            display.pushView<SearchItemNode>(wanted, LeadsOn);
        }
        return display.showTip(text(Text::tooFewMaterials));
    }
    request(this, "cardTupo", {{"card_Id", hero_->roleCardId}}, [this] { tupoServer(); });
}

void CardEvoNode::tupoServer() const {
    display.pushView<TupoEffectNode>({{"type", "tupo"}, {"cardId", hero_->roleCardId}});
}
