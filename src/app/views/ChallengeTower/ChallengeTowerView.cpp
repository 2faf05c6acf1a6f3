/*
 * Draws the tower and sends the player on from it. The constructor builds the lasting parts, then
 * follows a set of values in the model; when one changes, updata empties run_ and builds the
 * floors, stars and buffs again, and shows or hides the sweep buttons. Taps send requests whose
 * replies open a pop-up, while the screen itself is redrawn through the model and not from the
 * replies.
 */
#include "src/app/views/ChallengeTower/ChallengeTowerView.h"

#include "src/app/views/ChallengeTower/ChallengeTowerBox.h"
#include "src/app/views/ChallengeTower/ChallengeTowerBuff.h"
#include "src/app/views/ChallengeTower/ChallengeTowerSaodang.h"
#include "src/app/views/ChallengeTower/TowerParts.h"
#include "src/app/widgets/Badges.h"
#include "src/app/widgets/ModeBar.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/Price.h"
#include "src/data/VipModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/display/Follow.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/ChallengeTowerText.h"

// A bare declaration is enough here, as pushView is given just the type.
class ChallengeChooseNode;
class ChallengeRankNode;

namespace {

ChallengeTownData& tower = challengeTownData;

// Where a floor stands, by how far it lies above the current one.
constexpr struct {
    // The three entries are indexed by the number of floors above the current one, 0 to 2.
    Vec2 place;
    float scale;
    int opacity;
} landings[] = {{{280, 400}, 1, 255}, {{500, 660}, 0.55f, 190}, {{140, 770}, 0.4f, 140}};

// What waits on a floor, standing on the origin.
void addOccupant(Node* landing, const Value& floor, bool current) {
    auto type = floor["type"].integer();
    if (type == ChallengeTownData::FightFloor) {
        SpineManager::addHero(landing, floor["avatarSkin"], {}, 0.72f);
    } else if (type == ChallengeTownData::BuffFloor) {
        addSprite(landing, "res/common/uiTower/tower_buff", {0, 105})->setScale(1.3f);
    } else if (current) {
        // A type that is neither a fight nor a buff is drawn as a box. The current one uses the
        // figure that the box's pop-up plays, held still in its setup pose.
        addPlaced(landing, SpineManager::create(towerBoxFigure), {0, 75})->showSetupPose();
    } else {
        addSprite(landing, "res/common/uiTower/tower_box", {0, 75})->setScale(1.4f);
    }
}

}  // namespace

ChallengeTowerView::ChallengeTowerView() {
    addBackground(this, "res/common/uiTower/tower_bg.png");
    addBar();
    // Added before the sweep buttons, so that what updata rebuilds stays beneath them.
    run_ = add<Node>();
    addSweepButtons();

    // Comes last, because updata uses run_ and the buttons made above.
    follow(
        this,
        [] {
            // What updata shows must be covered by these values, or the screen goes stale. A new
            // part that reads another field of the model needs that field here.
            return std::tuple(tower.layer, tower.death, tower.revive_num, tower.maxStar, tower.starMaxLayer,
                              tower.buff, tower.saodangBoxData, vipModeData.vipLv);
        },
        [this] { updata(); });
}

void ChallengeTowerView::addBar() {
    ModeBar* bar = addModeBar(this, ClintEnum::moudlecChallengeTown, HelpRow::tower);
    bar->addShop();
    bar->addRequest("btn_commonRank.png", "getTowerRankings", [](const Value& reply) {
        // The module's number is added to the reply, so that the rankings are told which mode they
        // belong to.
        display.pushView<ChallengeRankNode>(Record(reply).set("moudle", ClintEnum::moudlecChallengeTown));
    });
    bar->addRewards()->add<ChallengeTownRed>();
}

void ChallengeTowerView::addSweepButtons() {
    constexpr float x = 545;
    sweep_ = addButton(this, "btn_normalYello.png", text(Text::sweep), {x, 248}, [this] { sweep(); });
    sweepAll_ = addButton(this, "btn_normalRed.png", text(Text::sweepAll), {x, 178}, [this] { sweepAll(); });
    boxes_ =
        addButton(this, "res/common/uiTower/tower_box.png", {}, {x + 15, 385}, [this] { openSweptBoxes(); });
    boxes_->setName("sweptBoxes");
    boxes_->setScale(0.8f);
    addText(boxes_, text(Text::sweepAll), 25, {70, 0}, 0.5f);
    boxCount_ = addText(boxes_, {}, 34, {122, 122}, 0.5f, COLOR_GREEN);
}

void ChallengeTowerView::updata() {
    // Removes the tap area and the death board too, so no pointer to a child of run_ may be kept
    // across this call.
    run_->removeAllChildren();
    showFloors();
    addSprite9(run_, "public_coinUnder", {210, 40}, {408, 1015});
    addStarLine(run_, captionOf(Text::towerStars), std::to_string(tower.maxStar), {408, 1015});
    if (tower.death == 1) showDeath();
    showBuffs();
    sweep_->setVisible(tower.offersSweep());
    sweepAll_->setVisible(tower.offersOneKeySweep());
    boxes_->setVisible(!tower.saodangBoxData.empty());
    boxCount_->setText(std::to_string(tower.saodangBoxData.length()));
}

void ChallengeTowerView::showFloors() {
    // Runs from the farthest to the nearest, so that the current floor is drawn over the others:
    // at floor 10 the order is 12, 11, 10. Floors above the top have no row and are left out.
    for (int above = 2; above >= 0; --above) {
        Value floor = tableRow("towerFloor", tower.layer + above);
        if (floor.isAbsent()) continue;
        Node* landing =
            addPlaced(run_, std::make_unique<Node>(), landings[above].place, landings[above].scale);
        // The landing draws nothing itself, so without this its opacity would not reach the
        // pictures on it.
        landing->passOnOpacity(true);
        landing->setOpacity(landings[above].opacity);
        addSprite(landing, "res/common/uiTower/tower_landing", {0, -30});
        addOccupant(landing, floor, above == 0);
    }
    Vec2 foot = landings[0].place;
    addTitle(run_, floorName(), foot + Vec2{0, -75}, 26);
    Node* area = addTapArea(run_, {280, 380}, foot + Vec2{0, 150}, [this] { enterFloor(); });
    area->setName("floor");
    // Done on each rebuild, since the area registered before was removed with the children of
    // run_.
    GuideRegister::registerBtn(area, "towerChoose1");
}

void ChallengeTowerView::showDeath() {
    Vec2 place = landings[0].place + Vec2{0, 60};
    addSprite9(run_, "public_boardSkill.png", {340, 90}, place);
    addText(run_, text(Text::teamHasFallen), 26, place + Vec2{0, 16}, 0.5f, {255, 90, 80});
    // The 1 is the limit that offerRevival keeps: once revive_num is no longer 0 it does not ask.
    addText(run_, text(Text::revived) + "(" + std::to_string(tower.revive_num) + "/1)", 20,
            place + Vec2{0, -20}, 0.5f);
}

void ChallengeTowerView::showBuffs() {
    constexpr std::size_t lines = 6;
    addSprite9(run_, "public_boardSkill.png", {440, 146}, {232, 213});
    addText(run_, text(Text::towerBoosts), 22, {232, 258}, 0.5f, COLOR_GRAYBROWN);
    Attributes sums = tower.buffSums();
    // Sums beyond the sixth are not shown.
    for (std::size_t line = 0; line < std::min(sums.size(), lines); ++line) {
        Vec2 place{line < 3 ? 38.0f : 240.0f, 226 - 28 * static_cast<float>(line % 3)};
        fitWidth(addText(run_, sums[line].text("+", Percent::Always), 19, place, 0, COLOR_QUALITY_B), 192);
    }
}

// The reply of a box or buff floor has moved the model on to the next floor.
void ChallengeTowerView::enterFloor() {
    // The floor is looked up at the tap, and a type without a case here does nothing.
    switch (tableRow("towerFloor", tower.layer)["type"].integer()) {
        case ChallengeTownData::FightFloor:
            // A fallen team can't choose a fight and is offered a revival instead.
            return tower.death == 0 ? display.pushView<ChallengeChooseNode>() : offerRevival();
        case ChallengeTownData::BoxFloor:
            // True marks the first open of the box; the pop-up sends false when it opens it again.
            return request(this, "getTowerBox", {{"floorId", tower.layer}, {"systemAward", true}},
                           [](const Value& reply) { display.pushView<ChallengeTowerBox>(reply); });
        case ChallengeTownData::BuffFloor:
            return request(this, "getTowerBuff", {{"floorId", tower.layer}},
                           [](const Value& reply) { display.pushView<ChallengeTowerBuff>(reply); });
    }
}

void ChallengeTowerView::offerRevival() {
    display.showTip(text(Text::teamHasFallen));
    // The tip is shown in either case, but a team that has been revived before gets no second
    // offer.
    if (tower.revive_num != 0) return;
    Price price{ClintEnum::diamond, systemNumber(SystemRow::towerRevivePrice)};
    auto revive = [this, price] {
        // Checked when the player agrees, not when the question is put, as the diamonds may have
        // changed in between.
        if (!price.isHeld()) return display.showTip(text(Text::tooFewDiamonds));
        // Needs no handler: updata runs when death or revive_num changes in the model.
        request(this, "towerRevive", {{"floorId", tower.layer}});
    };
    ask(this, text(Text::askRevive, price.amount, rewardName({ClintEnum::item, price.item})), revive,
        floorName());
}

void ChallengeTowerView::sweep() {
    request(this, "saodangTower", {},
            [](const Value& reply) { display.pushView<ChallengeTowerSaodang>(reply["reward"]); });
}

void ChallengeTowerView::sweepAll() {
    request(this, "onekeySaodang", {}, [](const Value& reply) {
        // A sweep that passed nothing brings no reward, and gets a tip instead of an empty list.
        if (reply["reward"].present())
            display.pushView<ChallengeTowerSaodang>(reply["reward"]);
        else
            display.showTip(text(Text::noFloorToSweep));
    });
}

void ChallengeTowerView::openSweptBoxes() {
    // The first open of this box is already spent, so the pop-up is shown without a request.
    // "boxType" 1 tells it that the box is a swept one, and with no awards in the data it shows
    // the offer alone.
    if (tower.isSaodangBoxOpened()) return display.pushView<ChallengeTowerBox>({{"boxType", 1}});
    request(this, "openOnekeyBox", {{"systemAward", true}, {"floorId", tower.curSaodangBoxFloorId()}},
            [](const Value& reply) { display.pushView<ChallengeTowerBox>(reply); });
}
