/*
 * Ties each red dot to a question put to the guild's models, so that the dots hold no state of
 * their own.
 */
#include "src/app/views/Family/FamilyBadges.h"

#include "src/data/family/FamilyModeData.h"

FamilyInfoRed::FamilyInfoRed() : RedDotNode([] { return familyModeData.canSign(); }) {}

FamilyStageRed::FamilyStageRed() : RedDotNode([] { return familyStageModeData.showsBadge(); }) {}

FamilyStageCalAwardRed::FamilyStageCalAwardRed(FamilyStageModeData::Offer offer)
    : RedDotNode([offer] {
          // With no attempt left, the dot for Fight goes out, while the one for Reward stays as
          // long as a stage's reward waits.
          return familyStageModeData.leftCount > 0 ||
                 (offer == FamilyStageModeData::Offer::Reward && familyStageModeData.isRedForStageAward());
      }) {}

FamilyStageRewardRed::FamilyStageRewardRed()
    : RedDotNode([] { return familyStageModeData.isRedForAward(); }) {}
