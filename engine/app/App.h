#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/render/Texture.h"

struct AppOptions {
    std::string title = "Sixfold";
    // The size of the window, or of the picture drawn without one.
    int width = 640;
    int height = 1136;
    // Draws without a screen, a window or a clock: whoever made the app steps it.
    bool headless = false;
};

// The running program: its window, its graphics and the loop of frames. There is one.
//
//     App app({.title = "Sixfold"});
//     replaceScene(std::make_unique<LoginScene>());
//     app.run();
class App {
public:
    // Throws std::runtime_error when there is no way to draw.
    explicit App(const AppOptions& options);
    ~App();
    App(const App&) = delete;
    App& operator=(const App&) = delete;

    // The app of this program; null before it starts.
    static App* current();

    // Steps frames, at most 60 a second, until quit() or until the window is closed.
    void run();
    void quit();
    // One round of that: the player's input, a frame as long as the time since the last one,
    // and a rest until the next one is due. After a phone call the game goes on where it was:
    // no frame is longer than a second. False at the end.
    bool playFrame();

    // The phone's back key, or Escape on a desk when no text entry is open.
    std::function<void()> onBackKey;

    // One frame of that many seconds: call-backs that arrived, a pending scene change,
    // touches, timers and actions, drawing, and the end of what was removed.
    void step(double seconds);

    // Has the next frame call this. The one operation that any thread may use.
    void post(std::function<void()> call);

    // Draws the last frame to its last pixel, also without a screen. For measuring it: the memory
    // for a screenshot can cost more than the frame.
    void drawInFull();
    // What the last frame looks like.
    Image screenshot();
    // Calls to the graphics driver in the last frame.
    int drawCalls() const;

private:
    struct State;
    std::unique_ptr<State> state_;
};
