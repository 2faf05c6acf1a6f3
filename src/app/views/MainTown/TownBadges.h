#pragma once

#include "src/app/widgets/Badges.h"

// The red dots that only the town shows; its others come with Badges.h. Each is no more than a
// question to the models, so they share this file.
//
//     mailButton->add<MainTownMailRed>();

// On the foot bar.
struct FormationRed : RedDotNode {
    FormationRed();
};
struct MainTownChallengeRed : RedDotNode {
    MainTownChallengeRed();
};

// On the buttons above it and at the right edge.
struct MysShopMainRed : RedDotNode {
    MysShopMainRed();
};
struct FamilyRed : RedDotNode {
    FamilyRed();
};
struct MainTownSignRed : RedDotNode {
    MainTownSignRed();
};
struct MainTownMailRed : RedDotNode {
    MainTownMailRed();
};
