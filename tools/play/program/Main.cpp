/*
 * Prepares the client, then hands its start to play for the exit status.
 */
#include <cstdio>
#include <exception>

#include "launcher/Client.h"
#include "tools/play/Play.h"

int main(int count, char** arguments) try {
    prepareClient(count, arguments);
    return play(count, arguments, startClient);
} catch (const std::exception& problem) {
    // A std::exception from either call ends here.
    std::fprintf(stderr, "sixfold-play: %s\n", problem.what());
    return 1;
}
