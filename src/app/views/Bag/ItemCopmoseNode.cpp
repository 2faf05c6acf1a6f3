/*
 * Shows the pieces that are used up, the item they give and a counter limited by
 * recipe_.maxNumber(). The counter's callback rewrites the line of pieces; a change in what is
 * held also renews the colour, the number owned and the counter's limit. confirm sends
 * compositeItem with the chosen count and closes the window from the callback of the request.
 */
#include "src/app/views/Bag/ItemCopmoseNode.h"

#include <algorithm>

#include "src/app/widgets/CountStepper.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/ItemModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/BagText.h"

ItemCopmoseNode::ItemCopmoseNode(const ViewData& item) : oldItemId_(item) {
    addBoard(this, {529, 780}, text(Text::combineTitle));
    std::optional<Recipe> recipe = recipeOf(tableRow("item", oldItemId_));
    // Without a recipe only the board is drawn. pieces_ and counter_ stay null, which does no harm
    // because the button and the callbacks that use them are not created either.
    if (!recipe) return;
    recipe_ = *recipe;

    addSprite(this, "public_twoFrameLine", {Display::cx, 912})->setScale(0.9f, 1);
    pieces_ = addItem(recipe_.pieces.item, 795);

    addSprite(this, "public_lineCut", {Display::cx, 690})->setScale(0.8f, 1);
    addText(this, text(Text::youGet), 23, {Display::cx, 655}, 0.5f, COLOR_GRAYBROWN);
    Label* owned = addItem(recipe_.newItemId, 535);

    counter_ = addPlaced(this, std::make_unique<CountStepper>(recipe_.maxNumber(), [this] { updataTxt(); }),
                         {Display::cx, 385});
    addSprite(this, "public_twoFrameLine", {Display::cx, 315})->setScale(0.9f, -1);
    addButton(this, "btn_normalBlue.png", text(Text::confirm), {Display::cx, 258}, [this] { confirm(); });
    // The icons lead to where more is found.
    follow(
        this,
        [this] {
            // Both numbers are watched as a pair, so that a change in either one renews the
            // window.
            return std::pair(recipe_.pieces.held(), itemModeData.getItemNumberById(recipe_.newItemId));
        },
        [this, owned](const std::pair<std::int64_t, std::int64_t>& held) {
            pieces_->setColor(recipe_.pieces.isHeld() ? COLOR_WHITE : COLOR_RED);
            owned->setText(captionOf(Text::owned) + std::to_string(held.second));
            // The limit comes before updataTxt, which reads the count.
            counter_->setMost(recipe_.maxNumber());
            counter_->showTens(recipe_.maxNumber() >= 10);
            updataTxt();
        });
    // The Price keeps the number of pieces held on opening. With 30 then, isHeld turns false at
    // 29, even if that is still enough to combine.
    closeOnceChanged(this,
                     [all = Price{recipe_.pieces.item, recipe_.pieces.held()}] { return all.isHeld(); });
}

Label* ItemCopmoseNode::addItem(std::int64_t item, float y) {
    AwardEntry thing{ClintEnum::item, item};
    addText(this, rewardName(thing), 21, {Display::cx, y + 70}, 0.5f, rewardColor(thing));
    addPlaced(this, std::make_unique<ItemIcon>(item), {Display::cx, y}, 0.9f);
    return addText(this, {}, 20, {Display::cx, y - 65}, 0.5f);
}

void ItemCopmoseNode::updataTxt() {
    // With too few pieces for one, it tells what one needs.
    std::int64_t results = std::max<std::int64_t>(counter_->count(), 1);
    pieces_->setText(std::to_string(recipe_.pieces.held()) + "/" +
                     std::to_string(recipe_.pieces.amount * results));
}

void ItemCopmoseNode::confirm() {
    if (counter_->count() == 0) return display.showTip(text(Text::tooFewMaterials));
    request(this, "compositeItem", {{"consumeId", oldItemId_}, {"compositeNum", counter_->count()}},
            [this] { display.closeView(this); });
}
