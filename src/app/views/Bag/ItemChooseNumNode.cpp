/*
 * Builds the window that asks how an item is to be used, and sends the answer. The rewards come
 * from the sAward cell of the item's table row: if there are none the item's icon is shown,
 * otherwise addChoices lays them out in a strip that scrolls sideways. confirm insists on a choice
 * where there is one, sends the command in type_ and closes the window from the callback of the
 * request.
 */
#include "src/app/views/Bag/ItemChooseNumNode.h"

#include "src/app/widgets/CountStepper.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/ItemModeData.h"
#include "src/data/Price.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/BagText.h"

ItemChooseNumNode::ItemChooseNumNode(const ViewData& data) : type_(data["type"].text()), itemId_(data["id"]) {
    addBoard(this, {529, 480});
    AwardEntry item{ClintEnum::item, itemId_.integer()};
    fitWidth(addText(this, rewardName(item), 24, {Display::cx, 792}, 0.5f, rewardColor(item)), 420);
    addSprite(this, "public_twoFrameLine", {Display::cx, 764})->setScale(0.9f, 1);
    addSprite(this, "public_twoFrameLine", {Display::cx, 432})->setScale(0.9f, -1);
    addButton(this, "btn_normalBlue.png", text(Text::confirm), {Display::cx, 392}, [this] { confirm(); });

    AwardList rewards;
    for (const Value& reward : JsonManager::cell(tableRow("item", itemId_), "sAward"))
        rewards.push({toInt(reward.entry(1)), reward.entry(2).integer(), reward.entry(3).integer()});
    if (rewards.empty())
        addPlaced(this, std::make_unique<ItemIcon>(itemId_), {Display::cx, 660}, 0.9f);
    else
        addChoices(rewards);
    if (owned() > 1) addCounter();
    // The amount is fixed at what was owned on opening. With 5 owned, isHeld turns false once
    // fewer than 5 are left, whatever used them, while a gain leaves it true.
    closeOnceChanged(this, [all = Price{itemId_.integer(), owned()}] { return all.isHeld(); });
}

void ItemChooseNumNode::addChoices(const AwardList& rewards) {
    constexpr Rect area{70, 568, 500, 180};
    for (float y : {area.y, area.y + area.height})
        addSprite9(this, "public_oneFrameWideLine3.png", {area.width, 4}, {Display::cx, y});
    for (float x : {area.x, area.x + area.width})
        addSprite9(this, "public_oneFrameWideLine3.png", {area.height, 4}, {x, area.y + area.height / 2})
            ->setRotation(90);

    auto* strip = add<ScrollView>(Size{area.width, area.height}, ScrollView::Direction::Horizontal);
    strip->setPosition(area.x, area.y);
    strip->setBounce(true);
    strip->setContentWidth(110.0f * rewards.length());
    for (const AwardEntry& reward : rewards) {
        // The list of marks grows at the end of each turn, so its size is the index of the reward
        // being placed: x is 60, 165, 270 and so on.
        float x = 60.0f + 105 * choosHookList_.size();
        addAwardIcon(strip, reward)->setPosition(x, 125);
        // place is taken before the mark is pushed and counts from 1, so the mark that belongs to
        // this button is at place - 1.
        addButton(strip, "public_selectBag2.png", {}, {x, 45}, [this, place = choosHookList_.size() + 1] {
            curChoose_ = place;
            for (Node* mark : choosHookList_) mark->setVisible(mark == choosHookList_[place - 1]);
        });
        choosHookList_.push_back(addSprite(strip, "public_selectBag1.png", {x, 45}));
        choosHookList_.back()->setScale(1.1f);
        choosHookList_.back()->setVisible(false);
    }
}

void ItemChooseNumNode::addCounter() {
    counter_ =
        addPlaced(this, std::make_unique<CountStepper>(owned(), [this] { updataTxt(); }), {Display::cx, 524});
    counter_->showTens(owned() >= 10);
    addSprite9(this, "public_coinUnder", {300, 36}, {Display::cx, 466});
    total_ = addText(this, {}, 24, {Display::cx, 466}, 0.5f);
    // updataTxt writes to both counter_ and total_, so they are created before the number owned is
    // followed.
    follow(
        this, [this] { return owned(); }, [this] { updataTxt(); });
}

void ItemChooseNumNode::updataTxt() {
    // The limit is set before the count is read, so that the text shows the count as it stands
    // under the new limit.
    counter_->setMost(owned());
    total_->setText(captionOf(Text::count) + std::to_string(counter_->count()) + "/" +
                    std::to_string(owned()));
}

std::int64_t ItemChooseNumNode::owned() const {
    return itemModeData.getItemNumberById(itemId_.integer());
}

void ItemChooseNumNode::confirm() {
    if (!choosHookList_.empty() && curChoose_ == 0) return display.showTip(text(Text::chooseOneOfThese));
    // Without a counter the request is for one.
    Record fields{{"itemId", itemId_}, {"itemNum", counter_ ? counter_->count() : 1}};
    // The field is left out for an item that offers no choice.
    if (curChoose_ > 0) fields.set("choose", curChoose_);
    request(this, type_, fields, [this] { display.closeView(this); });
}
