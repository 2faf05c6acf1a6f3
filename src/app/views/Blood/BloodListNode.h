#pragma once

#include "engine/scene/Node.h"

// One of a team position's seal slots: locked until the hero there is high enough, empty, or with
// its seal. It places itself, by its row of the table "bloodPosition".
class BloodListNode : public Node {
public:
    BloodListNode(int position, int slot) : position_(position), slot_(slot) {}

    void redraw();

private:
    int position_;
    int slot_;
};
