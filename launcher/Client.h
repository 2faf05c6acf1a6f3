#pragma once

// What can be done before there is a window: reads the settings and the command line, finds the
// game's files, opens the player's store, and begins to read the first pictures while the App
// takes its time to start. Throws, with words for a person, when the settings name no servers or
// the package has no tables. Options.cpp lists the settings.
void prepareClient(int count, const char* const* arguments);

// Shows the launcher in the running App.
void startClient();
