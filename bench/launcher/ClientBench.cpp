// What the client asks of a player's machine: how long the way from the start of its process to
// the login takes beside the bare start of the engine, and the time and memory of the town at
// rest. A machine that does other work as well takes longer, but hardly more processor time.

#include <GLES2/gl2.h>
#include <fcntl.h>
#include <signal.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <string>
#include <vector>

#include "SourceRoot.h"
#include "bench/support/Measure.h"
#include "engine/app/App.h"
#include "engine/data/Log.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/Scene.h"
#include "launcher/Client.h"
#include "server/GameServer.h"
#include "src/channel/SdkManager.h"
#include "src/managers/SvrManager.h"
#include "tests/support/ScratchFolder.h"

namespace {

constexpr double frameTime = 1.0 / 60;

// Another process, which ends with this one, however that ends.
pid_t forkBound() {
    const pid_t process = fork();
    if (process == 0) prctl(PR_SET_PDEATHSIG, SIGKILL);
    return process;
}

// The server is a process of its own, so that its memory does not count. Gives its URL.
std::string startServer() {
    int ends[2];
    if (pipe(ends) != 0) return {};
    if (forkBound() == 0) {
        close(ends[0]);
        std::freopen("/dev/null", "w", stderr);
        server::GameServer server;
        server.tell("start veteran");
        std::string url = server.url();
        if (write(ends[1], url.data(), url.size()) > 0) pause();
        std::_Exit(1);
    }
    close(ends[1]);
    char url[64] = {};
    return read(ends[0], url, sizeof url - 1) > 0 ? url : "";
}

// A frame with all its pixels, which the driver may otherwise still be drawing.
void drawFrame(App& app, double seconds) {
    app.step(seconds);
    glFinish();
}

// What all threads of the program have taken from the processors.
double processorSeconds() {
    timespec time{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

bool runs(const char* scene) {
    return runningScene() && runningScene()->name() == scene;
}

// Draws frames until something has happened; gives up when it does not.
template <class Condition>
void waitUntil(App& app, Condition condition) {
    const double end = processorSeconds() + 60;
    while (!condition()) {
        drawFrame(app, frameTime);
        if (processorSeconds() < end) continue;
        std::puts("The town does not open.");
        std::exit(1);
    }
}

void ask(App& app, const char* command, Record fields) {
    bool answered = false;
    SvrManager::getInstance().s_httpRequest(command, {}, std::move(fields),
                                            [&answered](Outcome, const Value&) { answered = true; });
    waitUntil(app, [&answered] { return answered; });
}

// Tells the program that measures this one.
[[noreturn]] void endStart() {
    if (write(STDOUT_FILENO, ".", 1) != 1) std::_Exit(1);
    std::_Exit(0);
}

[[noreturn]] void startEngine() {
    App app(AppOptions{});
    auto scene = std::make_unique<Scene>();
    scene->add<ColorLayer>(Color{40, 40, 90});
    replaceScene(std::move(scene));
    drawFrame(app, 0);
    endStart();
}

// As the client's own program does it, up to the first frame of the login.
std::unique_ptr<App> startGame(const std::string& home, const std::string& url) {
    std::string options[] = {"--home=" + home, "--worldinfo=" + url, "--gateway.development=" + url,
                             "--chat.development=127.0.0.1"};
    std::vector<const char*> arguments{"client"};
    for (const std::string& option : options) arguments.push_back(option.c_str());
    prepareClient(static_cast<int>(arguments.size()), arguments.data());
    auto app = std::make_unique<App>(AppOptions{});
    startClient();
    // Steps of half a second pass over the launcher's fixed waits, so that nothing is done in them.
    while (!runs("LoginScene")) app->step(0.5);
    drawFrame(*app, 0);
    return app;
}

// Times in milliseconds, of each start.
struct Starts {
    std::vector<double> taken;
    std::vector<double> work;

    // Runs this program once more, with arguments that have it end after a start.
    void measure(std::vector<std::string> arguments) {
        std::vector<char*> pointers;
        for (std::string& argument : arguments) pointers.push_back(argument.data());
        pointers.push_back(nullptr);
        int ends[2];
        if (pipe2(ends, O_CLOEXEC) != 0) return;
        pid_t process = 0;
        taken.push_back(1000 * secondsFor([&] {
                            process = forkBound();
                            if (process == 0) {
                                dup2(ends[1], STDOUT_FILENO);
                                execv("/proc/self/exe", pointers.data());
                                std::_Exit(1);
                            }
                            close(ends[1]);
                            char ready;
                            if (read(ends[0], &ready, 1) == 1) return;
                            std::puts("A start failed.");
                            std::exit(1);
                        }));
        close(ends[0]);
        rusage usage{};
        wait4(process, nullptr, 0, &usage);
        auto in = [](const timeval& time) {
            return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_usec) * 1e-3;
        };
        work.push_back(in(usage.ru_utime) + in(usage.ru_stime));
    }
};

void measureStarts(const std::string& url) {
    Starts engine;
    Starts client;
    ScratchFolder home;  // a player has one already
    for (int i = 0; i < 21; ++i) {
        engine.measure({"bench-client", "engine"});
        client.measure({"bench-client", "login", home.path(), url});
    }
    const double bare = median(engine.taken);
    const double whole = median(client.taken);
    std::printf(
        "start: engine %.0f ms, client up to the login %.0f ms: %s; "
        "all threads together work %.0f and %.0f ms\n",
        bare, whole, besideGoal(whole / bare, "times", 1.3).c_str(), median(engine.work),
        median(client.work));
}

void measureTown(const std::string& url) {
    ScratchFolder home;
    std::unique_ptr<App> app = startGame(home.path(), url);
    ask(*app, "register", {{"aname", "bench"}, {"passwd", "1"}});
    ask(*app, "Login", {{"aname", "bench"}, {"passwd", 1}});
    ask(*app, "roleCreate", {{"face", "face"}, {"name", "Alba"}});
    SdkManager::login();
    waitUntil(*app, [] { return runs("MainTownScene"); });
    for (int i = 0; i < 180; ++i) drawFrame(*app, frameTime);

    std::vector<double> frames;
    const double before = processorSeconds();
    for (int i = 0; i < 600; ++i) frames.push_back(1000 * secondsFor([&] { drawFrame(*app, frameTime); }));
    const double work = (processorSeconds() - before) * 1000 / 600;
    const double middle = median(frames);
    std::printf("town at rest: %s, one in twenty more than %.1f ms; all threads together work %.1f ms\n",
                besideGoal(middle, "ms for a frame", 16.7).c_str(), frames[frames.size() * 19 / 20], work);
    std::puts(besideGoal(static_cast<double>(megabytesInMemory()), "MB in the town", 200).c_str());
}

}  // namespace

int main(int count, char** arguments) {
    if (chdir(SIXFOLD_ROOT) != 0) return 1;
    // A window that nobody sees, unless the caller names another kind.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    setLogSink([](std::string_view) {});
    if (count == 2) startEngine();
    if (count == 4) {
        std::unique_ptr<App> app = startGame(arguments[2], arguments[3]);
        endStart();
    }

    const std::string url = startServer();
    measureStarts(url);
    measureTown(url);
}
