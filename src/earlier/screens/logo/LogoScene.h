#pragma once

#include <string>
#include <vector>

#include "engine/scene/Scene.h"
#include "src/earlier/services/Context.h"

namespace earlier {

// The scene that the older game started with. It holds a LogoView and nothing else.
class LogoScene : public Scene {
public:
    explicit LogoScene(Value data = {}) : Scene("LogoScene"), data_(std::move(data)) {}

    Node* addLayer(int order = 1) { return addAt<Node>(order); }
    // Listens on g_gameContext until the scene leaves.
    void addEvt(std::string_view name, Context::Listener listener);
    // It hands nothing on to the next scene.
    Value getSceneData() const { return {}; }

protected:
    // Runs before the view is made.
    virtual void cmdEnter() {}

private:
    void onEnter() override;
    void onExit() override;

    Value data_;
    std::vector<std::string> subscriptions_;
};

}  // namespace earlier
