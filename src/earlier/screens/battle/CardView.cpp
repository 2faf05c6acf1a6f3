/*
 * Runs the card game from the first tap to the prompt that leads on. setData stores the result,
 * wires the cards and starts a pulse that draws the eye to them in turn. The first pick stops the
 * pulse, deals out the prizes and turns the cards; the prizes are read from the stored result when
 * each turn ends.
 */
#include "src/earlier/screens/battle/CardView.h"

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/platform/Animations.h"
#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/widgets/Components.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr std::size_t pickedPrize = 0;
constexpr int iconStyle = 2;

}  // namespace

void CardView::init() {
    ResultScreen::init();
    description_ = lazy::outlinedLabel(node, "lblDesc");
    prizeName_ = lazy::outlinedLabel(node, "lblPrize");
    prizeName_->setVisible(false);
}

void CardView::setData(const BattleResultData& result) {
    result_ = result;
    getUI("imgGo")->setVisible(false);
    for (int index = 0; index < std::ssize(cards_); ++index) setUpCard(index);
    pulse_ = TimeLiteA3::loopCall(
        0.7, [this] { pulseNext(); }, this);
    // Without a card to tap, the player would never get away.
    if (std::ranges::none_of(cards_, [](const Card& card) { return card.picture->size().width > 0; }))
        pick(0);
}

void CardView::setUpCard(int index) {
    Card& card = cards_[index];
    card.picture = getUI<Sprite>(numbered("imgCard", index + 1));
    card.icon = getUI<c_Icon>(numbered("nodeIcon", index + 1));
    card.count = getUI<Label>(numbered("lblCnt", index + 1));
    if (card.icon) card.icon->setVisible(false);
    card.touches = listenToTouches(card.picture, [this, index](const TouchEvent& touch) {
        if (touch.phase != TouchEvent::Ended) return;
        g_audioManager->dispatchClickSoundEvent(cards_[index].picture);
        pick(index);
    });
}

void CardView::pulseNext() {
    // The counter wraps round the cards: 0, 1, 2, then 0 again. One pulse takes 0.4 seconds, so it
    // is over before the next begins at 0.7.
    cards_[pulses_++ % cards_.size()].picture->run(sequence(scaleTo(0.2f, 1.1f), scaleTo(0.2f, 1)));
}

void CardView::pick(int index) {
    // The cards stay touchable for a while after the pick, so further taps must end here.
    if (std::exchange(picked_, true)) return;
    pulse_.kill();
    std::size_t missed = 0;
    // The picked card gets prize 0 and the rest count up from 1 in order: picking the middle one
    // deals 1, 0, 2.
    for (const Card& card : cards_) turnOver(card, &card == &cards_[index] ? pickedPrize : ++missed);
    // The missed cards wait one second and turn for half a second, so two seconds let them finish
    // before the prompt.
    run(sequence(wait(2), call([this] {
                     // From here on a tap on a card leads on, like one anywhere else.
                     for (const Card& card : cards_) card.touches->setTouchable(false);
                     showPrompt();
                 })));
}

void CardView::turnOver(const Card& card, std::size_t prize) {
    Sprite* picture = card.picture;
    picture->stopAllActions();
    // A pulse may have been cut off midway, which would leave the card enlarged.
    picture->setScale(1);
    // The picture is changed in the middle of the half-second turn.
    auto showFace =
        sequence(wait(0.25f), call([picture] { setPicture(*picture, "ui/public/public_190.png"); }));
    // The card is captured by reference, which holds because it is an element of the view's own
    // array and not a local copy.
    picture->run(sequence(wait(prize == pickedPrize ? 0 : 1),
                          spawn(halfTurn(picture, 0.5f), std::move(showFace)),
                          call([this, &card, prize] { showPrize(card, prize); })));
}

void CardView::showPrize(const Card& card, std::size_t prize) {
    // With fewer prizes than cards, a card is still turned but shows no icon or count.
    if (prize >= result_.cardDrop.size() || result_.cardDrop[prize].empty()) return;
    const BattleResultData::Award& award = result_.cardDrop[prize].front();
    // An award without an object is shown as experience.
    const TypeId id = award.objectID == 0 ? ITEM_EXP : award.objectID;
    if (card.icon) {
        card.icon->setVisible(true);
        card.icon->setItemId(id, iconStyle);
    }
    card.count->setText("x" + lazy::intToString(award.objectCount));
    if (prize != pickedPrize) return;
    description_->setText("恭喜你获得了");
    prizeName_->setText(g_clientDB->getBaseDataByID(id).row["name"].text() + "  x" +
                        std::to_string(award.objectCount));
    prizeName_->setVisible(true);
}

}  // namespace earlier
