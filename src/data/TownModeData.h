#pragma once

// What the data models know of the town's screens.
struct TownModeData {
    bool isOpen = false;      // the town is on the screen
    bool isShowLvUp = false;  // a level was gained elsewhere; the town shows it when it opens
    // The tutorial's current step; 0 before its first check. From 1000 on the first tutorial is
    // over, and 100000 keeps the one of level 14 from starting.
    int guideNowId = 0;

    static void join();
};

extern TownModeData townModeData;
