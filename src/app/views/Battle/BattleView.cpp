/*
 * Plays a finished report back on the field; nothing is decided here, the rows only tell what to
 * show. Control runs as a chain of delayed calls: startRound takes the next row, the actor steps
 * forward, attacks, perhaps adds a combo, goes home, and goOnAfter plays copied skills before it
 * asks for the next round. The hits run beside this chain on timers of their own, counted in
 * landing_. The delayed calls refer to rows of the report, which must therefore stay in place and
 * unchanged until the playback is over.
 */
#include "src/app/views/Battle/BattleView.h"

#include <algorithm>

#include "engine/data/Clock.h"
#include "engine/scene/Action.h"
#include "src/app/views/Battle/BattleAssets.h"
#include "src/app/views/Battle/BattleBgImgNode.h"
#include "src/app/views/Battle/BattleBgNode.h"
#include "src/app/views/Battle/BattleHeadNode.h"
#include "src/app/views/Battle/BattleNumbers.h"
#include "src/app/views/Battle/BattleOpenEft.h"
#include "src/app/views/Battle/BattleTalkNode.h"
#include "src/app/views/Battle/BattleUI.h"
#include "src/display/AudioManager.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/display/SpineManager.h"
#include "src/display/UIButton.h"
#include "src/enum/ClintEnum.h"

namespace {

// Between two actions, before a copied skill, and between two looks at hits that are still
// landing.
constexpr float shortPause = 0.01f;
// In which whoever fell last finishes rising, before the new role's screen covers the field.
constexpr float lastMoment = 0.8f;
// Real seconds in which a tap that was meant for the screen before cannot skip the story.
constexpr double storySkipLock = 2;
// The blow that ends the newcomer's battle; silence follows it.
constexpr std::int64_t lastBlowOfTheWelcome = 1700180;

}  // namespace

BattleView::BattleView(const BattleReport& report, BattleUI& ui, Handler<> ended)
    : report_(report), ui_(ui), ended_(std::move(ended)), recordTime_(steadySeconds()) {
    background_ = addAt<BattleBgNode>(-1, report.mapid);
    // The cards are given this ground, so it has to be filled before addFighters.
    ground_ = {.view = this, .allHeroNode = add<Node>()};
    addFighters();
    bannerNode_ = add<BattleOpenEft>();
    // hurtDelayed picks one of these by the side of the fighters hit, so their order must agree
    // with the values in BattlePlace.
    headNodes_ = {add<BattleHeadNode>(true), add<BattleHeadNode>(false)};
    talkSkip_ =
        addButton(this, BattleAssets::worded("battle_skip.png"), "", {560, 1055}, [this] { onSkip(); });
    talkSkip_->setName("talk_skip");
    talkSkip_->setVisible(false);
}

void BattleView::addFighters() {
    for (const BattleCardData& data : report_.fighters) {
        auto* card = ground_.allHeroNode->add<GameFightCard>(data, ground_);
        card->setOrder(card->rowOrder());
        // Places count from 1, the array from 0.
        fighters_[data.comp][data.place - 1] = card;
    }
    // A second loop, because a buff's owner is looked up among the cards and all of them must be
    // there.
    for (const auto& [where, buffs] : report_.startBuffs) {
        for (const BattleBuff& buff : buffs) fighter(where).buffs.addBuffOneId(buff);
    }
}

void BattleView::later(float seconds, std::function<void()> what) {
    // The wait is an action of this view, so stopping all its actions would break the playback
    // off. Callers may pass a negative time, which counts as none.
    run(sequence(wait(std::max(seconds, 0.0f)), call(std::move(what))));
}

GameFightCard::Targets BattleView::getEnemys(const Hits& hits) const {
    GameFightCard::Targets targets;
    for (const BattleHit& hit : hits) targets.push_back(&fighter(hit.target));
    return targets;
}

// Before the first action.

void BattleView::fightStart() {
    // A story's own end calls runBegin through the handler; without a story the fight begins at
    // once.
    if (report_.storyStart <= 0) return runBegin();
    ground_.allHeroNode->setVisible(false);
    talkSkip_->setVisible(true);
    story_ =
        add<BattleTalkNode>(ViewData{{"talkId", report_.storyStart}, {"callFun", [this] { runBegin(); }}});
}

void BattleView::stopPlayback() {
    // Only startRound looks at this flag. Steps that are already waiting still run, with the
    // copied skills of the action, but no further action begins and ended_ is not called.
    battleEnd_ = true;
    background_->keepToWholePoints();
}

void BattleView::onSkip() {
    // Counted from the making of this view by a steady clock, so the battle's speed does not
    // shorten it.
    if (steadySeconds() - recordTime_ < storySkipLock) return;
    runBegin();
    // A story that is removed before its end does not call its handler, so the fight has to be
    // started here as well.
    if (story_) story_->remove();
}

void BattleView::runBegin() {
    // One tap on the skip button may also end the story's last line.
    if (std::exchange(begun_, true)) return;
    talkSkip_->setVisible(false);
    SkeletonNode* start = addChild(SpineManager::create(BattleAssets::startEffect), BattleGround::overAll);
    start->setPosition(Display::cx, Display::cy);
    // The wait is what setAnimation returns for the opening figure; fighters that a story had
    // hidden come back after it.
    later(static_cast<float>(SpineManager::setAnimation(start, "begin", false, true)), [this] {
        ground_.allHeroNode->setVisible(true);
        startRound();
    });
}

// The start of an action.

void BattleView::nextRound(float pause) {
    later(shortPause + pause, [this] { startRound(); });
}

void BattleView::startRound() {
    if (battleEnd_) return;
    // In review mode the hits may come later than the end of their attack.
    const bool isOver = currentRound_ == report_.runList.size();
    // Hits run apart from the chain, so the last of them may still be landing when the rows are
    // used up. Asking again after a short pause keeps the result from covering them. In other
    // modes than review, an action in the middle may begin while earlier hits still land.
    if (landing_ > 0 && (isOver || LuaUtil::IS_CHECK)) return nextRound();
    background_->imgNode->moveBg(BattleBgImgNode::Rest);
    ui_.setVisible(true);
    if (isOver) return later(report_.fightType == ClintEnum::newBee ? lastMoment : 0, [this] { ended_(); });

    // The index moves on here, before anything is shown, so each later call of startRound finds
    // the next row.
    const BattleAction& action = report_.runList[currentRound_++];
    ground_.runRound = action.runRound;
    showStartExtras(action);
    // Damage over time comes first, because the fighter may fall from it; runHeroStartByHp then
    // decides whether the turn goes on.
    if (action.dotHp > 0)
        takeDamageOverTime(action);
    else if (action.mayAct())
        beginAttack(action);
    else
        passTurn(action);
}

void BattleView::passTurn(const BattleAction& action) {
    if (action.yazhi && !action.daze) {
        GameFightCard& actor = fighter(action.actor);
        actor.buffs.reflishBuffView(action.myBuffList.value_or(BattleBuffs()));
        actor.orginNode.playEffect(BattleAssets::prisonEffect, 1.55f, -140, 100);
    }
    nextRound();
}

void BattleView::showStartExtras(const BattleAction& action) {
    GameFightCard& actor = fighter(action.actor);
    if (action.qxy) actor.orginNode.showQS();
    if (action.adFHp) actor.showHeal(*action.adFHp);
    for (const BattleBuff& buff : action.firstmybuff) actor.buffs.addBuffOneId(buff);
    for (const auto& [where, buffs] : action.clearAllBuff) fighter(where).buffs.reflishBuffView(buffs);
    if (action.baoxue) actor.orginNode.playEffect(BattleAssets::tearEffect, 2.2f, 180);
}

// For a countered action the HP is worked out from the damage alone: from 500 with 120 lost it
// becomes 380, and the counter's share follows at the end of the attack. From 100 with 120 lost it
// becomes 1 and not -20, since runHeroStartByHp would end the turn of a fighter at 0 or below,
// although this one still has to attack.
void BattleView::takeDamageOverTime(const BattleAction& action) {
    GameFightCard& actor = fighter(action.actor);
    actor.playDamageNumber(-action.dotHp);
    // The row has the HP after the whole turn, without what a counter took.
    actor.setHp(action.isCountered() ? std::max(1.0, actor.data.hp - action.dotHp) : action.runheroHp);
    if (action.showAtk1Atk2 && action.showAtk1Atk2->withDot) playDeathShowAtk1Atk2(*action.showAtk1Atk2);
    later(action.bleedLife ? 1.7f : 0.7f, [this, &action] { runHeroStartByHp(action); });
}

void BattleView::beginAttack(const BattleAction& action) {
    GameFightCard& actor = fighter(action.actor);
    // Valid only because startRound checked mayAct first; the same holds for the other steps of an
    // attack.
    const BattleSkill& skill = *action.skill;
    actor.buffs.endDaze();
    showPrompt(skill, getEnemys(action.runEnemys));
    if (!skill.isUltimate) return runHeroStart(action);

    AudioManager::playEffect(BattleAssets::readySound);
    runSkillBanner(action);
    // playRage starts the aura and returns the seconds to wait before the attack.
    later(actor.orginNode.playRage(skill), [this, &action] { runHeroStart(action); });
}

void BattleView::showPrompt(const BattleSkill& skill, const GameFightCard::Targets& targets) {
    if (!skill.targetPrompt) return;
    for (GameFightCard* target : targets) target->orginNode.setSelectShow(skill);
}

// Takes up the turn after damage over time. An ultimate gets its banner here too, but a fixed
// quarter of a second in place of the rage aura.
void BattleView::runHeroStartByHp(const BattleAction& action) {
    if (fighter(action.actor).data.hp <= 0) return nextRound();
    if (!action.mayAct()) return passTurn(action);
    if (!action.skill->isUltimate) return runHeroStart(action);
    runSkillBanner(action);
    later(0.25f, [this, &action] { runHeroStart(action); });
}

void BattleView::runHeroStart(const BattleAction& action) {
    GameFightCard& actor = fighter(action.actor);
    const BattleSkill& skill = *action.skill;
    actor.stepForward();
    runBgLifeRight(action, action.runEnemys);
    // moveToTarget both starts the walk and returns its length, so the attack begins on arrival.
    later(actor.moveToTarget(getEnemys(action.runEnemys), skill),
          [this, &action] { playHeroAttack(action, *action.skill, action.combo.has_value()); });
    // The delay of the hits counts from the start of the walk, not from the attack, so hurtDelayed
    // has to cover the way to the target.
    expectHits(LuaUtil::IS_CHECK ? 1 : skill.hurtDelayed, action, false);
    ui_.setHuihe(action.runRound);
}

// The attack and what follows it.

void BattleView::playHeroAttack(const BattleAction& action, const BattleSkill& skill, bool beforeCombo) {
    const Hits& hits = action.combo && !beforeCombo ? action.runEnemys3 : action.runEnemys;
    const float seconds =
        fighter(action.actor).playAttack(skill, getEnemys(hits)) + (beforeCombo ? 0.15f : 0);
    expectLastStrength(action, hits, seconds);
    later(seconds, [this, &action, &skill, beforeCombo] {
        beforeCombo ? playCombo(action) : endAttack(action, skill);
    });
}

void BattleView::expectLastStrength(const BattleAction& action, const Hits& hits, float seconds) {
    if (!action.showAtk1Atk2 || action.showAtk1Atk2->withDot) return;
    const LastStrength& strength = *action.showAtk1Atk2;
    stop(showAtk1Atk2Delay_);
    // Here a hit counts only if it leaves less than 0 HP at the place in question; exactly 0 does
    // not set it off.
    const auto setsItOff = [&](const BattleHit& hit) {
        return hit.target.place == strength.myPos && hit.enemyHp < 0;
    };
    if (std::ranges::none_of(hits, setsItOff)) return;
    showAtk1Atk2Delay_ = run(sequence(wait(seconds), call([this, &strength] {
                                          playDeathShowAtk1Atk2(strength);
                                          // At speed 1.4 this gives -1.0, at 2.1 it gives -1.7.
                                          // goOnAfter hands it to nextRound, where a sum below 0
                                          // means no pause at all.
                                          showAtk1Atk2Add_ =
                                              static_cast<float>(0.4 - BattleUI::globalSpeed());
                                      })));
}

void BattleView::playDeathShowAtk1Atk2(const LastStrength& strength) {
    for (const auto& [where, hp] : strength.nowHp) fighter(where).setHp(hp);
}

void BattleView::playCombo(const BattleAction& action) {
    const float way = fighter(action.actor).moveToTarget(getEnemys(action.runEnemys3), *action.combo);
    runBgLifeRight(action, action.runEnemys3);
    showTheLiving();
    // The combo has its own targets, walk and hit timer; those of the first half are not touched
    // and may still be running.
    showWords(BattleAssets::comboBanner(), action.actor);
    expectHits(action.combo->hurtDelayed, action, true);
    later(way, [this, &action] { playHeroAttack(action, *action.combo, false); });
    showAtk1Atk2Add_ -= 2;
}

void BattleView::endAttack(const BattleAction& action, const BattleSkill& skill) {
    GameFightCard& actor = fighter(action.actor);
    if (report_.fightType == ClintEnum::newBee && skill.id == lastBlowOfTheWelcome) AudioManager::stopMusic();
    if (action.myBuffList) actor.buffs.reflishBuffView(*action.myBuffList);
    showEndExtras(action);
    if (skill.autoMove) {
        announce(ClintEnum::EVENTFIGHTHERORETURN,
                 Record{{"place", action.actor.place}, {"comp", action.actor.comp}});
        background_->imgNode->moveBg(BattleBgImgNode::Rest);
    }
    // One sound for the whole attack, however many fighters receive buffs.
    bool leavesBuffs = !action.myHerosBuffs.empty();
    // Both lists are settled here, because the first half of a combo does not pass through
    // endAttack.
    for (const Hits* hits : {&action.runEnemys, &action.runEnemys3}) {
        for (const BattleHit& hit : *hits) {
            GameFightCard& target = fighter(hit.target);
            target.setVisibleByCard();
            target.buffs.addBuffById(hit.adf);
            target.buffs.remBuffById(hit.rmf);
            target.buffs.reflishBuffView();
            leavesBuffs |= !hit.adf.empty();
        }
    }
    if (leavesBuffs) AudioManager::playEffect(BattleAssets::buffSound);
    later(actor.goHome(skill), [this, &action] { goOnAfter(action); });
}

void BattleView::showEndExtras(const BattleAction& action) {
    GameFightCard& actor = fighter(action.actor);
    if (action.amhp) actor.showHeal(*action.amhp);
    for (const auto& [where, buffs] : action.clearLineMy) fighter(where).buffs.reflishBuffView(buffs);
    for (const auto& [where, heal] : action.heroAmhp) {
        fighter(where).setHp(heal.hp);
        fighter(where).showHeal(heal.amount);
    }
    for (const auto& [where, mp] : action.mplist) fighter(where).orginNode.setMap(mp);
    if (action.fanji) actor.playDamageNumber(-*action.fanji, HitKind::Counter);
    // A copied skill leaves the HP of its actor as it stands.
    if (!action.isCopy) actor.setHp(action.runheroHp);
    for (const auto& [where, buff] : action.myHerosBuffs) {
        fighter(where).buffs.addBuffById({buff});
        fighter(where).buffs.reflishBuffView();
    }
}

// A copied skill may be copied in turn; that answer comes before those that wait already.
void BattleView::goOnAfter(const BattleAction& action) {
    fighter(action.actor).arriveHome();
    // Pushing to the front in reverse keeps the copies in their own order: with C waiting and A, B
    // new, B goes in first and then A, which gives A, B, C.
    for (auto copy = action.copySkills.rbegin(); copy != action.copySkills.rend(); ++copy)
        copies_.push_front(&*copy);
    if (copies_.empty()) return nextRound(std::exchange(showAtk1Atk2Add_, 0));

    showTheLiving();
    // The pointer is copied into the call before pop_front takes it from the queue; the row itself
    // belongs to the report.
    later(shortPause, [this, copy = copies_.front()] { goCopySkill(*copy); });
    copies_.pop_front();
}

void BattleView::goCopySkill(const BattleAction& copy) {
    runSkillBanner(copy);
    later(fighter(copy.actor).moveToTarget(getEnemys(copy.runEnemys), *copy.skill),
          [this, &copy] { playHeroAttack(copy, *copy.skill, false); });
    expectHits(copy.skill->hurtDelayed, copy, false);
}

// Each group of hits raises landing_ at once and lowers it when its last hit is over. The two must
// stay paired: a count that never came back to 0 would keep startRound waiting at the end of the
// battle.
void BattleView::expectHits(float delay, const BattleAction& action, bool ofCombo) {
    ++landing_;
    later(delay, [this, &action, ofCombo] { hurtDelayed(action, ofCombo); });
    later(delay + (ofCombo ? *action.combo : *action.skill).hitSeconds(), [this] { --landing_; });
}

// The hits. Marks and the whole damage belong to the action, and come once, with its last hits.
void BattleView::hurtDelayed(const BattleAction& action, bool ofCombo) {
    const Hits& hits = ofCombo ? action.runEnemys3 : action.runEnemys;
    const BattleSkill& skill = ofCombo ? *action.combo : *action.skill;
    fighter(action.actor).orginNode.setMap(action.heroMp);
    fighter(action.actor).orginNode.setEnergy(action.heroEnergy);
    for (const auto& [where, buff] : action.endebuffs) fighter(where).buffs.addBuffOneId(buff);

    std::vector<BattleHeadNode::Target> summary;
    for (const BattleHit& hit : hits) {
        GameFightCard& target = fighter(hit.target);
        const BattleCardData& data = target.data;
        // Taken before setHp below, since the head display needs the share before the blow as well
        // as the one after it.
        summary.push_back({data.portrait, data.hpShare(data.hp), data.hpShare(hit.enemyHp)});
        // Damage in the report is positive, while the numbers on the field take a loss as
        // negative, so 50 is passed as -50.
        target.playDamage(skill, -hit.enemyDamage, hit.enemyType);
        target.setHp(hit.enemyHp, skill.hitSeconds());
        showHitExtras(hit);
    }
    if (action.skill->hpPrint)
        headNodes_[hits.empty() ? BattlePlace::mine : hits.front().target.comp]->updateShow(summary, skill);
    if (action.combo && !ofCombo) return;
    for (const auto& [where, mark] : action.markAtk) {
        fighter(where).setHp(mark.hp);
        fighter(where).playDamage(skill, -mark.amount, HitKind::Mark);
    }
    if (action.allDamage > 0) BattleNumbers::addTotal(*this, action.allDamage, skill);
}

void BattleView::showHitExtras(const BattleHit& hit) {
    GameFightCard& target = fighter(hit.target);
    for (const auto& [where, damage] : hit.damageHpOther) {
        fighter(where).playDamageNumber(-damage.amount);
        fighter(where).setHp(damage.hp);
    }
    for (const auto& [where, buffs] : hit.buffsOther) {
        for (const BattleBuff& buff : buffs) fighter(where).buffs.addBuffOneId(buff);
    }
    if (hit.addHp) target.showHeal(*hit.addHp);
    for (const auto& [where, amount] : hit.addHpOther) fighter(where).showHeal(amount);
    if (hit.mp) target.orginNode.setMap(*hit.mp);
    if (hit.energy) target.orginNode.setEnergy(*hit.energy);
}

// What goes with an attack.

void BattleView::runSkillBanner(const BattleAction& action) {
    const std::string& banner = fighter(action.actor).data.banner;
    // Review mode leaves out the banner picture, but the finisher's words below still appear.
    if (action.skill->isUltimate && !banner.empty() && !LuaUtil::IS_CHECK)
        bannerNode_->runShow(banner, action.actor.isMine());
    if (action.skill->isFinisher) showWords(BattleAssets::finisherBanner(), action.actor);
}

void BattleView::showWords(const std::string& figure, BattlePlace actor) {
    addChild(SpineManager::createPlayOnece(figure, "piay"))
        ->setPosition(Display::cx, actor.isMine() ? 560 : 770);
}

// Shifts the background for skills aimed at one fighter, a line or a cross. One with autoMove
// shifts it right; without autoMove it shifts left, and only if the first target's place is a
// multiple of 3, such as 3 or 6. A target at place 5 then leaves it still. The kind of skill is
// read from the action's main skill, even for a combo.
void BattleView::runBgLifeRight(const BattleAction& action, const Hits& hits) {
    const BattleSkill& skill = *action.skill;
    const bool isAimed =
        skill.targetType == "single" || skill.targetType == "line" || skill.targetType == "cross";
    const bool atRightEdge = !hits.empty() && hits.front().target.place % 3 == 0;
    if (!isAimed || !(skill.autoMove || atRightEdge)) return;
    announce(ClintEnum::EVENTFIGHTHERODEPTH, Record{{"type", skill.autoMove ? "right" : "left"},
                                                    {"comp", action.actor.comp},
                                                    {"place", action.actor.place}});
    background_->imgNode->moveBg(skill.autoMove ? BattleBgImgNode::Right : BattleBgImgNode::Left);
}

void BattleView::showTheLiving() {
    for (const BattleCardData& each : report_.fighters) {
        // The running HP is on the card; the report's own fighter keeps the value from the start
        // of the battle. Those who have fallen stay as they are.
        if (fighter(each).data.hp > 0) fighter(each).setVisibleByCard();
    }
}
