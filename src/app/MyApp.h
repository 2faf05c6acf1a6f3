#pragma once

// The game behind the launcher: joins the data models, the display layer, the channel SDKs
// and all screens, then shows the login.
class MyApp {
public:
    MyApp();
    void run();
};
