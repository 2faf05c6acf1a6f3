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

void CardCriSkillNode::redraw() {
    removeAllChildren();
    addIcon();
    addSprite9(this, "public_twoFrame.png", {560, 270}, {Display::cx, 605});
    auto* details = add<ScrollText>(Rect{62, 485, 525, 238}, 8.0f);

    constexpr Vec2 namePlace{Display::cx, 892};
    if (hero_->cris == 0) {
        addText(this, text(Text::noUniqueSkill), 24, namePlace, 0.5f, LuaUtil::getColorByBasic(1));
        details->addParagraph(text(Text::whereManualsComeFrom), 22);
        return;
    }

    HeroGrowth::Training training = HeroGrowth::uniqueSkillTraining(hero_->cris);
    std::string name = skillName(hero_->cris);
    Color color = uniqueSkillColor(training.level);
    addText(this, name, 24, namePlace, 0.5f, color);
    details->addParagraph(name + " Lv." + std::to_string(training.level + 1), 24, color);
    details->addParagraph(skillDescription(hero_->cris, training.level), 22);
    details->addParagraph(rowInfo(training.row), 20, COLOR_GRAYBROWN);

    if (training.isMax)
        addText(this, text(Text::highestLevelReached), 24, {Display::cx, 320}, 0.5f, COLOR_GRAYBROWN);
    else
        addOffer(training.costs);
}

void CardCriSkillNode::addIcon() {
    auto* icon = addPlaced(
        this, std::make_unique<SkillIcon>(hero_->cris, HeroGrowth::uniqueSkillLevel(hero_->cris) + 1),
        {Display::cx, 815});
    icon->setEventListener([this] { display.pushView<ChooseCriSkillNode>(hero_->roleCardId); });
    if (hero_->cris == 0 && !HeroGrowth::uniqueSkillsFor(hero_->cardId).empty())
        addSprite(icon, "public_jiawuping.png");
}

void CardCriSkillNode::addOffer(const Prices& costs) {
    addCaption(this, text(Text::cost), 425);
    addPlaced(this, std::make_unique<NeedRow>(NeedStyle{.lacking = COLOR_RED}), {Display::cx, 345})
        ->show(costs);
    addButton(this, "btn_normalYello.png", text(Text::trainSkill), {Display::cx, buttonY},
              [this] { train(); });
}

void CardCriSkillNode::train() {
    if (!canPay(HeroGrowth::uniqueSkillTraining(hero_->cris).costs)) return;
    request(this, "criskillLv", {{"cardUid", hero_->roleCardId}});
}
