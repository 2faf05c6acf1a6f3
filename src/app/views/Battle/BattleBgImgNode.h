#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/scene/Node.h"

// The layers of one of the ten maps. They glide past each other to stored places, which looks
// as if a camera swung with an attack or drew back from the field. An unknown map stays empty.
class BattleBgImgNode : public Node {
public:
    enum Mode { Rest, Left, Right, ZoomOut };
    struct Layer;

    explicit BattleBgImgNode(const std::string& mapid);

    // Dropped while a move of its kind runs; the way back to rest is a kind of its own.
    void moveBg(Mode mode);

private:
    std::vector<std::pair<const Layer*, Node*>> layers_;
    bool isBack_ = false;
    bool isMove_ = false;
};
