#pragma once

#include <utility>

#include "engine/scene/Node.h"
#include "src/common/Array.h"
#include "src/data/activity/ActivityChest.h"

// The chests of the wheel or of bingo, side by side around the row's place. Each is a node of the
// activity's own class, made from its chest.
template <class Box>
void showChestRow(Node* row, const Array<ActivityChest>& chests) {
    constexpr float pitch = 100;
    row->removeAllChildren();
    float x = -pitch * static_cast<float>(chests.length() - 1) / 2;
    for (const ActivityChest& chest : chests)
        row->add<Box>(chest)->setPosition(std::exchange(x, x + pitch), 0);
}
