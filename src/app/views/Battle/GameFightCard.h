#pragma once

#include <vector>

#include "engine/scene/Node.h"
#include "src/app/views/Battle/BattleBuffUtil.h"
#include "src/app/views/Battle/FightCardNodeUtil.h"
#include "src/data/battle/BattleAction.h"

// One fighter on the field. It runs to its target, attacks, takes hits, dies and comes home when
// the playback tells it to, and decides nothing itself. What takes time gives its length in
// seconds, which the playback waits for.
class GameFightCard : public Node {
public:
    // In the order of the report; the first is the one aimed at.
    using Targets = std::vector<GameFightCard*>;

    GameFightCard(const BattleCardData& card, const BattleGround& ground);

    Vec2 home() const { return {data.orginX(), data.orginY()}; }
    // Its drawing order among the fighters.
    int rowOrder() const;
    // Steps in front of all others, without bars and pedestal.
    void stepForward();
    float moveToTarget(const Targets& targets, const BattleSkill& skill);
    float playAttack(const BattleSkill& skill, const Targets& targets);
    // The way back in the manner of the skill, and what is put right on arrival.
    float goHome(const BattleSkill& skill);
    void arriveHome();

    // Spreads the amount, which is negative for damage, over the skill's hits.
    void playDamage(const BattleSkill& skill, double amount, HitKind kind);
    void playDamageNumber(double value, HitKind kind = HitKind::Plain, bool isWorded = true);
    // The number and the effect of a heal; the bar is set apart from it.
    void showHeal(double amount);
    // The bar takes the seconds to get there, and a death waits for it.
    void setHp(double hp, float seconds = 0);
    // Brings back a body that a skill has hidden, unless the fighter has died meanwhile.
    void setVisibleByCard();

    BattleCardData data;
    FightCardNodeUtil& orginNode;
    BattleBuffUtil buffs;

private:
    float moveToPos(Vec2 point, const BattleSkill& skill, bool isReturn);
    // Ends an attack: the fighter has the size of its row again, and heeds the zoom.
    void reflishCardByInit();
    void setShowInfoNode(bool shown);
    float playSkillEffect(const BattleSkill& skill, const Targets& targets);
    void placeEffect(Node& effect, const BattleSkill& skill, const GameFightCard* target) const;
    float playReviewHit(const Targets& targets);
    void playDeath();
    void moveScaleBegin(bool restore);

    const BattleGround& ground_;
    bool isAtk_ = false;
    ActionId glide_ = 0;  // to where a zoom puts the fighter, or back
};
