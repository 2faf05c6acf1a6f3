#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

namespace earlier {

class LayoutClass;

// How showCCSView opens a screen.
struct ShowOptions {
    bool show = true;       // whether the screen's show() is called
    bool argument = false;  // what it is called with
    bool force = false;     // also right after another one of its class
};

// A view of the town, and how the bars are to be shown with it; empty leaves that to the town.
struct ViewTarget {
    std::string folder;
    std::string view;
    std::string header;
    std::string headerStyle;
    std::string footerStyle;
};

// What the layer asks of the scene switcher.
class SceneSwitcher {
public:
    static constexpr std::string_view loginScene = "LoginScene";
    static constexpr std::string_view cityScene = "CityScene";
    static constexpr std::string_view battleScene = "BattleScene";
    static constexpr int mainView = 100;

    virtual ~SceneSwitcher() = default;

    virtual void changeScene(std::string_view name, const Value& data = {}) = 0;
    // Empty while no scene runs.
    virtual std::string_view runningSceneName() const = 0;
    // An id of ViewInfo; none until somebody has set one.
    virtual std::optional<int> getCurrentViewID() const = 0;
    // Where overlays lie, each named after its class; null while there is no such layer.
    virtual Node* getTipsLayer() const = 0;

    // Makes a screen of a layout class and adds it to the parent at order 1. Null without a parent,
    // and within 0.2 seconds of the last one of its class.
    template <class Screen>
    Screen* showCCSView(Node* parent, ShowOptions options = {}) {
        const auto make = []() -> std::unique_ptr<LayoutClass> { return Screen::template create<Screen>(); };
        return static_cast<Screen*>(showScreen(Screen::className, make, parent, options));
    }
    // Keeps all touches away for a moment, against a second tap. False while it still does so.
    virtual bool showTouchSwallowLayer(double seconds = 0.2) = 0;

    // Has the town show another view.
    virtual void NewChangeView(const ViewTarget& target, const Value& data = {}) = 0;
    // The same by the view's id; a system that is not open yet shows a tip instead.
    virtual void changeViewBySysID(int system, const Value& data = {}) = 0;

    // Remembers where the player was: `folder`, `view`, and all other fields gathered in `data`.
    // Without a record it is forgotten.
    virtual void recordLastLayerInfo(const Value& record = {}) = 0;
    virtual Value getLastLayerInfo(bool forget = false) = 0;

    // Where the main view is to be scrolled when it shows next.
    std::optional<float> cityPosY;

protected:
    using ScreenMaker = std::unique_ptr<LayoutClass> (*)();
    virtual LayoutClass* showScreen(std::string_view name, ScreenMaker make, Node* parent,
                                    ShowOptions options) = 0;
};

inline SceneSwitcher* g_sceneManager = nullptr;

}  // namespace earlier
