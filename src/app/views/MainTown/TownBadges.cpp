/*
 * Gives each of the town's red dots the condition under which it shows. A dot hands its base class
 * a function without captures, which reads the global models at the time it is asked, so the dots
 * keep no state of their own. Conditions with several sources are joined by "or": one that holds
 * is enough.
 */
#include "src/app/views/MainTown/TownBadges.h"

#include "src/data/activity/SignInModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/data/family/FamilyModeData.h"
#include "src/data/family/FamilyStageModeData.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/data/modes/WorldBossCorssModeData.h"
#include "src/data/shop/MysteryShopModeData.h"
#include "src/data/social/MailModeData.h"

namespace {

// A reward that waits counts also in a mode that the player's level has not opened yet.
bool challengeWaits() {
    // One dot stands for eight sources. A new mode among the challenges has to be added here, or
    // its waiting reward would not show on the foot bar.
    return challengeTownData.isRedForAward() || arenaModeData.isRedForAward() ||
           warfareModeData.isRedForAward() || worldBossModeData.isRedForAward() ||
           worldBossCorssModeData.isRedForAward() || arenaCrossModeData.isRedForAward() ||
           strongestKorvanModeData.isRedForAward() || bloodModeData.showsBadge();
}

}  // namespace

FormationRed::FormationRed()
    : RedDotNode([] { return cardModeData.cardRed() || equipModeData.getEquipRed(); }) {}

MainTownChallengeRed::MainTownChallengeRed() : RedDotNode(challengeWaits) {}

MysShopMainRed::MysShopMainRed() : RedDotNode([] { return mysteryShopModeData.freeRefreshesLeft() > 0; }) {
    // Moves the dot from the place the base class gives it, as `FamilyRed` does for its button.
    setPosition(75, 75);
}

FamilyRed::FamilyRed()
    : RedDotNode([] { return familyModeData.canSign() || familyStageModeData.showsBadge(); }) {
    setPosition(90, 90);
}

MainTownSignRed::MainTownSignRed() : RedDotNode([] { return signInModeData.canSign(); }) {}

MainTownMailRed::MainTownMailRed() : RedDotNode([] { return mailModeData.isMailRed(); }) {}
