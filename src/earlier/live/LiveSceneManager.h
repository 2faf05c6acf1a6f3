#pragma once

#include "src/display/SceneManager.h"
#include "src/earlier/platform/SceneManager.h"

namespace earlier {

// The older scene switcher on top of the live client's.
class LiveSceneManager : public SceneManager {
public:
    void changeScene(std::string_view name, const Value& data = {}) override {
        ::g_sceneManager.changeScene(name, data);
    }
    Node* getTipsLayer() const override { return ::g_sceneManager.getTipsLayer(); }
};

}  // namespace earlier
