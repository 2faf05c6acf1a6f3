#pragma once

// The war over the planets.
struct StarWarModeData {
    int curPageId = 1;  // the universe that its screen shows

    static void join();
};

extern StarWarModeData starWarModeData;
