/*
 * Shows the unique skill of a hero with its icon, its description and the price of the next level.
 * Each redraw clears shown_ and builds it anew, while the scroll text stays and is rewritten. A
 * cris of 0 means that no skill is worn and ends the redraw early, with a hint in place of the
 * description. Training checks the price here and leaves the rest to the server.
 */
#include "src/app/views/Card/CardCriSkillNode.h"

#include "src/app/widgets/NeedRow.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/enum/text/CardText.h"

class ChooseCriSkillNode;

CardCriSkillNode::CardCriSkillNode(std::shared_ptr<DOCardObject> hero) : GrowthPanel(std::move(hero)) {
    addSprite9(this, "public_twoFrame.png", {560, 270}, {Display::cx, 605});
    details_ = add<ScrollText>(Rect{62, 485, 525, 238}, 8.0f);
    shown_ = add<Node>();
}

void CardCriSkillNode::redraw() {
    shown_->removeAllChildren();
    addIcon();

    constexpr Vec2 namePlace{Display::cx, 892};
    if (hero_->cris == 0) {
        addText(shown_, text(Text::noUniqueSkill), 24, namePlace, 0.5f, LuaUtil::getColorByBasic(1));
        details_->rewrite(0, [this] { details_->addParagraph(text(Text::whereManualsComeFrom), 22); });
        return;
    }

    HeroGrowth::Training training = HeroGrowth::uniqueSkillTraining(hero_->cris);
    std::string name = skillName(hero_->cris);
    Color color = uniqueSkillColor(training.level);
    addText(shown_, name, 24, namePlace, 0.5f, color);
    details_->rewrite(hero_->cris, [&] {
        // Levels count from 0 in the data and from 1 on the screen, so level 4 reads "Lv.5".
        details_->addParagraph(name + " Lv." + std::to_string(training.level + 1), 24, color);
        details_->addParagraph(skillDescription(hero_->cris, training.level), 22);
        details_->addParagraph(rowInfo(training.row), 20, COLOR_GRAYBROWN);
    });

    if (training.isMax)
        addText(shown_, text(Text::highestLevelReached), 24, {Display::cx, 320}, 0.5f, COLOR_GRAYBROWN);
    else
        addOffer(training.costs);
}

void CardCriSkillNode::addIcon() {
    auto* icon = addPlaced(
        shown_, std::make_unique<SkillIcon>(hero_->cris, HeroGrowth::uniqueSkillLevel(hero_->cris) + 1),
        {Display::cx, 815});
    icon->setEventListener([this] { display.pushView<ChooseCriSkillNode>(hero_->roleCardId); });
    // The extra sprite needs both an empty icon and a unique skill that is free for this card.
    if (hero_->cris == 0 && HeroGrowth::hasFreeUniqueSkill(hero_->cardId))
        addSprite(icon, "public_jiawuping.png");
}

void CardCriSkillNode::addOffer(const Prices& costs) {
    addCaption(shown_, text(Text::cost), 425);
    addPlaced(shown_, std::make_unique<NeedRow>(NeedStyle{.lacking = COLOR_RED}), {Display::cx, 345})
        ->show(costs);
    addButton(shown_, "btn_normalYello.png", text(Text::trainSkill), {Display::cx, buttonY},
              [this] { train(); });
}

void CardCriSkillNode::train() {
    // The costs are worked out anew at the tap and not kept from the last redraw, so the check
    // fits the skill's present level.
    if (!canPay(HeroGrowth::uniqueSkillTraining(hero_->cris).costs)) return;
    request(this, "criskillLv", {{"cardUid", hero_->roleCardId}});
}
