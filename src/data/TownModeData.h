#pragma once

#include "engine/data/Value.h"

// What the data models and the screens around the town know of it.
struct TownModeData {
    bool isOpen = false;       // the town is on the screen
    bool isShowLvUp = false;   // a level was gained elsewhere; the town shows it when it opens
    bool isGuideOpen = false;  // the tutorial's overlay is there, shown or waiting
    // The tutorial's current step; 0 before its first check. From 1000 on the first tutorial is
    // over, and 100000 keeps the one of level 14 from starting.
    int nowId = 0;
    // The feature that a battle was started from, { moudle, moudleData }: the town opens it again.
    Value mainMoudle;
    bool serverDayGuide = false;  // the tutorial of the second day is waiting

    // Once in a run of the client, whoever plays:
    bool isFirstShow = true;  // the offer for a first payment has not come up yet
    bool isRedEvent = false;  // the first entry into the town has been reported

    void reset();

    static void join();
};

extern TownModeData townModeData;
