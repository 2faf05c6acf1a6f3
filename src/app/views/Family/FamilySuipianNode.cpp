/*
 * Shows the guild's wishes for fragments above and the player's own wish below. Both parts are
 * redrawn from familyGiftModeData whenever the wish event comes, so the handlers send requests and
 * leave the drawing to that event. The lower panel has two states: a running wish shows its
 * progress and a claim button, otherwise a fragment can be chosen and wished for. Between redraws,
 * fragment_ remembers the choice.
 */
#include "src/app/views/Family/FamilySuipianNode.h"

#include "src/app/views/Family/FamilyParts.h"
#include "src/app/views/Family/FamilySuipianChooseNode.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/PropTitleCtrl.h"
#include "src/app/widgets/RoundButton.h"
#include "src/app/widgets/TypedText.h"
#include "src/data/ItemModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/FamilyText.h"

namespace {

constexpr float panelY = 218;
constexpr Vec2 slotPlace{105, panelY};
constexpr Vec2 panelButton{530, panelY};

// A wish for a fragment that has no rule has no target either.
void addProgress(Node* parent, const FamilyGiftModeData::Wish& wish, Vec2 place) {
    // The text shows the count against the rule's target: 12 given of 50 reads 12/50, with the
    // bar's share worked out by the rule.
    if (auto rule = FamilyGiftModeData::getGiftConfig(wish.wish_item))
        addCountBar(parent, place, 250, rule->progress(wish),
                    std::to_string(wish.total_num) + "/" + std::to_string(rule->target));
}

}  // namespace

FamilySuipianNode::FamilySuipianNode() {
    addBackground(this, "uiFamily/family_wishBg");
    addHeadline(this, text(Text::wishingWall), HelpRow::guildWishes);
    add<PropTitleCtrl>(ClintEnum::familyCoin)->setPosition(125, 945);
    // Wishes have no ranking that it could open.
    UIButton* ranking = addButton(this, roundButton("btn_commonRank.png"), {}, {572, 950}, {});
    ranking->setScale(0.8f);
    ranking->setClosed(true);
    addSprite9(this, "public_twoFrame.png", {610, 600}, {Display::cx, 607});
    addSprite9(this, "public_twoFrame.png", {610, 156}, {Display::cx, panelY});
    panel_ = add<Node>();

    listen(this, FamilyGiftModeData::refreshWishEvent, [this] { redraw(); });
    redraw();
}

void FamilySuipianNode::redraw() {
    // The list is replaced, not added to, so list_ points to the one now shown.
    list_ = addList(this, {35, 322, familyRow.width, 570}, familyRow.height, familyGiftModeData.getList(),
                    [this](Node* cell, const Wish& wish) { fillRow(cell, wish); })
                ->replace(list_);
    showOwnWish();
}

void FamilySuipianNode::fillRow(Node* cell, const Wish& wish) {
    constexpr float left = 132;
    addRowPlate(cell, familyRow);
    addPlaced(cell, std::make_unique<ItemIcon>(wish.wish_item), {70, 0}, 0.9f);
    addBoxText(cell,
               oneLine(wish.role_name, 20, 150) + " " + text(Text::wishesFor) + " " +
                   ItemModeData::getItemNameById(wish.wish_item),
               20, {left, 24, 420, 30}, Align::Left, COLOR_GRAYBROWN);
    auto rule = FamilyGiftModeData::getGiftConfig(wish.wish_item);
    // Price, progress and button all need the rule; without it the row ends after icon and name.
    if (!rule) return;
    addPrice(cell, {ClintEnum::mysteryCoin, rule->mysteryCoin}, {left, 3},
             {.caption = text(Text::donorsGet), .scale = 0.4f, .fontSize = 18});
    addProgress(cell, wish, {left + 6, -36});
    // Wishes the player cannot give to still show reward and progress, only without the button.
    if (!FamilyGiftModeData::canDonate(wish)) return;

    // One Price serves both the button's label and the check in donate(), so what is shown is what
    // is tested.
    Price price{ClintEnum::familyCoin, rule->price};
    UIButton* button =
        addButton(cell, "btn_normalYello.png", {}, {476, -20}, [this, wish, price] { donate(wish, price); });
    button->setSize(162, 56);
    // Picture, amount and word are lined up as one group around {79, 29}, about the middle of the
    // 162 by 56 button.
    lineUp(
        {addItemPicture(button, price.item, {}, 0.36f), addText(button, std::to_string(price.amount), 18, {}),
         addText(button, text(Text::donate), 18, {})},
        {79, 29}, 0.5f, 6);
}

void FamilySuipianNode::donate(const Wish& wish, const Price& price) {
    // A player who lacks the coins gets a tip and no request is sent.
    if (!price.isHeld()) return display.showTip(price.lackText());
    request(this, "donate", FamilyGiftModeData::getRequest("donate", wish.id));
}

void FamilySuipianNode::showOwnWish() {
    const Wish& wish = familyGiftModeData.myWish();
    // An item of 0 means no wish is running. The last fragment is kept in that case, so that after
    // a finished wish the slot offers it again.
    if (wish.wish_item != 0) fragment_ = wish.wish_item;
    panel_->removeAllChildren();
    addSlot();
    if (wish.wish_item != 0)
        addCollecting(wish);
    else
        addWishing();
}

void FamilySuipianNode::addSlot() {
    // The slot opens the choice of heroes whether it is filled or empty.
    if (fragment_ != 0) {
        addPlaced(panel_, std::make_unique<ItemIcon>(fragment_), slotPlace)->setEventListener([this] {
            chooseFragment();
        });
        return;
    }
    addSprite(panel_, "zr_frame1", slotPlace);
    // The plus sign fades in and out without end, one round taking 0.5 + 1 + 0.5 + 1 = 3 seconds.
    addSprite(panel_, "public_jiawuping", slotPlace)
        ->run(repeatForever(sequence(fadeIn(0.5f), wait(1), fadeOut(0.5f), wait(1))));
    addTapArea(panel_, {96, 96}, slotPlace, [this] { chooseFragment(); });
}

void FamilySuipianNode::addCollecting(const Wish& wish) {
    addText(panel_, captionOf(Text::toCollect) + std::to_string(wish.residue_num), 22, {175, panelY + 24});
    addProgress(panel_, wish, {181, panelY - 22});
    addButton(panel_, "btn_slightGreen.png", text(Text::claim), panelButton, [this] {
        // Asks the model again at the press, because the wish passed in is a reference that the
        // handler must not outlive, and its count may have changed.
        if (familyGiftModeData.myWish().residue_num == 0)
            return display.showTip(text(Text::nothingToCollect));
        // A wish that is fulfilled leaves the board, which this reply does not tell.
        request(this, "receiveDonation", {}, [this] { request(this, "getWishlist"); });
    });
}

void FamilySuipianNode::addWishing() {
    addBoxText(panel_, text(Text::chooseHeroToWishFor), 22, {175, panelY - 45, 280, 90});
    // Without a rule for the fragment there is no confirm button, so no such wish can be sent from
    // here.
    if (!FamilyGiftModeData::getGiftConfig(fragment_)) return;
    addButton(panel_, "btn_slightYello.png", text(Text::confirm), panelButton,
              [this] { request(this, "sendWish", FamilyGiftModeData::getRequest("sendWish", fragment_)); });
}

void FamilySuipianNode::chooseFragment() {
    // The chooser gets takeFragment() as its call-back and so needs to know nothing of this view.
    display.pushView<FamilySuipianChooseNode>(
        {{"chosen", makeA3Handler(this, &FamilySuipianNode::takeFragment)}});
}

void FamilySuipianNode::takeFragment(const Value& fragment) {
    // While a wish is running, showOwnWish() puts that wish's fragment back, so a choice takes
    // hold only when there is none.
    fragment_ = fragment.integer();
    showOwnWish();
}
