#include "src/app/views/Family/FamilyBadges.h"

#include "src/data/family/FamilyModeData.h"
#include "src/data/family/FamilyStageModeData.h"

FamilyInfoRed::FamilyInfoRed()
    : RedDotNode({FamilyModeData::familySignEvent}, [] { return familyModeData.canSign(); }) {}

FamilyStageRed::FamilyStageRed()
    : RedDotNode({FamilyStageModeData::eventAward}, [] { return familyStageModeData.showsBadge(); }) {}

FamilyStageCalAwardRed::FamilyStageCalAwardRed()
    : RedDotNode({FamilyStageModeData::eventAward}, [] {
          return familyStageModeData.leftCount > 0 || familyStageModeData.isRedForStageAward();
      }) {}

FamilyStageRewardRed::FamilyStageRewardRed()
    : RedDotNode({FamilyStageModeData::eventAward}, [] { return familyStageModeData.isRedForAward(); }) {}
