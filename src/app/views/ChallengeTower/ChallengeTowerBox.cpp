/*
 * Shows what a box gave and offers to open it again. There are two parts that change apart from
 * each other: redraw rebuilds content_ from a reply, and showOffer rebuilds offer_ when the
 * tower's count or price of opens changes. For swept boxes a change of the current floor in the
 * model drives goOn, which opens the next box or closes the view when none is left.
 */
#include "src/app/views/ChallengeTower/ChallengeTowerBox.h"

#include "src/app/views/ChallengeTower/TowerParts.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/ChallengeTowerText.h"

namespace {

ChallengeTownData& tower = challengeTownData;

// The middle of the button. The offer is placed relative to it, and the button for leaving shares
// its height.
constexpr Vec2 againPlace{440, 300};

}  // namespace

ChallengeTowerBox::ChallengeTowerBox(const ViewData& data) : swept_(ChallengeTownData::boxType(data) == 1) {
    addSprite9(this, "public_twoFrame.png", {590, 720}, {Display::cx, 590});
    addPlaced(this, SpineManager::createAndPlay(towerBoxFigure, "play3"), {Display::cx, 725});
    addTitle(this, text(Text::rewards), {Display::cx, 940});
    content_ = add<Node>();
    offer_ = add<Node>();
    follow(
        this, [this] { return tower.reopens(swept_); },
        [this](const ChallengeTownData::Reopens& offer) { showOffer(offer); });
    closeWithTheRun(this);
    // The price is a function and not a number, so that it can be read afresh after an open. No
    // price counts as 0.
    addButton(this, "btn_normalGreen.png", text(Text::openAgain), againPlace, [this] {
        openAgain();
    })->price = [this] { return tower.reopens(swept_).price.value_or(0); };
    if (swept_) {
        addBackButton(this, {540, 870});
        onChange(this, [this] { goOn(); });
    }
    // The data may hold no awards, as when a swept box was opened before; then the offer and the
    // buttons stand alone.
    redraw(data);
}

// The box on show has been closed, perhaps by a command whose reply was lost.
void ChallengeTowerBox::goOn() {
    const int floor = tower.curSaodangBoxFloorId();
    // Stores the new floor and compares it with the old in one step, so repeated calls for the
    // same floor do nothing and each new box is opened once.
    if (std::exchange(floor_, floor) == floor) return;
    if (floor == 0) return display.closeView(this);
    // Should the open fail, nothing of the closed box may stay on show.
    redraw({});
    open();
}

void ChallengeTowerBox::redraw(const Value& data) {
    content_->removeAllChildren();
    if (data["awardList"].present()) showAwards(data["awardList"]);
    // With one box left there is no next one to go on to.
    const int next = tower.saodangBoxData.length() == 1 ? Text::done : Text::nextChest;
    // One of its own for each box: who taps on for the next must not press "Done" unseen.
    addButton(content_, "btn_normalRed.png", text(swept_ ? next : Text::leaveTowerChest), {200, againPlace.y},
              [this] { leave(); });
    if (!swept_) return;
    std::string floor = tableRow("towerFloor", tower.curSaodangBoxFloorId())["name"].text();
    addText(content_, floor, 30, {60, 870}, 0, COLOR_GRAYBROWN);
}

void ChallengeTowerBox::showAwards(const Value& awardList) {
    AwardList awards;
    for (const Value& entry : awardList) {
        // The member's name is the item's id and its value the count: "12" with 3 becomes 3 of
        // item 12.
        for (const auto& [item, count] : entry.members())
            awards.push({ClintEnum::item, Value(item).integer(), count.integer()});
    }
    addSprite(content_, "public_gongXiHuoDeUnder", {Display::cx, 490})->setScale(0.86f, 1.1f);
    addRewards(content_, awards, {Display::cx, 515},
               {.pitch = 120, .scale = 1, .centred = true, .names = true, .width = 520});
}

void ChallengeTowerBox::showOffer(const ChallengeTownData::Reopens& offer) {
    offer_->removeAllChildren();
    std::vector<Node*> line{addText(offer_, std::to_string(offer.left) + "/" + std::to_string(offer.allowed),
                                    22, {}, 0, COLOR_GREEN)};
    if (offer.price)
        line.push_back(addPrice(offer_, {ClintEnum::diamond, *offer.price}, {}, {.fontSize = 22}));
    // The line starts further left when a price follows the count: at 372 instead of 422, both at
    // height 356.
    lineUp(line, againPlace + Vec2{offer.price ? -68.0f : -18.0f, 56}, 0, 20);
}

void ChallengeTowerBox::openAgain() {
    ChallengeTownData::Reopens offer = tower.reopens(swept_);
    if (offer.left <= 0) return display.showTip(text(Text::noPurchasesLeft));
    // An empty price compares as less than any number, so a free open passes.
    if (offer.price > roleInfoModeData.diamond) return display.showTip(text(Text::tooFewDiamonds));
    open();
}

// The server knows a swept box's first open, which is free, from the later ones.
void ChallengeTowerBox::open() {
    request(this, swept_ ? "openOnekeyBox" : "getTowerBox",
            {{"floorId", swept_ ? tower.curSaodangBoxFloorId() : tower.layer}, {"systemAward", false}},
            [this](const Value& reply) { redraw(reply); });
}

void ChallengeTowerBox::leave() {
    // With more boxes waiting the view stays, and goOn takes over once the model has moved to the
    // next floor. The request names no view, as this one may just have been closed.
    if (!swept_ || tower.saodangBoxData.length() <= 1) display.closeView(this);
    if (swept_)
        request(nullptr, "closeOnekeyBox",
                {{"floorId", tower.curSaodangBoxFloorId()}, {"systemAward", false}});
}
