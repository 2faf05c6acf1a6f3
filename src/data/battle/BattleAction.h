#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "src/data/battle/BattleCardData.h"
#include "src/data/battle/BattleSkill.h"

// A buff as a report names it, with its looks from the table "buff".
struct BattleBuff {
    std::string id;
    bool isText = false;  // to the server 5 and "5" are two buffs
    bool hasRow = false;
    std::string type;
    std::string effect;  // "file:animation" in place of its type's effect, or empty
    std::string icon;

    bool operator==(const BattleBuff& other) const { return id == other.id && isText == other.isText; }
};

using BattleBuffs = std::vector<BattleBuff>;

// Something for each of some fighters. Every place in it has a fighter.
template <class T>
using ByPlace = std::vector<std::pair<BattlePlace, T>>;

// The kinds of hit, as the server numbers them.
enum class HitKind { Plain, Dodged, Critical, Mark, Absorbed, Immune, Counter };

// An amount to show on a fighter, and the HP that it has afterwards.
struct HpChange {
    double amount = 0;
    double hp = 0;
};

// What an action does to one of its targets. The members from `damageHpOther` on are the
// extras that come with the hit.
struct BattleHit {
    BattlePlace target;
    double enemyHp = 0;
    double enemyDamage = 0;
    HitKind enemyType = HitKind::Plain;
    BattleBuffs adf;  // gained
    BattleBuffs rmf;  // lost

    ByPlace<HpChange> damageHpOther;
    ByPlace<BattleBuffs> buffsOther;
    std::optional<double> addHp;
    ByPlace<double> addHpOther;
    std::optional<double> mp;
    std::optional<double> energy;
};

// What a fighter's death does to others.
struct LastStrength {
    bool withDot = false;  // it dies of damage over time, not of the attack
    int myPos = 0;         // the target whose death sets it off
    ByPlace<double> nowHp;
};

// One fighter's turn, with all that the server tells about it.
struct BattleAction {
    bool mayAct() const { return skill && !daze && !yazhi; }
    // Who has targets lives to strike them, also when the HP after the turn are 0: a counter has
    // taken the last.
    bool isCountered() const { return mayAct() && !runEnemys.empty() && (fanji || runheroHp <= 0); }

    BattlePlace actor;
    int runRound = 0;
    // A fighter that is dazed or dies before it can act may have none.
    std::optional<BattleSkill> skill;
    std::vector<BattleHit> runEnemys;
    std::optional<BattleSkill> combo;
    std::vector<BattleHit> runEnemys3;
    double allDamage = 0;

    // The actor afterwards.
    double runheroHp = 0;
    double heroMp = 0;
    double heroEnergy = 0;
    std::optional<BattleBuffs> myBuffList;

    // As the turn begins.
    bool qxy = false;  // the actor is cleansed
    std::optional<double> adFHp;
    BattleBuffs firstmybuff;
    ByPlace<BattleBuffs> clearAllBuff;
    bool baoxue = false;  // its wounds burst
    double dotHp = 0;
    bool bleedLife = false;  // it rises again from what the damage over time did
    bool daze = false;
    bool yazhi = false;  // it is held by the time prison

    // With the hits.
    ByPlace<BattleBuff> endebuffs;
    ByPlace<HpChange> markAtk;

    // As the attack ends.
    std::optional<LastStrength> showAtk1Atk2;
    std::optional<double> amhp;
    ByPlace<BattleBuffs> clearLineMy;
    ByPlace<HpChange> heroAmhp;
    ByPlace<double> mplist;
    std::optional<double> fanji;  // counter-damage
    bool isCopy = false;          // runheroHp says nothing
    ByPlace<BattleBuff> myHerosBuffs;

    // The skills with which targets answer, before the next fighter's turn.
    std::vector<BattleAction> copySkills;
};
