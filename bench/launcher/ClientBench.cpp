// How long the client takes from the start of its process to the login, beside what the engine
// needs for its first empty frame; and what the town costs while nobody touches it. Each
// measurement is a process of its own that draws with the processor alone.

#include <GLES2/gl2.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>
#include <thread>
#include <utility>
#include <vector>

#include "engine/app/App.h"
#include "engine/app/Pilot.h"
#include "engine/data/Log.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/TextEntry.h"
#include "launcher/Client.h"
#include "server/GameServer.h"
#include "src/common/JsonManager.h"

namespace {

double now() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

bool isAt(std::string_view scene) {
    return runningScene() && runningScene()->name() == scene;
}

// How long the launcher waits before it asks its server, and before the game begins.
constexpr double fixedWaits = 0.2 + 1 + 0.01;

// One frame, drawn to its end: without a screen nobody else would wait for it.
void frame(App& app, double seconds) {
    app.step(seconds);
    glFinish();
}

void toLogin(App& app, int count, char** options) {
    startClient(count, options);
    double start = now(), last = start;
    while (!isAt("LoginScene")) {
        double time = now();
        frame(app, time - std::exchange(last, time));
        // At the usual pace for as long as there is only time to pass.
        if (now() - start < fixedWaits - 0.02) std::this_thread::sleep_for(std::chrono::milliseconds(16));
    }
}

struct PatientPilot : Pilot {
    using Pilot::Pilot;
    void frame() override { ::frame(app(), 1.0 / 60); }
};

void toTown(App& app) {
    PatientPilot pilot(app);
    auto press = [&](int button, int next) {
        pilot.tap(pilot.findText(JsonManager::getText(button)));
        pilot.waitUntil([&] { return pilot.findText(JsonManager::getText(next)) != nullptr; });
    };
    press(19657, 19562);
    press(19657, 40384);
    pilot.tap(pilot.find<TextEntry>());
    pilot.type("Keeper");
    pilot.tap(pilot.findName("create"));
    if (!pilot.waitUntil([] { return isAt("MainTownScene"); })) std::exit(1);
    pilot.wait(3);
}

// Counts the frames that the player sees, then ends the program.
class Counter : public Node {
public:
    explicit Counter(App& app) : app_(app) { setStepping(true); }

    int frames = 0;
    double seconds = 0;
    double longest = 0;

private:
    void step(double time) override {
        glFinish();
        if (frames++ == 0) return;
        seconds += time;
        longest = std::max(longest, time);
        if (seconds >= 5) app_.quit();
    }

    App& app_;
};

double megabytes(std::string_view what) {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);) {
        if (line.starts_with(what)) return std::atof(line.c_str() + what.size()) / 1024;
    }
    return 0;
}

void watchTown(App& app) {
    double start = now();
    constexpr int frames = 200;
    for (int i = 0; i < frames; ++i) frame(app, 1.0 / 60);
    double work = (now() - start) / frames;

    Counter* counter = runningScene()->add<Counter>(app);
    app.run();
    std::printf("town at rest: %.1f frames a second, the longest %.1f ms, %.1f ms of work in each\n",
                (counter->frames - 1) / counter->seconds, counter->longest * 1000, work * 1000);
    std::printf("memory: %.0f MB, at most %.0f MB\n", megabytes("VmRSS:"), megabytes("VmHWM:"));
}

// A measurement in its own process: "bench-client START PART OPTIONS...".
int measure(int count, char** words) {
    setLogSink([](std::string_view) {});
    double start = std::atof(words[1]);
    std::string_view part = words[2];
    App app({});
    if (part == "bare") {
        auto scene = std::make_unique<Scene>();
        scene->add<ColorLayer>(Color{20, 24, 72});
        replaceScene(std::move(scene));
        frame(app, 0);
    } else {
        toLogin(app, count - 2, words + 2);
    }
    if (part == "town") {
        toTown(app);
        watchTown(app);
    } else {
        double waited = part == "login" ? fixedWaits : 0;
        timespec t; clock_gettime(CLOCK_THREAD_CPUTIME_ID, &t);
        if (getenv("AL")) std::fprintf(stderr, "%s cpu thread %.1f all %.1f\n", part.data(), t.tv_sec*1e3+t.tv_nsec/1e6, clock()/1000.0);
        std::printf("%.1f\n", (now() - start - waited) * 1000);
    }
    std::fflush(stdout);
    std::_Exit(0);
}

std::string runPart(const std::string& part, const std::string& options) {
    std::string program = std::filesystem::read_symlink("/proc/self/exe").string();
    std::string command = "exec " + program + " " + std::to_string(now()) + " " + part + " " + options;
    std::string said;
    FILE* pipe = ::popen(command.c_str(), "r");
    std::array<char, 1000> line;
    while (pipe && std::fgets(line.data(), line.size(), pipe)) said += line.data();
    if (!pipe || ::pclose(pipe) != 0) {
        std::fprintf(stderr, "\"%s\" has failed\n", part.c_str());
        std::exit(1);
    }
    return said;
}

double median(std::vector<double> all) {
    std::sort(all.begin(), all.end());
    return all[all.size() / 2];
}

}  // namespace

int main(int count, char** words) {
    if (count > 2) return measure(count, words);

    for (const char* variable :
         {"SDL_VIDEODRIVER=offscreen", "SDL_AUDIODRIVER=dummy", "LIBGL_ALWAYS_SOFTWARE=1"})
        ::putenv(const_cast<char*>(variable));
    GameServer server;
    server.tell("start veteran");
    std::string home = std::filesystem::temp_directory_path() / ("sixfold-bench-" + std::to_string(getpid()));
    std::string options =
        "--settings=/dev/null --platform=android --sdk=wzSDK --phone.accounts=keeper --home=" + home +
        " --worldinfo=" + server.url() + " --gateway.wz=" + server.url();

    std::vector<double> bare, login;
    for (int i = 0; i < 11; ++i) {
        bare.push_back(std::atof(runPart("bare", options).c_str()));
        login.push_back(std::atof(runPart("login", options).c_str()));
    }
    std::printf("first empty frame: %.0f ms\n", median(bare));
    std::printf("login: %.0f ms, %.2f times as long\n", median(login), median(login) / median(bare));
    std::fputs(runPart("town", options).c_str(), stdout);
    std::filesystem::remove_all(home);
    return 0;
}
