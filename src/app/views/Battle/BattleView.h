#pragma once

#include <array>
#include <deque>
#include <functional>

#include "engine/scene/Node.h"
#include "src/app/views/Battle/BattleGround.h"
#include "src/app/views/Battle/GameFightCard.h"
#include "src/common/Handler.h"
#include "src/data/battle/BattleReport.h"

class BattleBgNode;
class BattleHeadNode;
class BattleOpenEft;
class BattleUI;

// The field of a battle, and the playback of its report: the story, the start, and then one
// action after the other. It computes nothing; all that it decides is which step comes next and
// how long to wait for it. Every wait is an action of this node, so it follows the battle's
// speed and ends with the scene.
//
// An action is one chain of waits: its start, the way to the target, the attack, a combo, the
// way home, the skills that targets copy, the next action. Only the hits run beside that chain,
// on the skill's own delay.
class BattleView : public Node {
public:
    // `ended` is called when no action is left.
    BattleView(const BattleReport& report, BattleUI& ui, Handler<> ended);

    void fightStart();
    // What is under way goes on, but no further action begins.
    void stopPlayback();

    // Holds all fighters, and the effects between them.
    Node& allHeroNode() const { return *ground_.allHeroNode; }
    // How many of the report's actions have begun.
    std::size_t currentRound() const { return currentRound_; }
    // The place must have a fighter, as all places in the report do.
    GameFightCard& fighter(BattlePlace where) const { return *fighters_[where.comp][where.place - 1]; }

private:
    using Hits = std::vector<BattleHit>;

    void addFighters();
    void later(float seconds, std::function<void()> what);
    GameFightCard::Targets getEnemys(const Hits& hits) const;

    void onSkip();
    void runBegin();
    void nextRound(float pause = 0);
    void startRound();
    void passTurn(const BattleAction& action);
    void showStartExtras(const BattleAction& action);
    void takeDamageOverTime(const BattleAction& action);
    void beginAttack(const BattleAction& action);
    static void showPrompt(const BattleSkill& skill, const GameFightCard::Targets& targets);
    void runHeroStartByHp(const BattleAction& action);
    void runHeroStart(const BattleAction& action);

    void playHeroAttack(const BattleAction& action, const BattleSkill& skill, bool beforeCombo);
    void expectLastStrength(const BattleAction& action, const Hits& hits, float seconds);
    void playDeathShowAtk1Atk2(const LastStrength& strength);
    void playCombo(const BattleAction& action);
    void endAttack(const BattleAction& action, const BattleSkill& skill);
    void showEndExtras(const BattleAction& action);
    void goOnAfter(const BattleAction& action);
    void goCopySkill(const BattleAction& copy);

    void expectHits(float delay, const BattleAction& action, bool ofCombo);
    void hurtDelayed(const BattleAction& action, bool ofCombo);
    void showHitExtras(const BattleHit& hit);

    void runSkillBanner(const BattleAction& action);
    void showWords(const std::string& figure, BattlePlace actor);
    void runBgLifeRight(const BattleAction& action, const Hits& hits);
    void showTheLiving();

    const BattleReport& report_;
    BattleUI& ui_;
    Handler<> ended_;

    BattleGround ground_;
    std::array<std::array<GameFightCard*, BattlePlace::positions>, 2> fighters_{};
    BattleBgNode* background_ = nullptr;
    BattleOpenEft* bannerNode_ = nullptr;
    std::array<BattleHeadNode*, 2> headNodes_{};
    Node* talkSkip_ = nullptr;
    NodeRef<Node> story_;

    double recordTime_;  // on the steady clock
    bool begun_ = false;
    bool battleEnd_ = false;
    std::size_t currentRound_ = 0;
    int landing_ = 0;                         // blows whose bars still run down
    std::deque<const BattleAction*> copies_;  // wait for their turn within the running action
    float showAtk1Atk2Add_ = 0;               // is added to the pause before the next action
    ActionId showAtk1Atk2Delay_ = 0;
};
