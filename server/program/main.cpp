/*
 * Starts the server with options from the command line, prints its address once it is up, and then
 * sleeps until SIGINT or SIGTERM arrives. Bad options and a failed start both end as an exception
 * in main, which prints the message and returns 1.
 */
#include <charconv>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <exception>
#include <map>
#include <stdexcept>
#include <string>

#include "server/GameServer.h"

// The stand-in server as a program. It runs until it is told to stop.

namespace {

constexpr const char* help =
    "sixfold-server: a stand-in for the game's servers, for this machine only\n"
    "  --address A   loopback address to listen on (127.0.0.1)\n"
    "  --port N      port of world info, gateway and update files (8010); chat is on 8020\n"
    "  --data DIR    folder of the game's tables (res/), such as a package's res/\n"
    "  --update DIR  folder of files for a hot update\n"
    "  --script F    file of instructions, see server/GameServer.h\n";

server::GameServer::Options readOptions(int count, char** words) {
    server::GameServer::Options options{.address = "127.0.0.1", .port = 8010};
    // The port is gathered as text that starts with the default, so one check below serves both a
    // given and an omitted port.
    std::string port = std::to_string(options.port);
    const std::map<std::string, std::string*> known = {{"--address", &options.address},
                                                       {"--port", &port},
                                                       {"--data", &options.data},
                                                       {"--update", &options.update},
                                                       {"--script", &options.script}};
    // Words are read in pairs of name and value. In `--port 9000 --data` the second name is the
    // last word and is refused. An option given twice keeps its later value.
    for (int i = 1; i < count; i += 2) {
        const auto option = known.find(words[i]);
        if (option == known.end())
            throw std::runtime_error("there is no option " + std::string(words[i]) + " (--help lists all)");
        if (i + 1 == count) throw std::runtime_error(option->first + " needs a value");
        *option->second = words[i + 1];
    }
    const char* end = port.data() + port.size();
    const auto [rest, problem] = std::from_chars(port.data(), end, options.port);
    // Parsing stops at the first character that is no digit, so `80x` leaves a rest and is
    // refused. Empty text and numbers too large for the field are reported as a problem.
    if (rest != end || problem != std::errc()) throw std::runtime_error(port + " is no port");
    return options;
}

}  // namespace

int main(int count, char** words) {
    // Help is recognised as the first word only; later it counts as an unknown option.
    if (count > 1 && std::strcmp(words[1], "--help") == 0) {
        std::fputs(help, stdout);
        return 0;
    }
    // The server's thread must not take the signals that this one waits for.
    sigset_t stop;
    sigemptyset(&stop);
    sigaddset(&stop, SIGINT);
    sigaddset(&stop, SIGTERM);
    // A new thread inherits the signal mask, so this has to come before the server is made.
    // sigwait also needs the signals blocked, or they would end the process at once.
    pthread_sigmask(SIG_BLOCK, &stop, nullptr);
    try {
        const server::GameServer server(readOptions(count, words));
        std::printf("ready %s\n", server.url().c_str());
        // Output to a pipe is buffered, and without the flush a program waiting for this line
        // would not see it.
        std::fflush(stdout);
        int signal = 0;
        // After the wait the block ends, which destroys the server before main returns 0.
        sigwait(&stop, &signal);
    } catch (const std::exception& problem) {
        std::fprintf(stderr, "sixfold-server: %s\n", problem.what());
        return 1;
    }
    return 0;
}
