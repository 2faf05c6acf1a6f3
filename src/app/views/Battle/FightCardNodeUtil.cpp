/*
 * Builds the picture of one fighter and changes it on demand. The constructor adds pedestal, body,
 * bars and gauges first and sets the starting values last, because the setters write to nodes that
 * those steps create. Pedestal, body and head display hang on separate nodes, so each can be
 * hidden while the others stay. Timed changes run as actions on the node they concern, and methods
 * that return seconds leave the waiting to the caller.
 */
#include "src/app/views/Battle/FightCardNodeUtil.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Action.h"
#include "engine/scene/Sprite.h"
#include "src/app/views/Battle/BattleAssets.h"
#include "src/data/battle/BattleCardData.h"
#include "src/data/battle/BattleSkill.h"
#include "src/display/SpineManager.h"
#include "src/display/Sprites.h"
#include "src/display/UIProgressBar.h"

namespace {

// At the full size of its row a fighter would hide half of the one behind it.
constexpr float sizeOnBoard = 0.8f;

constexpr Vec2 pedestalPlace{0, -60};
constexpr Vec2 hpPlace{8, 480};
constexpr Vec2 energyPlace{-95, 472};
constexpr float mpHeight = 460;
// Of the effects of a heal and a cleanse.
constexpr float careScale = 1.95f;
constexpr float careHeight = 180;
// Bars lie at order 0, so gauges cover them and glows cover the gauges.
constexpr int gaugeOrder = 2;
constexpr int glowOrder = 3;

// The red bar ends a little short, so that no edge of it shows beside the green.
constexpr float redLag = 0.03f;
// Mp and energy both count as full at 100. Energy has a picture for each step of 25, from 0 to 4.
constexpr double fullGauge = 100;
constexpr double energyStep = 25;

UIProgressBar* addBar(Node* parent, const std::string& name, Vec2 place, int order = 0) {
    auto* bar = parent->addAt<UIProgressBar>(order, 1.0f, "", "res/common/uiBattle/" + name);
    bar->setName(name);
    bar->setPosition(place);
    return bar;
}

Node* addGlow(Node* parent, const std::string& name, std::string_view animation, Vec2 place) {
    Node* glow = parent->addChild(
        SpineManager::createAndPlay("res/commonNo/effect/battle/" + name, animation), glowOrder);
    glow->setPosition(place);
    return glow;
}

}  // namespace

FightCardNodeUtil::FightCardNodeUtil(const BattleCardData& data) {
    setScale(sizeOnBoard);
    addPedestal(data);
    addBody(data);
    addBars();
    addGauges();
    hpBar_->changeProgress(data.hpShare(data.hp));
    hpRed_->changeProgress(data.hpShare(data.hp) - redLag);
    setMap(data.initMp);
    setEnergy(data.initEnergy);
}

void FightCardNodeUtil::addPedestal(const BattleCardData& data) {
    const std::string grade = std::to_string(data.pedestalGrade());
    bottom_ = addSprite(this, "battle_pedestal" + grade + ".png", pedestalPlace);
    pedestalSelect_ = addSprite(this, "battle_pedestalSelect.png", pedestalPlace);
    pedestalSelect_->setVisible(false);
    for (int pip = 0; pip < data.pedestalPips(); ++pip)
        addSprite(bottom_, "battle_pedestalRare" + grade + ".png", {130 + 13.0f * pip, 20})->setScale(1.3f);
    addEquipment(data.leftEquip, 100);
    addEquipment(data.rightEquip, 190);
}

// An empty name means nothing is worn there. Picture and glow hang on the pedestal, so they vanish
// with it.
void FightCardNodeUtil::addEquipment(const std::string& picture, float x) {
    if (picture.empty()) return;
    addSprite(bottom_, picture, {x, 20})->setScale(0.8f);
    addGlow(bottom_, "zstx", "play", {x, 20});
}

void FightCardNodeUtil::addBody(const BattleCardData& data) {
    cardNode_ = add<Node>();
    // This goes in before the body, which therefore covers it. Effects placed here also follow the
    // body's crouch and leap.
    speUpNodeBuff_ = cardNode_->add<Node>();
    baoqihuang_ = cardNode_->addChild(SpineManager::create(data.rageAura));
    baoqihuang_->setVisible(false);
    cardImage_ = cardNode_->addChild(SpineManager::createSpineBySkin(data.skin));
    // Only "hit" falls back to "stand" by itself. After an attack pose it is goHome that starts
    // "stand" again.
    cardImage_->listen(SkeletonEvent::Complete, [this](std::string_view animation) {
        if (animation == "hit") cardImage_->play("stand");
    });
}

void FightCardNodeUtil::addBars() {
    infoNode_ = add<Node>();
    addBar(infoNode_, "battle_hpUnder.png", hpPlace);
    // Red goes in before green so that it lies behind and shows only where green has shrunk.
    hpRed_ = addBar(infoNode_, "battle_hpRed.png", hpPlace);
    hpBar_ = addBar(infoNode_, "battle_hp.png", hpPlace);
}

// The mp bar is always full; shades cover what the fighter has not gathered yet.
void FightCardNodeUtil::addGauges() {
    addBar(infoNode_, "battle_energy.png", {-8, mpHeight}, gaugeOrder);
    float x = -65;
    // The four shades stand at x -65, -28, 9 and 46. setMap relies on this order, from left to
    // right.
    for (Node*& shade : mpShades_) {
        shade = addSprite(infoNode_, "battle_energyShade.png", {x, mpHeight}, gaugeOrder);
        x += 37;
    }
    skeFull_ = addGlow(infoNode_, "skeleton", "full", {-6, 453});
    nengliangFull_ = addGlow(infoNode_, "battle_anger4", "play", energyPlace);
    anger_ = addSprite(infoNode_, "battle_anger0.png", energyPlace, gaugeOrder);
}

void FightCardNodeUtil::setHp(float share, float seconds) {
    hpBar_->changeProgress(share, seconds);
    hpRed_->stopAllActions();
    hpRed_->run(
        sequence(wait(seconds), call([this, share] { hpRed_->changeProgress(share - redLag, 0.3f); })));
}

// The first two shades lift at 50 and the other two at 100. Mp 60 thus uncovers the left half and
// leaves the glow off.
void FightCardNodeUtil::setMap(double mp) {
    for (std::size_t i = 0; i < mpShades_.size(); ++i)
        mpShades_[i]->setVisible(mp < (i < 2 ? fullGauge / 2 : fullGauge));
    skeFull_->setVisible(mp >= fullGauge);
}

// Negative energy hides the badge. The picture changes only on a whole step: 50 gives picture 2,
// 60 gives 2.4 and keeps the picture shown before, and 130 is capped to picture 4.
void FightCardNodeUtil::setEnergy(double energy) {
    anger_->setVisible(energy >= 0);
    nengliangFull_->setVisible(energy >= fullGauge);
    const double steps = std::min(energy, fullGauge) / energyStep;
    if (steps >= 0 && steps == std::floor(steps))
        showGamePicture(anger_, "battle_anger" + std::to_string(static_cast<int>(steps)) + ".png", true);
}

void FightCardNodeUtil::setShowInfoNode(bool shown) {
    infoNode_->setVisible(shown);
    bottom_->setVisible(shown);
}

void FightCardNodeUtil::showBody(bool shown, bool withBars) {
    cardNode_->setVisible(shown);
    infoNode_->setVisible(withBars);
}

// The pedestal is hidden by itself as well, so showing this node again does not bring it back;
// setShowInfoNode does.
void FightCardNodeUtil::hideAsDead() {
    bottom_->setVisible(false);
    setVisible(false);
}

float FightCardNodeUtil::playAnimation(std::string_view name, bool loop) {
    return static_cast<float>(cardImage_->play(name, loop));
}

// The listener set in addBody returns the body to "stand" when the hit is over.
void FightCardNodeUtil::flinch() {
    if (cardImage_->length("hit") > 0) cardImage_->play("hit", false);
}

// The three steps take 0.43 seconds and end at scale 1, within the 0.5 seconds that moveToPos
// reports for a run.
void FightCardNodeUtil::crouchAndLeap() {
    cardNode_->run(sequence(scaleTo(0.2f, 1, 0.7f), scaleTo(0.15f, 1, 1.3f), scaleTo(0.08f, 1, 1)));
}

// A finisher gets a larger aura, placed higher. The aura hides itself after its own length, which
// is also the time returned.
float FightCardNodeUtil::playRage(const BattleSkill& skill) {
    baoqihuang_->setScale(skill.isFinisher ? 3.3f : 2.3f);
    baoqihuang_->setPosition(20, skill.isFinisher ? 385 : 245);
    const auto seconds = static_cast<float>(baoqihuang_->play("play", false));
    baoqihuang_->setVisible(true);
    baoqihuang_->run(sequence(wait(seconds), hide()));
    return seconds;
}

// The mark under the fighter stays for as long as the skill's hits last, then hides itself.
void FightCardNodeUtil::setSelectShow(const BattleSkill& skill) {
    pedestalSelect_->setVisible(true);
    pedestalSelect_->run(sequence(wait(skill.hitSeconds()), hide()));
}

void FightCardNodeUtil::showAddHp() {
    playEffect(BattleAssets::healEffect, careScale, careHeight);
}

void FightCardNodeUtil::showQS() {
    playEffect(BattleAssets::cleanseEffect, careScale, careHeight);
}

// The effect hangs on the whole fighter and not on the body node, so it still shows while showBody
// hides the body.
void FightCardNodeUtil::playEffect(const std::string& file, float scale, float y, int order) {
    Node* effect = addChild(SpineManager::createPlayOnece(file, "play"), order);
    effect->setScale(scale);
    effect->setPosition(0, y);
}
