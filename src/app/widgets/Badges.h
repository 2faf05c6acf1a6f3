#pragma once

#include "src/app/widgets/RedDotNode.h"

// The red dots that are placed outside their own feature's folder. All others stand with the screen
// that shows them.
//
//     bar->addRewards()->add<ArenaRed>();

// In the hub of the fight modes and on the mode's own screen: the mode is open, and a reward for
// its count of fights can be claimed.
struct ArenaRed : RedDotNode {
    ArenaRed();
};
struct ArenaCrossRed : RedDotNode {
    ArenaCrossRed();
};
struct ChallengeTownRed : RedDotNode {
    ChallengeTownRed();
};
struct WarfareRed : RedDotNode {
    WarfareRed();
};
struct WorldCrossRed : RedDotNode {
    WorldCrossRed();
};
struct StrongestKorvanRed : RedDotNode {
    StrongestKorvanRed();
};

// On the world boss's screen and in the seal summon: a summon is free.
struct WorldBossBloodRed : RedDotNode {
    WorldBossBloodRed();
};

// On the foot bar and in bag and shop: fragments have become enough for a hero; a draw is free.
struct MainPkgRed : RedDotNode {
    MainPkgRed();
};
struct MainTownShopRed : RedDotNode {
    MainTownShopRed();
};

// In the town, on the way to a feature in which something can be claimed or answered.
struct TaskMainRed : RedDotNode {
    TaskMainRed();
};
struct FriendMainRed : RedDotNode {
    FriendMainRed();
};
struct FriendMoreRed : FriendMainRed {};
struct SevenDayMainRed : RedDotNode {
    SevenDayMainRed();
};
struct ActivePayMainRed : RedDotNode {
    ActivePayMainRed();
};
struct ActiveCostMainRed : RedDotNode {
    ActiveCostMainRed();
};
struct DailyLoginMainRed : RedDotNode {
    DailyLoginMainRed();
};
