#pragma once

#include <optional>
#include <string_view>

#include "engine/scene/Node.h"

namespace earlier {

// What the services ask of the scene switcher.
class SceneSwitcher {
public:
    static constexpr std::string_view loginScene = "LoginScene";
    static constexpr std::string_view cityScene = "CityScene";
    static constexpr std::string_view battleScene = "BattleScene";

    virtual ~SceneSwitcher() = default;

    virtual void changeScene(std::string_view name) = 0;
    // Empty while no scene runs.
    virtual std::string_view runningSceneName() const = 0;
    // An id of ViewInfo; none until somebody has set one.
    virtual std::optional<int> getCurrentViewID() const = 0;
    // Where overlays lie, each named after its class; null while there is no such layer.
    virtual Node* getTipsLayer() const = 0;
};

inline SceneSwitcher* g_sceneManager = nullptr;

}  // namespace earlier
