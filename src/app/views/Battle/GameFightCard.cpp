/*
 * Moves one fighter through its turn and shows what hits do to it. The caller runs stepForward,
 * moveToTarget, playAttack, goHome and arriveHome in that order and waits out the seconds returned
 * before the next step. Damage numbers and hit points are separate paths: playDamage only shows
 * numbers, while setHp changes the value and may lead to death. From playAttack to goHome the flag
 * isAtk_ keeps the fighter from flinching and from following a zoom.
 */
#include "src/app/views/Battle/GameFightCard.h"

#include <cmath>
#include <optional>

#include "engine/scene/Action.h"
#include "src/app/views/Battle/BattleAssets.h"
#include "src/app/views/Battle/BattleGround.h"
#include "src/app/views/Battle/BattleNumbers.h"
#include "src/display/AudioManager.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/display/SpineManager.h"
#include "src/enum/ClintEnum.h"

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};
// Must exceed the row orders 0 and 5, so that the acting fighter covers both rows.
constexpr int actingOrder = 200;
// How far before its target an attacker stops.
constexpr float offsetY = 50;

// The values of a skill's `movePlace` and `moveWay`.
enum MovePlace {
    // The numbers come from skill data and follow from the position here, starting at 0. A value
    // inserted in between would shift the meaning of those after it.
    Stay,
    OnTarget,
    BeforeTarget,
    Middle,
    BeforeSide,
    BeforeRow,
    MiddleWithEffect,
    BeforeColumn
};
// With any other number moveToPos leaves the fighter where it is.
enum MoveWay { Run = 1, Blink = 2 };

Vec2 pointOf(BattleSkill::Offset offset) {
    return {offset.x, offset.y};
}

// Where an attacker goes. "Before" is towards the middle of the screen.
std::optional<Vec2> getConfigPos(const GameFightCard& target, int movePlace) {
    const Vec2 at = target.home();  // where a zoom may still be bringing it back to
    // The player's side stands low on the screen, so towards the middle is up for it and down for
    // the enemy. A target of the player's at y 300 is met at 350, an enemy at 800 is met at 750.
    const float forward = target.data.isMine() ? offsetY : -offsetY;
    // Place 1 stands for the front row of the target's side, whichever row the target itself is
    // in.
    const float frontRow = BattleCardData::CardConfig::CARD_Y[BattlePlace{target.data.comp, 1}.line()];
    switch (movePlace) {
        case OnTarget:
            return at;
        case BeforeTarget:
            return Vec2{at.x, at.y + forward};
        case Middle:
        case MiddleWithEffect:
            return middle;
        case BeforeSide:
            return Vec2{middle.x, frontRow + forward};
        case BeforeRow:
            return Vec2{middle.x, at.y + forward};
        case BeforeColumn:
            return Vec2{at.x, frontRow + forward};
        // Stay and unknown numbers give no point, and moveToTarget then takes no time.
        default:
            return {};
    }
}

// For effects that throw their targets about, and so draw them themselves.
void fillSlots(SkeletonNode& effect, const std::string& targetType, const GameFightCard::Targets& targets) {
    constexpr std::string_view slots[] = {"135", "136", "137", "163"};
    const bool isRow = targetType == "horizontal" || targetType == "frontrow" || targetType == "backrow";
    const std::size_t count = targetType == "cross" ? 4 : isRow ? 3 : targetType == "line" ? 2 : 1;
    for (std::size_t i = 0; i < count; ++i)
        effect.setSlotPicture(slots[i], i < targets.size() ? targets[i]->data.staticPicture
                                                           : "res/commonNo/uiPublic/enemy.png");
}

}  // namespace

// Members are built in the order of their declaration: the drawing must exist before the buffs
// receive it, and the buffs take the parameter because ground_ is not yet bound. The ground is
// kept by reference and must outlive the fighter.
GameFightCard::GameFightCard(const BattleCardData& card, const BattleGround& ground)
    : data(card), orginNode(*add<FightCardNodeUtil>(card)), buffs(orginNode, ground), ground_(ground) {
    setScale(data.cardScale());
    setPosition(home());
    setVisibleByCard();
    listen(this, ClintEnum::mapScaleBegin, [this] { moveScaleBegin(false); });
    listen(this, ClintEnum::mapScaleEnd, [this] { moveScaleBegin(true); });
}

// On each side the row that stands lower on the screen covers the other.
int GameFightCard::rowOrder() const {
    // The player's front row and the enemy's back row get 0, the other two get 5.
    return data.isMine() == data.isFront() ? 0 : 5;
}

void GameFightCard::stepForward() {
    setOrder(actingOrder);
    setShowInfoNode(false);
}

void GameFightCard::setShowInfoNode(bool shown) {
    orginNode.setShowInfoNode(shown);
    buffs.showIcons(shown);
}

// Only the first target decides the place. The offset is chosen by the attacker's side, not the
// target's.
float GameFightCard::moveToTarget(const Targets& targets, const BattleSkill& skill) {
    const std::optional<Vec2> point =
        targets.empty() ? std::nullopt : getConfigPos(*targets.front(), skill.movePlace);
    if (!point) return 0;
    return moveToPos(*point + pointOf(data.isMine() ? skill.moveOffset : skill.moveOffsetEnemy), skill,
                     false);
}

float GameFightCard::moveToPos(Vec2 point, const BattleSkill& skill, bool isReturn) {
    if (skill.movePlace == Stay || (skill.moveWay != Run && skill.moveWay != Blink)) return 0;
    // A skill may have hidden its attacker, which has to be seen on the way back.
    setVisible(true);
    // A zoom's glide still under way would pull at the same position and scale. Since it may have
    // shrunk the fighter already, the size is set anew.
    stop(glide_);
    setScale(data.cardScale());
    if (skill.moveWay == Blink) {
        setPosition(point);
        // The jump itself is immediate; the seconds are a pause for the caller.
        return 0.6f;
    }
    if (!isReturn) orginNode.crouchAndLeap();
    // The run takes 0.2 seconds, but 0.5 are reported, so that the leap can end before the attack
    // begins.
    run(moveTo(0.2f, point));
    return 0.5f;
}

float GameFightCard::playAttack(const BattleSkill& skill, const Targets& targets) {
    // Set before anything plays, so that a zoom begun by the effect leaves the attacker alone.
    isAtk_ = true;
    if (!skill.soundFile.empty()) AudioManager::playEffect(skill.soundFile);
    // In this mode one plain hit replaces pose and skill effect, and the attacker is not hidden.
    if (LuaUtil::IS_CHECK) return playReviewHit(targets);

    setVisible(!skill.hidesAttacker);
    const float pose =
        visible() && !skill.cardPose.empty() ? orginNode.playAnimation(skill.cardPose, false) : 0;
    // If there is an effect, its length counts and the pose's does not: a pose of 1 second with an
    // effect of 2 gives 2.
    return skill.effectFile.empty() ? pose : playSkillEffect(skill, targets);
}

float GameFightCard::playSkillEffect(const BattleSkill& skill, const Targets& targets) {
    const GameFightCard* target = targets.empty() ? nullptr : targets.front();
    // Without onTop the effect shares its target's order, so a row with a higher order still
    // covers it.
    const int order = skill.onTop || !target ? BattleGround::overAll : target->order();
    SkeletonNode* effect = ground_.allHeroNode->addChild(SpineManager::create(skill.effectFile), order);
    placeEffect(*effect, skill, target);
    if (skill.drawsTargets) fillSlots(*effect, skill.targetType, targets);
    // The bodies stay hidden until setVisibleByCard is called on each target.
    if (skill.hidesTargets) {
        for (GameFightCard* each : targets) each->orginNode.showBody(false, skill.keepsBars);
    }

    // It goes only after its last event: a timer could take it away in a long frame before it
    // has ended the shake or the zoom that it began.
    SpineManager::registerSpineEventHandler(effect);
    effect->listen(SkeletonEvent::Complete, [effect](std::string_view) { effect->remove(); });
    const auto seconds = static_cast<float>(effect->play(skill.effectAnimation, false));
    // If no animation has started, no Complete event will come to remove the effect, so it goes at
    // once.
    if (effect->playing().empty()) effect->remove();
    return seconds;
}

void GameFightCard::placeEffect(Node& effect, const BattleSkill& skill, const GameFightCard* target) const {
    // Otherwise the effect sits where the attacker stands now, so the way to the target must be
    // over before this is called.
    const bool inMiddle = skill.movePlace == Stay || skill.movePlace == MiddleWithEffect;
    const bool isEnemy = !data.isMine();
    effect.setPosition((inMiddle ? middle : position()) +
                       pointOf(isEnemy ? skill.effectOffsetEnemy : skill.effectOffset));

    constexpr float rowFactors[] = {1, 0.89f, 0.79f, 0.69f};
    float scale = 1;
    if (skill.effectScale > 0)
        scale = skill.effectScale * (skill.autoScale && target ? rowFactors[target->data.line()] : 1);
    // A negative scale mirrors the effect, which is done only for enemy attackers.
    effect.setScale(isEnemy && skill.overturnX ? -scale : scale, isEnemy && skill.overturn ? -scale : scale);
}

float GameFightCard::playReviewHit(const Targets& targets) {
    SkeletonNode* hit =
        ground_.allHeroNode->addChild(SpineManager::create(BattleAssets::reviewHit), BattleGround::overAll);
    hit->setScale(0.75f);
    hit->setPosition(targets.empty() ? position() : targets.front()->position());
    return static_cast<float>(SpineManager::setAnimation(hit, "daji", false, true));
}

// Order and size are reset before the way back begins, and from here on the fighter follows zooms
// again. The caller calls arriveHome once the returned seconds are over.
float GameFightCard::goHome(const BattleSkill& skill) {
    setOrder(rowOrder());
    orginNode.playAnimation("stand", true);
    reflishCardByInit();
    return moveToPos(home(), skill, true);
}

void GameFightCard::reflishCardByInit() {
    setScale(data.cardScale());
    isAtk_ = false;
}

// Needed even if goHome returned 0: a hidden attacker that never moved is shown again here.
void GameFightCard::arriveHome() {
    setShowInfoNode(true);
    setVisible(true);
    setPosition(home());
}

// Each number comes after its own wait, the first included: three hits at the default spacing
// appear at 0.2, 0.4 and 0.6 seconds. An amount of 0 shows a single number, and a hit count of 0
// or less shows none.
void GameFightCard::playDamage(const BattleSkill& skill, double amount, HitKind kind) {
    const int hits = amount == 0 ? 1 : skill.hurtTimes.value_or(1);
    if (hits <= 0) return;
    // Rounding goes upwards, so -100 over three hits shows -33 three times. The bar does not
    // depend on this sum.
    const double value = std::ceil(amount / hits);
    const auto next = [=, this](bool isWorded) {
        return sequence(wait(skill.hurtSpace.value_or(0.2f)),
                        call([=, this] { playDamageNumber(value, kind, isWorded); }));
    };
    // Only the first number is worded; the repeats show the value alone.
    run(sequence(next(true), repeat(hits - 1, next(false))));
}

void GameFightCard::playDamageNumber(double value, HitKind kind, bool isWorded) {
    constexpr float gap = 14;
    BattleNumbers::addHit(*ground_.view, position() + Vec2{0, offsetY + 30},
                          BattleCardData::CardConfig::CARD_INTERVAL[data.line()] - gap, value, kind,
                          isWorded);
    // Zero and heals stop here, without hit sound or flinch.
    if (value >= 0) return;
    AudioManager::playEffect(BattleAssets::hitSound);
    if (!isAtk_) orginNode.flinch();
}

void GameFightCard::showHeal(double amount) {
    playDamageNumber(amount);
    orginNode.showAddHp();
    AudioManager::playEffect(BattleAssets::healSound);
}

void GameFightCard::setHp(double hp, float seconds) {
    // The value changes at once while the bar still runs, which lets playDeath notice a heal that
    // came in between.
    data.hp = hp;
    orginNode.setHp(data.hpShare(hp), seconds);
    if (hp <= 0)
        run(sequence(wait(seconds), call([this] { playDeath(); })));
    else if (!orginNode.visible())
        setVisibleByCard();
}

// Both levels are set, since death hides the whole drawing and a skill may hide only the body
// within it.
void GameFightCard::setVisibleByCard() {
    const bool alive = data.hp > 0;
    orginNode.setVisible(alive);
    orginNode.showBody(alive, alive);
}

void GameFightCard::playDeath() {
    if (data.hp > 0) return;  // healed while the bar ran down
    // The ghost belongs to the view, so it stays visible when the fighter is hidden just below.
    ground_.view->addChild(SpineManager::createPlayOnece(BattleAssets::deathEffect, "ghost"))
        ->setPosition(position());
    AudioManager::playEffect(BattleAssets::deathSound);
    orginNode.hideAsDead();
    buffs.showIcons(false);
    buffs.endDaze();
}

// While a skill draws the view far back, the player's side drops off the screen and the enemies
// become specks on the ground.
void GameFightCard::moveScaleBegin(bool restore) {
    // An attacker keeps its place and size while the others make room.
    if (isAtk_) return;
    // Stopping the last glide first keeps a quick end of the zoom from competing with its
    // beginning. An enemy on place 5 goes to x 320, as (5 - 1) % 3 is 1.
    const auto glide = [this](float scale, Vec2 place) {
        stop(glide_);
        glide_ = run(spawn(scaleTo(0.3f, scale), moveTo(0.3f, place)));
    };
    if (restore)
        glide(data.cardScale(), home());
    else if (data.isMine())
        glide(0.2f, {position().x, -100});
    else
        glide(0.05f, {300 + 20.0f * ((data.place - 1) % 3), data.isFront() ? 160.0f : 180.0f});
}
