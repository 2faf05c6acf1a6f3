#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"

class UIButton;

// The two arrows that turn pages, left and right of a place. The call gets -1 or 1. Both arrows
// stay until a screen hides the one that leads nowhere.
//
//     arrows_ = addPageArrows(this, {320, 600}, 270, [this](int way) { turn(way); });
//     arrows_->show(page > 1, page < last);
class PageArrows : public Node {
public:
    // How far each stands from the middle.
    PageArrows(float reach, Handler<int> turn, float scale = 0.6f);

    void show(bool previous, bool next);

private:
    UIButton* previous_;
    UIButton* next_;
};

PageArrows* addPageArrows(Node* parent, Vec2 middle, float reach, Handler<int> turn, float scale = 0.6f);
