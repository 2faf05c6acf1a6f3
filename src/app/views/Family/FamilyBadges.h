#pragma once

#include "src/app/widgets/RedDotNode.h"

// The red dots inside the guild.

// On the hall's tile and on the paid sign-in: the player has not signed in today.
struct FamilyInfoRed : RedDotNode {
    FamilyInfoRed();
};
struct FamilySignRed : FamilyInfoRed {};

// On the hunt's tile: an attempt or any reward is waiting.
struct FamilyStageRed : RedDotNode {
    FamilyStageRed();
};
// On the hunt's buttons to fight and to claim: an attempt, or the reward of a cleared stage.
struct FamilyStageCalAwardRed : RedDotNode {
    FamilyStageCalAwardRed();
};
// On the hunt's button for rewards: one for the count of fights.
struct FamilyStageRewardRed : RedDotNode {
    FamilyStageRewardRed();
};
