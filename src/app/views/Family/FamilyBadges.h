#pragma once

#include "src/app/widgets/RedDotNode.h"
#include "src/data/family/FamilyStageModeData.h"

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
// On the hunt's buttons: an attempt, and on the one to claim also the reward of a cleared stage.
struct FamilyStageCalAwardRed : RedDotNode {
    explicit FamilyStageCalAwardRed(FamilyStageModeData::Offer offer);
};
// On the hunt's button for rewards: one for the count of fights.
struct FamilyStageRewardRed : RedDotNode {
    FamilyStageRewardRed();
};
