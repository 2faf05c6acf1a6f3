#pragma once

// What can be done before there is a window: reads the settings and the command line, finds the
// game's files, opens the player's store, and begins to read the first pictures while the App
// takes its time to start. Throws when the settings name no server or the package has no tables.
//
//     --settings=FILE   addresses and keys (settings/local.txt)
//     --package=DIR     the game's data as it is shipped (build/artwork)
//     --home=DIR        where the player's store and updates are kept
//     --sdk=ID          the channel SDK that the build is for (wzKYSDK on android, kyIOS on ios, else my)
//     --platform=NAME   windows, mac, android, ios or unknown
//     --update          bring the data up to date, which computers otherwise do not
void prepareClient(int count, const char* const* arguments);

// Shows the launcher in the running App.
void startClient();
