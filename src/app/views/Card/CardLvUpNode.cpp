/*
 * Shows a hero with its attributes, its experience and the stock of experience items, and asks the
 * server to raise it by one level or five. redraw clears shown_ and fills it again, while the
 * stage and the buttons stay from the constructor. The page is due only below the evolution level,
 * the opposite of the test in CardEvoNode, so the two never claim the same level. The reply is
 * passed on as levelledEvent, which CardUpNode answers with sound and effect.
 */
#include "src/app/views/Card/CardLvUpNode.h"

#include <algorithm>

#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/MaskedBar.h"
#include "src/app/widgets/SkillRow.h"
#include "src/data/ItemModeData.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/card/HeroGrowth.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/CardText.h"

CardLvUpNode::CardLvUpNode(std::shared_ptr<DOCardObject> hero) : GrowthPanel(std::move(hero)) {
    addStage();
    addSprite9(this, "public_twoFrame.png", {220, 200}, {475, 700});
    addText(this, text(Text::heroAttributes), 22, {475, 772}, 0.5f, COLOR_GRAYBROWN);
    addCaption(this, text(Text::experienceItems), 410);
    shown_ = add<Node>();

    addButton(this, "btn_normalBlue.png", text(Text::raiseLevels, "1"), {205, buttonY},
              [this] { levelUp(1); });
    UIButton* five = addButton(this, "btn_normalYello.png", text(Text::raiseLevels, "5"), {435, buttonY},
                               [this] { levelUp(5); });
    // The key is only a name for the guide; the button asks for five levels.
    GuideRegister::registerBtn(five, "levelUpThree");
}

bool CardLvUpNode::isDue() const {
    return hero_->lv < hero_->getEvoLevel();
}

void CardLvUpNode::redraw() {
    shown_->removeAllChildren();
    addPlaced(shown_, SpineManager::createSpineBySkin(hero_->skin), feet, figureScale);
    Label* name = addText(shown_, "", 28, {475, 840}, 0.5f);
    showHeroTitle(name, hero_->cardId, hero_->evoLv);
    fitWidth(name, 220);
    showAttributes();
    showExperience();

    float x = 120;
    for (int item : ItemId::experienceItems) {
        addPlaced(shown_, std::make_unique<ItemIcon>(item, itemModeData.getItemNumberById(item)), {x, 325},
                  0.9f);
        x += 100;
    }
}

void CardLvUpNode::showAttributes() {
    Attributes points = HeroGrowth::points(*hero_);
    float y = 725;
    // The third attribute is shown before the second, so the order here is not that of the list,
    // which must hold at least three.
    for (const Attribute& attribute : {points[0], points[2], points[1]}) {
        addText(shown_, captionOf(attribute.name()), 20, {385, y});
        fitWidth(addText(shown_, attribute.valueText(), 22, {565, y}, 1, COLOR_QUALITY_B), 95);
        y -= 42;
    }
}

void CardLvUpNode::showExperience() {
    constexpr float y = 480;
    addText(shown_,
            captionOf("Lv") + std::to_string(hero_->lv) + " / " + std::to_string(hero_->getEvoLevel()), 24,
            {55, y});
    addBar(shown_, {235, y}, hero_->getExpProgress());
    // Centred on the bar, which starts at 235: half its length further right.
    addText(shown_, std::to_string(hero_->exp) + "/" + tableRow("level", hero_->lv)["cardExp"].text(), 18,
            {235 + MaskedBar::length / 2, y}, 0.5f);
}

void CardLvUpNode::levelUp(int levels) {
    auto isHeld = [](int item) { return itemModeData.getItemNumberById(item) > 0; };
    // One item of any kind is enough to send the request; whether the stock suffices for five
    // levels is not checked here.
    if (std::ranges::none_of(ItemId::experienceItems, isHeld))
        return display.showTip(text(Text::tooFewItems));
    request(this, "cardLvUp", {{"card_Id", hero_->roleCardId}, {"lvNumber", levels}},
            [] { announce(levelledEvent); });
}
