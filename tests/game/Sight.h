#pragma once

#include <vector>

#include "engine/scene/Node.h"

// A node that the player has before him. Places are those of the scene.
struct Seen {
    Node* node;
    Rect box;
    // What the lists and clips around the node let through; without any, more than the screen.
    Rect window;
    int opacity;
};

// The visible nodes of the top view or pop-up and of all that lies above it, back to front. What
// lies under a dark layer is left out.
std::vector<Seen> seenNodes();

// Where a box in a node's own space lies in the scene; of a turned one, the box around it.
Rect boxInScene(const Node& node, Rect own);
// What two boxes have in common. A width or height of 0 or less means nothing.
Rect common(Rect a, Rect b);

// The node itself or the nearest one above it that is of the class; null when there is none.
template <class T>
const T* around(const Node* node) {
    while (node && !dynamic_cast<const T*>(node)) node = node->parent();
    return static_cast<const T*>(node);
}

constexpr Rect wholeScreen{0, 0, 640, 1136};
