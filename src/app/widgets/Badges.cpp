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

ArenaRed::ArenaRed()
    : RedDotNode({ArenaModeData::eventAward, ArenaModeData::eventOneKeyAward},
                 [] { return arenaModeData.showsBadge(); }) {}

ArenaCrossRed::ArenaCrossRed()
    : RedDotNode({ArenaCrossModeData::eventAward, ArenaCrossModeData::eventOneKeyAward},
                 [] { return arenaCrossModeData.showsBadge(); }) {}

ChallengeTownRed::ChallengeTownRed()
    : RedDotNode({ChallengeTownData::eventAward, ChallengeTownData::eventOneKeyAward},
                 [] { return challengeTownData.showsBadge(); }) {}

WarfareRed::WarfareRed()
    : RedDotNode({WarfareModeData::eventAward, WarfareModeData::eventOneKeyAward},
                 [] { return warfareModeData.showsBadge(); }) {}

WorldCrossRed::WorldCrossRed()
    : RedDotNode({WorldBossCorssModeData::eventAward, WorldBossCorssModeData::eventOneKeyAward},
                 [] { return worldBossCorssModeData.showsBadge(); }) {}

StrongestKorvanRed::StrongestKorvanRed()
    : RedDotNode({StrongestKorvanModeData::eventAward, StrongestKorvanModeData::eventOneKeyAward},
                 [] { return strongestKorvanModeData.showsBadge(); }) {}

WorldBossBloodRed::WorldBossBloodRed()
    : RedDotNode({BloodModeData::bloodSummonEvent}, [] { return bloodModeData.freeSummon; }) {}

MainPkgRed::MainPkgRed() : RedDotNode({ItemModeData::itemEvent}, [] { return itemModeData.toCardRed; }) {}

MainTownShopRed::MainTownShopRed()
    : RedDotNode({ShopModeData::freeTimesByClintEvent, ShopModeData::getBuyGoodsEvent},
                 [] { return shopModeData.hasFreeDraw(); }) {}

TaskMainRed::TaskMainRed()
    : RedDotNode({TaskModeData::awardTaskEvent, TaskModeData::dailyTaskEvent},
                 [] { return taskModeData.canGetMain || taskModeData.canGetDaily; }) {}

FriendMainRed::FriendMainRed()
    : RedDotNode({FriendModeData::queryAskEvent},
                 [] { return friendModeData.canGetEnergy || friendModeData.canGetApplic; }) {}

SevenDayMainRed::SevenDayMainRed()
    : RedDotNode({SevenDayModeData::eventReflishSeven}, [] { return sevenDayModeData.getSevenRed(); }) {}

ActivePayMainRed::ActivePayMainRed()
    : RedDotNode({ActivePayModeData::activePayRedEvent}, [] { return activePayModeData.isAnyTabRed(); }) {}

ActiveCostMainRed::ActiveCostMainRed()
    : RedDotNode({ActiveCostModeData::activeCostRedEvent},
                 [] { return activeCostModeData.canGetCostRewards; }) {}

DailyLoginMainRed::DailyLoginMainRed()
    : RedDotNode({DailyLoginModeData::dailyLoginRedEvent},
                 [] { return dailyLoginModeData.canGetLoginRewards; }) {}
