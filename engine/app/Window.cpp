/*
 * Opens a window with an OpenGL ES 2 context through SDL and hands what the player does in it to
 * the scene. Each call of readInput() first brings SDL's text input in line with the keyboard's
 * target, then empties the event queue: mouse and fingers go to the stage's touches, other events
 * to the target or, without one, to the back key. Places pass through Fit, which works in window
 * units as SDL's mouse events do; pixelWidth() and pixelHeight() measure in pixels, which can be
 * finer.
 */
#include "engine/app/Window.h"

#include <SDL.h>

#include <algorithm>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>

#include "engine/app/App.h"
#include "engine/data/Guard.h"
#include "engine/scene/Keyboard.h"
#include "engine/scene/Stage.h"

namespace {

[[noreturn]] void fail(const char* what) {
    throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}

// Several codes may stand for one key: a phone's back button works as Escape while text is typed.
constexpr std::pair<SDL_Keycode, EditKey> editKeys[] = {
    {SDLK_BACKSPACE, EditKey::Backspace}, {SDLK_DELETE, EditKey::Delete},  {SDLK_LEFT, EditKey::Left},
    {SDLK_RIGHT, EditKey::Right},         {SDLK_HOME, EditKey::Home},      {SDLK_END, EditKey::End},
    {SDLK_RETURN, EditKey::Enter},        {SDLK_KP_ENTER, EditKey::Enter}, {SDLK_ESCAPE, EditKey::Escape},
    {SDLK_AC_BACK, EditKey::Escape},
};

// Key repeats pass too, so that a held Backspace goes on deleting. The text belongs to the event;
// readInput() frees the long kind afterwards.
void typeInto(TextTarget& target, const SDL_Event& event) {
    if (event.type == SDL_TEXTINPUT) target.onTyped(event.text.text);
    if (event.type == SDL_TEXTEDITING) target.onComposing(event.edit.text);
    if (event.type == SDL_TEXTEDITING_EXT) target.onComposing(event.editExt.text);
    if (event.type != SDL_KEYDOWN) return;
    for (const auto& [code, key] : editKeys) {
        if (code == event.key.keysym.sym) target.onEditKey(key);
    }
}

bool isBackKey(const SDL_Event& event) {
    return event.type == SDL_KEYDOWN && !event.key.repeat &&
           (event.key.keysym.sym == SDLK_AC_BACK || event.key.keysym.sym == SDLK_ESCAPE);
}

// May be asked only once the video subsystem runs: before that SDL gives a null name, of which no
// string_view can be made.
bool drawsUnseen() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return driver == "offscreen" || driver == "dummy";
}

// An upright scene is higher than most screens on a desk, and its foot bar would lie below the edge.
SDL_Point sizeOnScreen(const AppOptions& options) {
    constexpr int titleBar = 60;
    SDL_Rect screen;
    if (drawsUnseen() || SDL_GetDisplayUsableBounds(0, &screen) != 0) return {options.width, options.height};
    // Options of 720 by 1280 on a screen with 1040 usable rows give a height of 980 and a width of
    // 720 * 980 / 1280 = 551, so the shape is kept.
    const int height = std::min(options.height, screen.h - titleBar);
    return {options.width * height / options.height, height};
}

}  // namespace

struct Window::Sdl {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;

    // The context goes first, as it draws into the window. If the constructor of Window throws
    // halfway, this still runs and frees what was made until then.
    ~Sdl() {
        if (context) SDL_GL_DeleteContext(context);
        if (window) SDL_DestroyWindow(window);
    }
};

Window::Window(const AppOptions& options) : sdl_(std::make_unique<Sdl>()) {
    // SDL reads the driver's name while it starts the video, so the hint has to come first.
    if (options.headless) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    // Else an input method's text is cut after some ten Chinese characters.
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("no video");
    // Without a screen SDL falls back to drawing unseen, and the player would wait for ever.
    if (drawsUnseen() && !SDL_GetHint(SDL_HINT_VIDEODRIVER))
        throw std::runtime_error("no screen to open a window on");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // The renderer makes a surface with a stencil buffer when it needs one.
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    // The graphics driver stays loaded until the process ends: some leave memory behind when
    // they are unloaded, and another window opens faster.
    static const bool loaded = SDL_GL_LoadLibrary(nullptr) == 0;
    if (!loaded) fail("no graphics driver");
    const SDL_Point size = sizeOnScreen(options);
    sdl_->window =
        SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x,
                         size.y, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!sdl_->window) fail("no window");
    sdl_->context = SDL_GL_CreateContext(sdl_->window);
    if (!sdl_->context) fail("no OpenGL ES 2");
    SDL_GL_SetSwapInterval(1);
    // On a desktop SDL starts with text input on; followKeyboard() turns it on again when there is
    // a target.
    SDL_StopTextInput();
}

Window::~Window() = default;

// The scene's y counts upward and the window's downward, hence the swapped difference. In a window
// of 1000 by 500 a scene of 500 by 500 has scale 1 and middle (500, 250), so the window's point
// (250, 500) is the scene's (0, 0).
Vec2 Window::Fit::toScene(Vec2 window) const {
    return {(window.x - middle.x) / scale + designSize.width / 2,
            (middle.y - window.y) / scale + designSize.height / 2};
}

Vec2 Window::Fit::toWindow(Vec2 scene) const {
    return {middle.x + (scene.x - designSize.width / 2) * scale,
            middle.y - (scene.y - designSize.height / 2) * scale};
}

Window::Fit Window::fit() const {
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(sdl_->window, &width, &height);
    auto w = static_cast<float>(width);
    auto h = static_cast<float>(height);
    // The smaller ratio lets the whole scene fit, with room left at two sides where the shapes
    // differ.
    return {std::min(w / designSize.width, h / designSize.height), {w / 2, h / 2}};
}

bool Window::readInput(const std::function<void()>& backKey) {
    followKeyboard();
    const Fit fit = this->fit();
    TouchDispatcher& touches = mainStage.touches;
    // SDL tells a finger's place as a share from 0 to 1, and middle * 2 is the window's size: 0.25
    // in a window 800 wide is 200.
    auto fingerPlace = [&](const SDL_TouchFingerEvent& touch) {
        return fit.toScene({touch.x * fit.middle.x * 2, touch.y * fit.middle.y * 2});
    };
    auto mousePlace = [&](int x, int y) {
        return fit.toScene({static_cast<float>(x), static_cast<float>(y)});
    };
    // The mouse is finger 0, the others count from 1.
    auto number = [](const SDL_TouchFingerEvent& touch) { return static_cast<int>(touch.fingerId) + 1; };

    bool open = true;
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_QUIT:
                open = false;
                break;
            case SDL_MOUSEBUTTONDOWN:
                // SDL also makes mouse events out of touches; taken here, one touch would count
                // twice, as finger 0 and under its own number.
                if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) break;
                touches.down(0, mousePlace(event.button.x, event.button.y));
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) break;
                touches.up(0, mousePlace(event.button.x, event.button.y));
                break;
            case SDL_MOUSEMOTION:
                if (event.motion.which == SDL_TOUCH_MOUSEID) break;
                touches.move(0, mousePlace(event.motion.x, event.motion.y));
                break;
            case SDL_FINGERDOWN:
                touches.down(number(event.tfinger), fingerPlace(event.tfinger));
                break;
            case SDL_FINGERMOTION:
                touches.move(number(event.tfinger), fingerPlace(event.tfinger));
                break;
            case SDL_FINGERUP:
                touches.up(number(event.tfinger), fingerPlace(event.tfinger));
                break;
            case SDL_APP_WILLENTERBACKGROUND:
                touches.loseAll();
                break;
            default:
                // Asked anew for each event, since the one before may have changed the target.
                if (TextTarget* target = keyboard.target()) {
                    guarded("typing", [&] { typeInto(*target, event); });
                } else if (backKey && isBackKey(event)) {
                    guarded("the back key", backKey);
                }
        }
        // SDL leaves the long text to the receiver, so it is freed here even if there was no
        // target.
        if (event.type == SDL_TEXTEDITING_EXT) SDL_free(event.editExt.text);
    }
    return open;
}

void Window::followKeyboard() {
    bool wanted = keyboard.target() != nullptr;
    if (wanted == (SDL_IsTextInputActive() == SDL_TRUE)) return;
    if (!wanted) {
        SDL_StopTextInput();
        return;
    }
    Rect place = keyboard.place();
    // The scene's y counts upward, so the upper left corner is at y + height. At scale 0.5 a field
    // of 200 by 50 gives an area of 100 by 25.
    Vec2 corner = fit().toWindow({place.x, place.y + place.height});
    Vec2 opposite = fit().toWindow({place.x + place.width, place.y});
    SDL_Rect area = {static_cast<int>(corner.x), static_cast<int>(corner.y),
                     static_cast<int>(opposite.x - corner.x), static_cast<int>(opposite.y - corner.y)};
    SDL_SetTextInputRect(&area);
    SDL_StartTextInput();
}

int Window::pixelWidth() const {
    int width = 0;
    SDL_GL_GetDrawableSize(sdl_->window, &width, nullptr);
    return width;
}

int Window::pixelHeight() const {
    int height = 0;
    SDL_GL_GetDrawableSize(sdl_->window, nullptr, &height);
    return height;
}

void Window::show() {
    SDL_GL_SwapWindow(sdl_->window);
}
