#pragma once

#include <string>
#include <vector>

#include "server/GameServer.h"
#include "tests/harness/Harness.h"
#include "tests/support/ScratchFolder.h"

// The whole client against a server of its own, from the launcher on, with an empty store: for
// tests of what a player goes through.
//
//     struct RoadToTown : testing::Test, ClientHarness {};
//     TEST_F(RoadToTown, ofANewcomer) {
//         start();
//         waitFor("Play");
//         ...
class ClientHarness : public Harness {
public:
    ~ClientHarness() override;

    // Starts the client, with further options of launcher/Client.h. A second start is that of
    // a player who comes back, however the first one has ended.
    void start(const std::vector<std::string>& options = {});
    // Taps, and steps until the server has answered what the tap asked for.
    void press(std::string_view textOrName);
    // Types into the text entry that the screen shows.
    void typeInto(std::string_view words);
    // Steps until the text is on the screen; fails the test when it does not come.
    void waitFor(std::string_view text);
    void waitForScene(std::string_view name);
    // Starts the client and plays an account of its own into the town, in "cn" or "en".
    void enterTown(std::string_view language = "cn");

    server::GameServer server;
    ScratchFolder home;
};
