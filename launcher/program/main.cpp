/*
 * Checks the command line, then prepares the client, opens the app, starts the client and runs it.
 * The exit code is 0 for a normal end or the help, 1 for an exception and 2 for a bad argument.
 */
#include <cstdio>
#include <exception>
#include <string>

#include "engine/app/App.h"
#include "launcher/Client.h"
#include "launcher/Options.h"

int main(int count, char** arguments) {
    for (int i = 1; i < count; ++i) {
        const std::string argument = arguments[i];
        // Asked before complaintAbout(), whose table has no "help" and which would refuse both
        // forms.
        if (argument == "--help" || argument == "-h") {
            std::printf("Sixfold, the game. Its settings, in a file or as options:\n%s",
                        settingsHelp().c_str());
            return 0;
        }
        if (std::string complaint = complaintAbout(argument); !complaint.empty()) {
            std::fprintf(stderr, "sixfold: %s (--help lists all)\n", complaint.c_str());
            return 2;
        }
    }
    try {
        prepareClient(count, arguments);
        App app({.title = "Sixfold"});
        startClient();
        app.run();
    } catch (const std::exception& problem) {
        std::fprintf(stderr, "sixfold: %s\n", problem.what());
        return 1;
    }
    return 0;
}
