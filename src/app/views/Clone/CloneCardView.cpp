/*
 * Runs the cloning of a hero: one is picked, its prices are looked up, a currency is chosen and
 * the request goes to the server. The shared state is hero_, prices_ and currency_; choose sets
 * all three, and redraw then rebuilds what hangs under machines_ and payment_. Picking another
 * currency rebuilds payment_ alone. The view closes from the request's call-back, or when the
 * number of cards in roleCardList changes.
 */
#include "src/app/views/Clone/CloneCardView.h"

#include <algorithm>

#include "src/app/views/Clone/CopyMachines.h"
#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/data/card/CardModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/CloneText.h"

// A declaration is enough here, because the type serves only as the template argument of pushView.
class CloneChooseCardNode;

namespace {

// From the middle of a machine.
constexpr Vec2 feet{0, -78};
constexpr Vec2 iconPlace{0, -152};
constexpr float optionY = 365;

bool isFree(const Price& price) {
    return price.amount == 0;
}

// Takes the first cost row whose entry 1 matches the hero's aptitude; entry 3 is the price in
// mystery coins and entry 2 the one in diamonds. Without a match the result is empty, which leaves
// currency_ at 0 and the clone button closed.
Prices clonePrices(const DOCardObject& hero, bool senior) {
    for (const Value& cost : systemList(senior ? SystemRow::seniorCloneCosts : SystemRow::cloneCosts)) {
        if (cost.entry(1).sameId(hero.getCSV()["aptitude"]))
            return {{ClintEnum::mysteryCoin, cost.entry(3).integer()},
                    {ClintEnum::diamond, cost.entry(2).integer()}};
    }
    return {};
}

}  // namespace

CloneCardView::CloneCardView(const ViewData& data)
    : senior_(tableRow("item", data["itemId"])["itemType"].view() == "seniorClone") {
    addCopyMachines(this, Text::clone, ClintEnum::mysteryCoin);
    // Both nodes must exist before redraw is called below, since it begins by emptying them.
    machines_ = add<Node>();
    payment_ = add<Node>();
    for (Vec2 machine : machines) {
        if (!senior_)
            addSprite(this, "uiPublicText/" + LuaUtil::language + "/text_off8.png", machine + Vec2{-85, 162});
    }
    redraw();
    closeOnceChanged(this, [] { return cardModeData.roleCardList.size(); });
}

void CloneCardView::openChooser() {
    display.pushView<CloneChooseCardNode>({{"chosen", makeA3Handler(this, &CloneCardView::choose)}});
}

void CloneCardView::choose(const Value& heroUid) {
    // A hero that is not found gives null and no prices, and redraw goes back to the empty frame
    // with its button.
    hero_ = cardModeData.roleCardList.get(heroUid.integer());
    prices_ = hero_ ? clonePrices(*hero_, senior_) : Prices();
    // A currency that costs nothing is not offered: it is chosen.
    currency_ = 0;
    for (const Price& price : prices_) {
        // Prices of 0 mystery coins and 100 diamonds select mystery coins at once; if both are 0,
        // the later entry, diamonds, stays selected.
        if (isFree(price)) currency_ = price.item;
    }
    redraw();
}

void CloneCardView::redraw() {
    machines_->removeAllChildren();
    if (hero_) {
        showHero();
    } else {
        addSprite(machines_, "zr_frame1", machines[0] + iconPlace)->setScale(0.9f);
        addButton(machines_, "public_jiawuping.png", {}, machines[0] + iconPlace, [this] { openChooser(); });
    }
    showPayment();
}

// The original is drawn in the skin the hero wears, the copy in the card's skinDefault with an
// icon made from the card id alone. Needs hero_ to be set. A press on either icon opens the
// chooser again.
void CloneCardView::showHero() {
    addPlaced(machines_, SpineManager::createSpineBySkin(hero_->skin), machines[0] + feet, 0.5f);
    auto* original = addPlaced(machines_, std::make_unique<CardIcon>(), machines[0] + iconPlace, 0.8f);
    original->setCardRoleId(hero_->roleCardId);
    original->showOther();

    addPlaced(machines_, SpineManager::createSpineBySkin(hero_->getCSV()["skinDefault"]), machines[1] + feet,
              0.5f);
    auto* copy =
        addPlaced(machines_, std::make_unique<CardIcon>(hero_->cardId), machines[1] + iconPlace, 0.8f);
    for (CardIcon* icon : {original, copy}) icon->setEventListener([this] { openChooser(); });
}

void CloneCardView::showPayment() {
    payment_->removeAllChildren();
    addBoxText(payment_, text(Text::heroCloneExplained), hero_ ? 18 : 24,
               hero_ ? Rect{40, 170, 560, 50} : Rect{80, 260, 480, 120}, Align::Center, COLOR_GRAYBROWN);
    if (!hero_) return;

    // With no free price both options stand side by side under the call to choose. With one, the
    // other is offered alone in the middle without a caption. With two, no option is drawn and
    // only the free-of-charge text appears.
    auto free = std::ranges::count_if(prices_, isFree);
    if (!prices_.empty() && free != 1)
        addText(payment_, text(free == 0 ? Text::chooseHowToPay : Text::freeOfCharge), 24, {Display::cx, 442},
                0.5f);
    for (const Price& price : prices_) {
        if (!isFree(price))
            addOption(price, free > 0 ? Display::cx : price.item == ClintEnum::diamond ? 455 : 185);
    }
    // 0 means that no currency is chosen yet; clone checks the same condition again.
    addButton(payment_, "btn_normalYello.png", text(Text::clone), {Display::cx, 265}, [this] {
        clone();
    })->setClosed(currency_ == 0);
}

void CloneCardView::addOption(const Price& price, float x) {
    addSprite9(payment_, "public_boardSkill.png", {240, 80}, {x, optionY});
    addSprite(payment_, "public_selectBag2", {x - 80, optionY});
    if (currency_ == price.item)
        addSprite(payment_, "public_selectBag1", {x - 76, optionY + 4})->setScale(0.8f);
    addPrice(payment_, price, {x - 45, optionY}, {.scale = 0.55f, .fontSize = 24, .width = 150});
    // The item is captured by value because price refers into prices_, which choose replaces.
    addTapArea(payment_, {240, 80}, {x, optionY}, [this, item = price.item] {
        currency_ = item;
        showPayment();
    });
}

void CloneCardView::clone() {
    if (currency_ == 0) return;
    request(this, senior_ ? "cardCopyFree" : "cardCopy", {{"cardId", hero_->cardId}, {"itemId", currency_}},
            [this] { display.closeView(this); });
}
