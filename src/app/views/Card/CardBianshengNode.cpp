/*
 * Shows the transfiguration step that a hero works toward and spends potions on it. The page keeps
 * the potential that it last heard from the server and builds the rest from the hero and the item
 * counts. Using a potion sends a request whose reply brings the new potential, while a step that
 * was taken is celebrated on an event, with the standing noted before the request. When the traces
 * change for another reason, the page asks for the potential again.
 */
#include "src/app/views/Card/CardBianshengNode.h"

#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/MaskedBar.h"
#include "src/data/ItemModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/CardText.h"

namespace {

constexpr int highestStar = 32;
constexpr float barLength = 505;

// "Potential: +10 or +20 or -5"
std::string chancesOf(int potion) {
    std::string line = captionOf(Text::potential);
    // Empty for the first amount, so that the word "or" stands only between two of them.
    std::string joint;
    for (const Value& chance : JsonManager::cell(tableRow("item", potion), "transfigurationSuccess")) {
        // A negative amount brings its own minus sign, so a plus is added from zero upward only.
        line += joint + (chance.entry(2).number() >= 0 ? "+" : "") + chance.entry(2).text();
        joint = " " + text(Text::orWord) + " ";
    }
    return line;
}

}  // namespace

// The parameter is moved into the base first, so the initializers after it read hero_ and not
// hero.
CardBianshengNode::CardBianshengNode(std::shared_ptr<DOCardObject> hero)
    : GrowthPanel(std::move(hero)),
      shown_(add<Node>()),
      potion_(ItemId::potions[0]),
      before_(TupoEffectNode::Standing::transfigured(*hero_)) {
    addStage();
    addButton(this, "btn_special2.png", text(Text::usePotion), {Display::cx, buttonY + 12}, [this] {
        usePotion();
    })->setScale(0.9f);
    // The standing is copied when the event comes, because another potion used during the delay
    // would overwrite before_.
    listen(this, CardModeData::newBsEvent,
           [this] { after(this, 0.5, [this, before = before_] { celebrateStep(before); }); });
    // The callback keeps the last traces in seen. The exchange stands first in the condition, so a
    // change is noted even while a potion is in use or the page is hidden, and is then not asked
    // about later. CardUpNode fetches the potential itself when it opens the tab.
    onChange(this, [this, seen = std::make_shared<Traces>(traces())] {
        const Traces now = traces();
        if (std::exchange(*seen, now) != now && !isUsing_ && visible()) askPotential();
    });
}

// The id of the step reached comes first, then one count for each potion in the order of
// ItemId::potions, so comparing two lists finds a change in either.
CardBianshengNode::Traces CardBianshengNode::traces() const {
    Traces left{HeroGrowth::reachedStep(*hero_)["id"].integer()};
    for (int potion : ItemId::potions) left.push_back(itemModeData.getItemNumberById(potion));
    return left;
}

void CardBianshengNode::askPotential() {
    request(this, "getBsByCardUid", {{"cardUid", hero_->roleCardId}}, [this](const Value& reply) {
        takePotential(reply);
        onUpdata();
    });
}

void CardBianshengNode::takePotential(const Value& reply) {
    // The amount inside bsData goes first, and the one at the top of the reply is its fallback.
    potential_ = reply["bsData"]["potential"].integer(reply["potential"].integer());
}

void CardBianshengNode::redraw() {
    shown_->removeAllChildren();
    Value step = HeroGrowth::goalStep(*hero_);
    if (step.present()) {
        showStep(step);
        showPotential(step);
    }
    showPotions();
    if (hero_->lv < step["levelLimit"].integer())
        addText(shown_, text(Text::needsLevel, step["levelLimit"]), 20, {Display::cx, 167}, 0.5f,
                COLOR_QUALITY_E);
}

void CardBianshengNode::showStep(const Value& step) {
    addPlaced(shown_, SpineManager::createSpineBySkin(step["awardSkin"]), {Display::cx, feetY}, figureScale);
    fitWidth(addText(shown_, stepTitle(step), 26, {Display::cx, 895}, 0.5f, COLOR_JINSE), 300);

    // The star of this step stands on the left and the one after it on the right, which stays
    // empty at the highest star.
    int star = toInt(step["starLv"]);
    addPlaced(shown_, LuaUtil::getBSStar(star), {115, 860}, 1.8f);
    if (star < highestStar) addPlaced(shown_, LuaUtil::getBSStar(star + 1), {525, 860}, 1.8f);

    for (float x : {124.0f, 516.0f}) addSprite9(shown_, "public_twoFrame.png", {160, 200}, {x, 690});
    Attributes bonuses = columnAttributes(step, true);
    // The integer division gives the odd bonus to the right column: of 5, two go left and three
    // right.
    auto half = bonuses.begin() + std::ssize(bonuses) / 2;
    AttributeStyle style{.joint = " +",
                         .percent = Percent::Always,
                         .fontSize = 18,
                         .pitch = 36,
                         .width = 148,
                         .valueColor = COLOR_QUALITY_B};
    addAttributes(shown_, {bonuses.begin(), half}, {57, 762}, style);
    addAttributes(shown_, {half, bonuses.end()}, {449, 762}, style);
}

void CardBianshengNode::showPotential(const Value& step) {
    constexpr float left = Display::cx - barLength / 2;
    addText(shown_, captionOf(Text::potential) + std::to_string(potential_) + "/" + step["potential"].text(),
            22, {left, 508});
    if (!step["potentialReduce"].isZero())
        addText(shown_, "-" + step["potentialReduce"].text() + "/" + text(Text::hoursUnit), 20,
                {left + barLength, 508}, 1, COLOR_GRAYBROWN);
    // The bar takes the share that is reached, so 30 of 120 gives 0.25. Only its width is scaled,
    // to bring it to barLength.
    addBar(shown_, {left, 474}, static_cast<double>(potential_) / step["potential"].number(), 0)
        ->setScale(barLength / MaskedBar::length, 1);
}

void CardBianshengNode::showPotions() {
    float x = 120;
    for (int potion : ItemId::potions) {
        auto* icon =
            addPlaced(shown_, std::make_unique<ItemIcon>(potion, itemModeData.getItemNumberById(potion)),
                      {x, 390}, 0.9f);
        icon->selected(potion == potion_);
        // A tap changes only the choice kept here; nothing is sent before the button calls
        // usePotion.
        icon->setEventListener([this, potion] {
            potion_ = potion;
            redraw();
        });
        x += 100;
    }
    addText(shown_, ItemModeData::getItemNameById(potion_), 22, {Display::cx, 315}, 0.5f, COLOR_GRAYBROWN);
    fitWidth(addText(shown_, chancesOf(potion_), 20, {Display::cx, 280}, 0.5f), 560);
}

// Refuses with a tip, before anything is sent, if the chain has ended, the hero's level is too low
// or the chosen potion has run out.
void CardBianshengNode::usePotion() {
    Value step = HeroGrowth::goalStep(*hero_);
    // The row that ends a chain is shown, and never taken.
    if (step["backId"].integer() <= 0) return display.showTip(text(Text::highestLevelReached));
    if (hero_->lv < step["levelLimit"].integer())
        return display.showTip(text(Text::needsLevel, step["levelLimit"]));
    if (itemModeData.getItemNumberById(potion_) < 1)
        return display.showTip(text(Text::notEnoughOf, ItemModeData::getItemNameById(potion_)));

    // Noted before the request, since the hero may already stand on the next step when the event
    // comes.
    before_ = TupoEffectNode::Standing::transfigured(*hero_);
    // Keeps the constructor's change handler from asking for the potential as well, since this
    // reply brings it. The last callback lowers the flag.
    isUsing_ = true;
    request(
        this, "useBsItem", {{"cardUid", hero_->roleCardId}, {"itemId", potion_}},
        [this](const Value& reply) {
            potential_ = reply["potential"].integer();
            onUpdata();
        },
        [this] { isUsing_ = false; });
}

void CardBianshengNode::celebrateStep(const TupoEffectNode::Standing& before) const {
    display.pushView<TupoEffectNode>(
        {{"type", "bianshen"}, {"cardId", hero_->roleCardId}, {"before", before}});
}
