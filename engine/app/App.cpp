#include "engine/app/App.h"

#include <SDL.h>

#include <chrono>
#include <mutex>
#include <stdexcept>
#include <thread>
#include <utility>
#include <vector>

#include "engine/data/Guard.h"
#include "engine/data/Scheduler.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Stage.h"

namespace {

App* currentApp = nullptr;

[[noreturn]] void fail(const char* what) {
    throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}

struct Window {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;

    explicit Window(const AppOptions& options) {
        if (options.headless) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("no video");
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
        SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
        window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                  options.width, options.height,
                                  SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        if (!window) fail("no window");
        context = SDL_GL_CreateContext(window);
        if (!context) fail("no OpenGL ES 2");
        SDL_GL_SetSwapInterval(options.headless ? 0 : 1);
    }
    ~Window() {
        if (context) SDL_GL_DeleteContext(context);
        if (window) SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;
};

}  // namespace

struct App::State {
    explicit State(const AppOptions& options) : window(options) {}

    Window window;
    Renderer renderer;
    bool quitting = false;
    std::mutex mutex;
    std::vector<std::function<void()>> posted;  // guarded by the mutex
};

App::App(const AppOptions& options) : state_(std::make_unique<State>(options)) {
    currentApp = this;
}

App::~App() {
    mainStage.clear();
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
    auto next = last;
    while (!state_->quitting) {
        SDL_Event event;
        while (SDL_PollEvent(&event)) {
            if (event.type == SDL_QUIT) quit();
        }
        auto now = Clock::now();
        step(std::chrono::duration<double>(now - last).count());
        last = now;
        next = std::max(next + shortest, Clock::now() - shortest);
        std::this_thread::sleep_until(next);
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

    mainStage.changeScene();

    double scaled = seconds * timeScale();
    frameScheduler.step(scaled);
    mainStage.stepNodes(scaled);

    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(state_->window.window, &width, &height);
    state_->renderer.begin(width, height, designSize);
    mainStage.draw(state_->renderer);
    state_->renderer.end();
    SDL_GL_SwapWindow(state_->window.window);

    mainStage.freeRemoved();
}

Image App::screenshot() {
    return state_->renderer.read();
}

int App::drawCalls() const {
    return state_->renderer.drawCalls();
}
