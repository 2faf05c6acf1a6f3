/*
 * Drives the program frame by frame. run() repeats playFrame(), which sleeps until a frame is due,
 * reads the input and gives step() the time that has passed; a headless owner calls step() itself.
 * A step first takes in what came from outside, then moves the scene on, draws it, and cleans up
 * last. Other threads reach it only through the list of posted calls, which has a mutex.
 */
#include "engine/app/App.h"

#include <algorithm>
#include <chrono>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

#include "engine/app/Window.h"
#include "engine/data/Guard.h"
#include "engine/data/Scheduler.h"
#include "engine/net/Net.h"
#include "engine/render/Pictures.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/text/GlyphAtlas.h"

namespace {

using Clock = std::chrono::steady_clock;

App* currentApp = nullptr;

}  // namespace

struct App::State {
    explicit State(const AppOptions& options) : window(options), headless(options.headless) {}

    Window window;
    Renderer renderer;
    bool headless;
    bool quitting = false;
    Clock::time_point last = Clock::now();
    // Equal to the start, so the first frame does not wait.
    Clock::time_point due = last;
    std::mutex mutex;
    std::vector<std::function<void()>> posted;  // guarded by the mutex

    void draw() {
        renderer.begin(window.pixelWidth(), window.pixelHeight(), designSize);
        mainStage.draw(renderer);
        renderer.end();
    }
};

App::App(const AppOptions& options) : state_(std::make_unique<State>(options)) {
    currentApp = this;
}

App::~App() {
    // The nodes go first, then the caches they draw from. The window and renderer in state_ still
    // exist here, because members are destroyed after this body.
    mainStage.clear();
    dropAllSkeletons();
    dropAllPictures();
    glyphAtlas().clear();
    currentApp = nullptr;
}

App* App::current() {
    return currentApp;
}

void App::run() {
    while (playFrame()) {
    }
}

bool App::playFrame() {
    constexpr auto shortest =
        std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(1.0 / 60));
    State& state = *state_;
    std::this_thread::sleep_until(state.due);
    // If a frame starts 50 ms late, the next is due at once, but the three that were missed are
    // dropped.
    const auto now = Clock::now();
    // A late frame is not made up for by short ones.
    state.due = std::max(state.due + shortest, now);
    constexpr double longest = 1;
    const double passed = std::min(longest, std::chrono::duration<double>(now - state.last).count());
    state.last = now;
    if (!state.window.readInput(onBackKey)) quit();
    if (!state.quitting) step(passed);
    return !state.quitting;
}

void App::quit() {
    state_->quitting = true;
}

void App::post(std::function<void()> call) {
    std::lock_guard lock(state_->mutex);
    state_->posted.push_back(std::move(call));
}

void App::step(double seconds) {
    std::vector<std::function<void()>> posted;
    {
        std::lock_guard lock(state_->mutex);
        // Takes the list out under the lock and makes the calls after it is released. A call may
        // therefore post another without blocking itself; that one runs in the next frame.
        posted.swap(state_->posted);
    }
    for (const auto& call : posted) guarded("a call-back", call);
    netPoll();

    mainStage.changeScene();
    mainStage.dispatchTouches(seconds);

    // Only timers, actions and nodes follow the time scale; touches above get the real seconds. At
    // a scale of 2, a frame of 1/60 s moves the nodes by 1/30 s.
    double scaled = seconds * timeScale();
    frameScheduler.step(scaled);
    mainStage.stepNodes(scaled);

    if (state_->headless) {
        // Nobody looks until a screenshot is asked for.
        state_->renderer.beginUnseen(designSize);
        mainStage.draw(state_->renderer);
        state_->renderer.end();
    } else {
        state_->draw();
        state_->window.show();
    }
    mainStage.freeRemoved();
    // In this order, since figures hold pictures.
    trimSkeletons();
    trimPictures();
}

void App::drawInFull() {
    state_->draw();
    state_->renderer.finish();
}

Image App::screenshot() {
    // Draws again, because a headless step has only drawn unseen.
    state_->draw();
    return state_->renderer.read();
}

int App::drawCalls() const {
    return state_->renderer.drawCalls();
}
