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
#include "engine/text/GlyphAtlas.h"

namespace {
App* currentApp = nullptr;
}

struct App::State {
    explicit State(const AppOptions& options) : window(options), headless(options.headless) {}

    Window window;
    Renderer renderer;
    bool headless;
    bool quitting = false;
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
    mainStage.clear();
    dropAllPictures();
    glyphAtlas().clear();
    currentApp = nullptr;
}

App* App::current() {
    return currentApp;
}

void App::run() {
    using Clock = std::chrono::steady_clock;
    constexpr auto shortest =
        std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(1.0 / 60));
    auto last = Clock::now();
    auto due = last;
    while (!state_->quitting) {
        if (!state_->window.readInput()) quit();
        auto now = Clock::now();
        step(std::chrono::duration<double>(now - last).count());
        last = now;
        // A late frame is not made up for by short ones.
        due = std::max(due + shortest, Clock::now());
        std::this_thread::sleep_until(due);
    }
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
        posted.swap(state_->posted);
    }
    for (const auto& call : posted) guarded("a call-back", call);
    netPoll();

    mainStage.changeScene();
    mainStage.dispatchTouches();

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
}

Image App::screenshot() {
    state_->draw();
    return state_->renderer.read();
}

int App::drawCalls() const {
    return state_->renderer.drawCalls();
}
