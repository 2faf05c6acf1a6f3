// What the client asks of a player's machine: how long the way to the login takes beside the
// bare start of the engine, and the time and memory of the town at rest.

#include <signal.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <string>
#include <thread>
#include <utility>
#include <vector>

#include "bench/support/Measure.h"
#include "engine/app/App.h"
#include "engine/app/Pilot.h"
#include "engine/data/Clock.h"
#include "engine/data/Log.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/Scene.h"
#include "launcher/Client.h"
#include "server/GameServer.h"
#include "src/channel/SdkManager.h"
#include "src/managers/SvrManager.h"
#include "tests/support/ScratchFolder.h"

namespace {

// The launcher lets this much time pass whatever the machine is. What it does meanwhile makes
// nobody wait.
constexpr double fixedWaits = 0.2 + 1 + 0.01;

// The server is a process of its own, so that its memory does not count. Gives its URL.
std::string startServer(pid_t& process) {
    int ends[2];
    if (pipe(ends) != 0) return {};
    process = fork();
    if (process == 0) {
        GameServer server;
        server.tell("start veteran");
        std::string url = server.url();
        if (write(ends[1], url.data(), url.size()) < 0) return {};
        pause();
    }
    char url[64] = {};
    return read(ends[0], url, sizeof url - 1) > 0 ? url : "";
}

// A frame with all its pixels, which the driver may otherwise still be drawing.
void drawFrame(App& app, double seconds) {
    app.step(seconds);
    app.screenshot();
}

bool runs(const char* scene) {
    return runningScene() && runningScene()->name() == scene;
}

void ask(Pilot& player, const char* command, Record fields) {
    bool answered = false;
    SvrManager::getInstance().s_httpRequest(command, {}, std::move(fields),
                                            [&answered](Outcome, const Value&) { answered = true; });
    player.waitUntil([&answered] { return answered; });
}

long memoryInMegabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);) {
        if (line.starts_with("VmRSS:")) return std::stol(line.substr(6)) / 1024;
    }
    return 0;
}

}  // namespace

int main() {
    // What the system has taken to load the program.
    double loading = static_cast<double>(std::clock()) / CLOCKS_PER_SEC;
    if (chdir(SIXFOLD_ROOT) != 0) return 1;
    pid_t serverProcess = 0;
    std::string url = startServer(serverProcess);
    setLogSink([](std::string_view) {});
    ScratchFolder home;

    std::unique_ptr<App> app;
    double engine = secondsFor([&] {
        app = std::make_unique<App>(AppOptions{.headless = true});
        // The driver builds its programs only when there is something to draw.
        auto scene = std::make_unique<Scene>();
        scene->add<ColorLayer>(Color{40, 40, 90});
        replaceScene(std::move(scene));
        drawFrame(*app, 0);
    });
    engine += loading;
    double login = secondsFor([&] {
        std::string options[] = {"--settings=/dev/null", "--home=" + home.path(), "--worldinfo=" + url,
                                 "--gateway.development=" + url};
        std::vector<const char*> arguments{"client"};
        for (const std::string& option : options) arguments.push_back(option.c_str());
        startClient(static_cast<int>(arguments.size()), arguments.data());
        double start = steadySeconds(), last = start;
        // The launcher's first frame, for which the driver builds more of its programs.
        drawFrame(*app, 0);
        while (!runs("LoginScene")) {
            double time = steadySeconds();
            app->step(time - std::exchange(last, time));
            if (time - start < fixedWaits) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        drawFrame(*app, 0);
    });
    login -= fixedWaits;
    std::printf("start: engine %.0f ms, with the client up to the login %.0f ms: %.2f times (at most 1.5)\n",
                engine * 1000, (engine + login) * 1000, (engine + login) / engine);

    Pilot player(*app);
    ask(player, "register", {{"aname", "bench"}, {"passwd", "1"}});
    ask(player, "Login", {{"aname", "bench"}, {"passwd", 1}});
    ask(player, "roleCreate", {{"face", "face"}, {"name", "Alba"}});
    SdkManager::login();
    if (!player.waitUntil([] { return runs("MainTownScene"); })) {
        std::puts("The town does not open.");
        return 1;
    }
    player.wait(3);

    std::vector<double> frames;
    for (int i = 0; i < 600; ++i) frames.push_back(1000 * secondsFor([&] { drawFrame(*app, 1.0 / 60); }));
    std::sort(frames.begin(), frames.end());
    std::printf("town at rest: a frame takes %.1f ms, one in twenty more than %.1f ms (60 a second: 16.7)\n",
                frames[frames.size() / 2], frames[frames.size() * 19 / 20]);
    std::printf("memory: %ld MB (under 200)\n", memoryInMegabytes());
    kill(serverProcess, SIGTERM);
}
