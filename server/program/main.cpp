#include <csignal>
#include <cstdio>
#include <cstring>
#include <exception>
#include <map>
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

}  // namespace

int main(int count, char** words) {
    server::GameServer::Options options{.address = "127.0.0.1", .port = 8010};
    std::string port = std::to_string(options.port);
    const std::map<std::string, std::string*> known = {{"--address", &options.address},
                                                       {"--port", &port},
                                                       {"--data", &options.data},
                                                       {"--update", &options.update},
                                                       {"--script", &options.script}};
    for (int i = 1; i < count; i += 2) {
        const auto option = known.find(words[i]);
        if (option == known.end() || i + 1 == count) {
            std::fputs(help, std::strcmp(words[i], "--help") == 0 ? stdout : stderr);
            return std::strcmp(words[i], "--help") == 0 ? 0 : 2;
        }
        *option->second = words[i + 1];
    }
    options.port = static_cast<unsigned short>(std::strtoul(port.c_str(), nullptr, 10));

    // The server's thread must not take the signals that this one waits for.
    sigset_t stop;
    sigemptyset(&stop);
    sigaddset(&stop, SIGINT);
    sigaddset(&stop, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &stop, nullptr);
    try {
        const server::GameServer server(options);
        std::printf("ready %s\n", server.url().c_str());
        std::fflush(stdout);
        int signal = 0;
        sigwait(&stop, &signal);
    } catch (const std::exception& problem) {
        std::fprintf(stderr, "sixfold-server: %s\n", problem.what());
        return 1;
    }
    return 0;
}
