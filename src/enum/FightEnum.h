#pragma once

// The rows of a battle report are JSON lists; these are their columns, counted from 0.
namespace FightEnum {

// One position of a side.
enum FighterColumn {
    cardId,
    initHp,
    maxHp,
    place,
    comp,
    skin,
    mp,
    energy,
    startBuffList,
    tupo,
    bsid,
    leftEquip,
    rightEquip,
    cris,
};

// One fighter's turn.
enum ActionColumn {
    runPos,
    runSkill,
    runEnemys,
    runMys,
    heroMp,
    allDamage,
    heroEnergy,
    runSkill3,
    runEnemys3,
    myBuffList,
    otherShow,
    dotHp,
    runheroHp,
    runRound,
    runIsMy,
    myDeadBuff,
    enDeadBuff,
};

// What an action does to one of its targets.
enum TargetColumn { enemyPos, enemyHp, enemybuff, enemyDamage, enemyType, enemyOtherShow };

}  // namespace FightEnum
