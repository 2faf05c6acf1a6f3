#pragma once

#include <functional>
#include <memory>

#include "engine/scene/Scene.h"

struct AppOptions;

// The window with its graphics context, and what the player does in it.
class Window {
public:
    // Throws std::runtime_error when there is no way to draw.
    explicit Window(const AppOptions& options);
    ~Window();

    // Brings touches to the stage and typed text to the keyboard's target. False when the
    // player has closed the window.
    bool readInput(const std::function<void()>& backKey);

    int pixelWidth() const;
    int pixelHeight() const;
    void show();

private:
    struct Sdl;

    // Where the scene's points lie in the window, which counts from its upper left corner.
    struct Fit {
        float scale;
        Vec2 middle;

        Vec2 toScene(Vec2 window) const;
        Vec2 toWindow(Vec2 scene) const;
    };
    Fit fit() const;
    void followKeyboard();

    std::unique_ptr<Sdl> sdl_;
};
