/*
 * Lets the player choose one of a hero's skill slots, read what it does and pay for a try at
 * training it. slot_ holds the choice, and redraw derives all the rest from it: the marked icon,
 * the description, and either the offer or the text of the lock. A tap on an icon sets slot_ and
 * redraws. train checks the price and sends the slot, and the reply decides which tip appears.
 */
#include "src/app/views/Card/CardSkillUpNode.h"

#include "src/app/widgets/NeedRow.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/app/widgets/SkillRow.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/enum/text/CardText.h"

namespace {

// What the table of levels adds about an active skill: for the first the chance of the training,
// for the third that of its use in a fight.
std::string tipLine(const Value& levelRow, int slot) {
    if (slot == 1) return rowInfo(levelRow);
    // The second slot has nothing to add and gets an empty line.
    return slot == 3 ? levelRow["probability"].text() : "";
}

}  // namespace

CardSkillUpNode::CardSkillUpNode(std::shared_ptr<DOCardObject> hero) : GrowthPanel(std::move(hero)) {
    slots_ = add<SkillRow>(SkillRowStyle{.pitch = 180, .scale = 1, .gaps = true, .names = true});
    slots_->setPosition(140, 815);
    addSprite9(this, "public_twoFrame.png", {560, 270}, {Display::cx, 605});
    details_ = add<ScrollText>(Rect{62, 485, 525, 238}, 8.0f);
    lock_ = addText(this, "", 24, {Display::cx, 320}, 0.5f);

    offer_ = add<Node>();
    addCaption(offer_, text(Text::cost), 425);
    costs_ = offer_->add<NeedRow>();
    costs_->setPosition(Display::cx, 345);
    addButton(offer_, "btn_normalYello.png", text(Text::trainSkill), {Display::cx, buttonY},
              [this] { train(); });
    difficulty_ = addText(offer_, "", 22, {420, buttonY}, 0, COLOR_GRAYBROWN);
}

void CardSkillUpNode::redraw() {
    // Lock, level, costs and difficulty come from this one result, so they belong to the same slot
    // and level.
    HeroGrowth::Training training = HeroGrowth::skillTraining(*hero_, slot_);
    updataView();
    showLock(training.isOpen);

    std::vector<std::int64_t> skills = skillsInSlot(tableRow("skin", hero_->skin), slot_);
    details_->rewrite(slot_, [&] {
        // A slot can hold several skills, which share its level; the first of them decides below
        // whether the slot counts as active.
        for (std::int64_t skill : skills) {
            details_->addParagraph(skillName(skill) + " Lv." + std::to_string(training.level + 1), 24,
                                   skillColor(training.level));
            details_->addParagraph(skillDescription(skill, training.level), 22);
        }
        if (!skills.empty() && !isPassiveSkill(skills.front()))
            details_->addParagraph(tipLine(training.row, slot_), 20, COLOR_GRAYBROWN);
    });

    costs_->show(training.costs);
    difficulty_->setText(rowName(training.row));
}

void CardSkillUpNode::updataView() {
    slots_->show({hero_->skin, hero_->skillLevels()});
    // The loop stops before the unique slot, so a tap here cannot make that one slot_.
    for (int slot = 1; slot < SkillRow::uniqueSlot; ++slot) {
        SkillIcon* icon = slots_->icon(slot);
        if (!icon) continue;
        icon->selected(slot == slot_);
        // slot is captured by value, because each icon must still know its own number when the
        // loop is over.
        icon->setEventListener([this, slot] {
            slot_ = slot;
            redraw();
        });
    }
}

void CardSkillUpNode::showLock(bool open) {
    offer_->setVisible(open);
    // Any slot but the second takes the text and color of the third. An open slot has an empty
    // text, so its color does not show.
    lock_->setText(open ? "" : text(slot_ == 2 ? Text::opensAtBlue : Text::opensAtPurple));
    lock_->setColor(slot_ == 2 ? COLOR_QUALITY_D : COLOR_QUALITY_E);
}

void CardSkillUpNode::train() {
    if (!canPay(HeroGrowth::skillTraining(*hero_, slot_).costs)) return;
    // Despite its name, the field carries the slot.
    request(this, "cardSkillUp", {{"card_Id", hero_->roleCardId}, {"skillId", slot_}},
            [](const Value& reply) {
                // A failed training is a normal reply too, so the outcome is read from this field
                // and not from the success of the request.
                if (reply["isUpSuccess"].boolean())
                    display.showTip(text(Text::trainingSucceeded), COLOR_GREEN);
                else
                    display.showTip(text(Text::trainingFailed), COLOR_JINSE);
            });
}
