#include "engine/scene/TouchNode.h"

bool TouchNode::covers(Vec2 worldPoint) const {
    Transform world = toWorld();
    if (world.determinant() == 0) return false;
    Vec2 own = world.inverse().apply(worldPoint);
    return Rect{0, 0, size().width, size().height}.contains(own);
}
