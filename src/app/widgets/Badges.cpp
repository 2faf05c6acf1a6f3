/*
 * Gives each red dot its condition. Every constructor hands RedDotNode a lambda that reads one of
 * the global mode data objects, so the dots hold no state of their own and capture nothing. The
 * condition is passed as a call and not as a value, so asking again gives the answer of that
 * moment.
 */
#include "src/app/widgets/Badges.h"

#include "src/data/ItemModeData.h"
#include "src/data/activity/ActiveCostModeData.h"
#include "src/data/activity/ActivePayModeData.h"
#include "src/data/activity/DailyLoginModeData.h"
#include "src/data/activity/SevenDayModeData.h"
#include "src/data/activity/TaskModeData.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/data/modes/StrongestKorvanModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/data/modes/WorldBossCorssModeData.h"
#include "src/data/shop/ShopModeData.h"
#include "src/data/social/FriendModeData.h"

// The dots of the fight modes leave the whole decision to showsBadge() of their mode's data; a
// change of the rule belongs there.
ArenaRed::ArenaRed() : RedDotNode([] { return arenaModeData.showsBadge(); }) {}

ArenaCrossRed::ArenaCrossRed() : RedDotNode([] { return arenaCrossModeData.showsBadge(); }) {}

ChallengeTownRed::ChallengeTownRed() : RedDotNode([] { return challengeTownData.showsBadge(); }) {}

WarfareRed::WarfareRed() : RedDotNode([] { return warfareModeData.showsBadge(); }) {}

WorldCrossRed::WorldCrossRed() : RedDotNode([] { return worldBossCorssModeData.showsBadge(); }) {}

StrongestKorvanRed::StrongestKorvanRed() : RedDotNode([] { return strongestKorvanModeData.showsBadge(); }) {}

// Reads a plain field, so the dot is only as fresh as the last write to freeSummon.
WorldBossBloodRed::WorldBossBloodRed() : RedDotNode([] { return bloodModeData.freeSummon; }) {}

MainPkgRed::MainPkgRed() : RedDotNode([] { return itemModeData.toCardRed(); }) {}

MainTownShopRed::MainTownShopRed() : RedDotNode([] { return shopModeData.hasFreeDraw(); }) {}

// Main and daily tasks share this dot: one claimable reward of either kind is enough.
TaskMainRed::TaskMainRed()
    : RedDotNode([] { return taskModeData.canGetMain() || taskModeData.canGetDaily(); }) {}

// FriendMoreRed inherits this constructor's condition, so a change here affects both dots.
FriendMainRed::FriendMainRed()
    : RedDotNode([] { return friendModeData.canGetEnergy() || friendModeData.canGetApplic(); }) {}

SevenDayMainRed::SevenDayMainRed() : RedDotNode([] { return sevenDayModeData.getSevenRed(); }) {}

ActivePayMainRed::ActivePayMainRed() : RedDotNode([] { return activePayModeData.isAnyTabRed(); }) {}

// A field again, unlike the calls around it.
ActiveCostMainRed::ActiveCostMainRed() : RedDotNode([] { return activeCostModeData.canGetCostRewards; }) {}

DailyLoginMainRed::DailyLoginMainRed() : RedDotNode([] { return dailyLoginModeData.canGetLoginRewards(); }) {}
