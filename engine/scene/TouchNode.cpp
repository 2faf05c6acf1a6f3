/*
 * Tests a scene point in the node's own space; a node scaled to 0 covers nothing.
 */
#include "engine/scene/TouchNode.h"

bool TouchNode::covers(Vec2 worldPoint) const {
    Transform world = toWorld();
    if (world.determinant() == 0) return false;
    return boxContains(world.inverse().apply(worldPoint));
}
