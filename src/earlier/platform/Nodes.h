#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Sprite.h"

// The plain nodes of the older screens, and the measures that those are laid out by. Pictures are
// named as PictureName reads them.
namespace earlier {

constexpr Size screenSize = designSize;
constexpr Vec2 screenCentre{designSize.width / 2, designSize.height / 2};
constexpr Color black{0, 0, 0};

// A label's text and look. Without dimensions it takes the size of its text; with a width alone it
// wraps, and its height follows.
struct LabelOptions {
    std::string text;
    float size = 24;
    Color color;
    Align align = Align::Center;
    VerticalAlign valign = VerticalAlign::Top;
    Size dimensions;
    float outline = 0;  // the width of a black rim
    Vec2 anchor{0.5f, 0.5f};
};

// A label in the game's font.
std::unique_ptr<Label> newTTFLabel(const LabelOptions& options);
std::unique_ptr<Sprite> newSprite(std::string_view picture);
std::unique_ptr<NineSlice> newScale9Sprite(std::string_view picture, Size size);
// A nine-slice when there is a size, else a sprite.
std::unique_ptr<Node> createSprite(std::string_view picture, std::optional<Size> size);

// Adds a node at a place and gives it back; a null pointer adds nothing.
template <class T>
T* place(Node* parent, std::unique_ptr<T> node, Vec2 position, int order = 0) {
    if (node) node->setPosition(position);
    return parent->addChild(std::move(node), order);
}
inline Label* addLabel(Node* parent, const LabelOptions& options, Vec2 position, int order = 0) {
    return place(parent, newTTFLabel(options), position, order);
}
inline Sprite* addImage(Node* parent, std::string_view picture, Vec2 position = {}, int order = 0) {
    return place(parent, newSprite(picture), position, order);
}
// A node as large as the screen, filled with a colour that may be transparent.
Node* addColorLayer(Node* parent, Color color, int order = 0);

// The middle of the node's box, in its own space.
inline Vec2 centreOf(const Node& node) {
    return {node.size().width / 2, node.size().height / 2};
}
inline void setX(Node* node, float x) {
    node->setPosition(x, node->position().y);
}
inline void setY(Node* node, float y) {
    node->setPosition(node->position().x, y);
}
inline void shift(Node* node, Vec2 way) {
    node->setPosition(node->position() + way);
}
// Removes a node that may be gone already.
inline void discard(Node* node) {
    if (node) node->remove();
}

// The box in the scene around a node and all that is visible below it.
Rect cascadeBoundingBox(const Node& node);

// The first child of that name, and the first node of that name at any depth; null when there is
// none. A node's own children come before those further down.
Node* childNamed(const Node* parent, std::string_view name);
Node* descendantNamed(const Node* root, std::string_view name);

}  // namespace earlier
