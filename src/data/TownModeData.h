#pragma once

#include <vector>

#include "engine/data/Value.h"

enum class GuideScript { Opening, Level14, Level15, Level17, SecondDay };

// What the data models and the screens around the town know of it.
struct TownModeData {
    bool isOpen = false;       // the town is on the screen
    bool isShowLvUp = false;   // a level was gained elsewhere; the town shows it when it opens
    bool isGuideOpen = false;  // the tutorial's overlay is there, shown or waiting
    // The tutorial's cursor: the step of `guideScript` that was started last, 0 before the first, or
    // one of the values below. A script is chosen when it starts, and stays whatever level it brings.
    int nowId = 0;
    GuideScript guideScript = GuideScript::Opening;
    static constexpr int guideIdle = 1000;      // no script runs; that of level 14 may still start
    static constexpr int guideOver = 10000;     // none runs, and that of level 14 is past
    static constexpr int guideBarred = 100000;  // the same, for a player who signs in at level 14
    // The levels reached whose scripts are still to come. A sweep may bring several at once.
    std::vector<int> levelsToTeach;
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
