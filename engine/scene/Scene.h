#pragma once

#include <memory>
#include <string>

#include "engine/scene/Node.h"

// The size of every scene in design points. The window shows it whole, whatever its own
// size is.
constexpr Size designSize{640, 1136};

// The root of what the player sees. One scene runs at a time.
//
//     replaceScene(std::make_unique<LoginScene>());
class Scene : public Node {
public:
    explicit Scene(std::string name = "<unknown-scene>") {
        setName(std::move(name));
        setSize(designSize);
    }
};

// The scene on show; null before the first one.
Scene* runningScene();
// Shows another scene from the start of the next frame on. The old one leaves completely
// before the new one enters. Of several asked for in one frame, the last one wins.
void replaceScene(std::unique_ptr<Scene> next);
