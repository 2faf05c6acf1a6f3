/*
 * Makes the labels, pictures and colour layers of the screens, and measures and searches node
 * trees. The makers return nodes without a parent, except `addColorLayer`, which attaches its
 * layer at once. The measuring walks down the tree with the transform to the scene built up on the
 * way, while the search by name goes level by level.
 */
#include "src/earlier/platform/Nodes.h"

#include "engine/scene/ClipNode.h"
#include "engine/scene/ColorLayer.h"
#include "src/earlier/platform/GlobalOrder.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/start/LauncherConfig.h"

namespace earlier {

namespace {

// Nodes without an area add no corners themselves, but their children are still visited. The
// visibility of the starting node isn't asked, only that of those below it.
void collectCorners(const Node& node, const Transform& toWorld, std::vector<Vec2>& corners) {
    const auto [width, height] = node.size();
    if (width > 0 && height > 0) {
        for (Vec2 corner : {Vec2{0, 0}, Vec2{width, 0}, Vec2{0, height}, Vec2{width, height}})
            corners.push_back(toWorld.apply(corner));
        // Children of a clip node show only inside its box, so its own corners are enough.
        if (dynamic_cast<const ClipNode*>(&node)) return;
    }
    for (const auto& child : node.children()) {
        if (child->visible()) collectCorners(*child, toWorld * child->toParent(), corners);
    }
}

}  // namespace

std::unique_ptr<Label> newTTFLabel(const LabelOptions& options) {
    auto label = std::make_unique<Ordered<Label>>(options.text, options.size, gameFont);
    label->setColor(options.color);
    label->setAlign(options.align, options.valign);
    label->setBox(options.dimensions.width, options.dimensions.height);
    label->setAnchor(options.anchor.x, options.anchor.y);
    // An outline of 0 or less leaves the label without a rim.
    if (options.outline > 0) label->setOutline(black, options.outline);
    return label;
}

std::unique_ptr<Sprite> newSprite(std::string_view picture) {
    auto sprite = std::make_unique<Ordered<Sprite>>();
    if (!picture.empty()) setPicture(*sprite, picture);
    return sprite;
}

std::unique_ptr<NineSlice> newScale9Sprite(std::string_view picture, Size size) {
    const PictureName source(picture);
    return std::make_unique<Ordered<NineSlice>>(source.name, size, source.inSheet);
}

std::unique_ptr<Node> createSprite(std::string_view picture, std::optional<Size> size) {
    if (size) return newScale9Sprite(picture, *size);
    return newSprite(picture);
}

Node* addColorLayer(Node* parent, Color color, int order) {
    Node* layer = parent->addAt<ColorLayer>(order, color);
    layer->setAnchor(0, 0);
    return layer;
}

// Works from all four corners of each box, since a turned node reaches further than its size: a
// square of 10 turned by 45 degrees needs about 14 each way. Without any corners the result is an
// empty box.
Rect cascadeBoundingBox(const Node& node) {
    std::vector<Vec2> corners;
    collectCorners(node, node.toWorld(), corners);
    if (corners.empty()) return {};
    const auto [left, right] = std::ranges::minmax(corners, {}, &Vec2::x);
    const auto [bottom, top] = std::ranges::minmax(corners, {}, &Vec2::y);
    return {left.x, bottom.y, right.x - left.x, top.y - bottom.y};
}

Node* childNamed(const Node* parent, std::string_view name) {
    if (!parent) return nullptr;
    for (const auto& child : parent->children()) {
        if (child->name() == name) return child.get();
    }
    return nullptr;
}

// Searches breadth first, so a match near the root wins over a deeper one in an earlier branch.
// The root's own name is never compared. A node leaves the queue only after its children have
// joined it.
Node* descendantNamed(const Node* root, std::string_view name) {
    std::deque<const Node*> waiting;
    if (root) waiting.push_back(root);
    for (; !waiting.empty(); waiting.pop_front()) {
        if (Node* found = childNamed(waiting.front(), name)) return found;
        for (const auto& child : waiting.front()->children()) waiting.push_back(child.get());
    }
    return nullptr;
}

}  // namespace earlier
