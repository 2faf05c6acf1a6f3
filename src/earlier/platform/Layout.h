#pragma once

#include <memory>
#include <string_view>
#include <type_traits>

#include "src/earlier/platform/Nodes.h"

// Layout files, "ccs/NAME.json": a tree of nodes with names. Every field may be left out.
//
//     {"size": [640, 200], "children": [
//       {"name": "imgBg", "slice": "ui/public/public_033.png", "size": [620, 180], "at": [320, 100]},
//       {"name": "lblName", "text": "Name", "fontSize": 22, "color": "#ffd45e", "at": [40, 150], "anchor":
//       [0, 0.5]}]}
//
// One field says what a node is; without any it is a plain node:
//   "image": PICTURE    a Sprite, stretched if it has a size
//   "slice": PICTURE    a NineSlice
//   "text": TEXT        a Label, with "fontSize", "outline", "align" (left, right) and a box as "size"
//   "button": PICTURE   a PushButton, with "pressed" and "caption"
//   "list": DIRECTION   a ListView, "vertical" or "horizontal"
//   "layout": FILE      the root of another layout
// All take "name", "at", "size", "anchor", "scale", "order", "color", "visible" and "children".
// Pictures, labels and buttons are anchored in their middle, the others at their lower left corner.
namespace earlier {

// The root, as large as the layout. A file that is missing or broken gives an empty node and a line
// in the log.
std::unique_ptr<Node> loadLayout(std::string_view file);

// The name of one of several like parts: "star3".
inline std::string numbered(std::string_view stem, int number) {
    return std::string(stem) + std::to_string(number);
}

// Logs that a layout lacks a node, and gives a hidden place for what stands in for it.
Node* placeForMissing(Node* root, std::string_view name);

// The node of that name and kind at any depth. Never null: for one that the layout lacks, there is
// a line in the log and a stand-in that is never seen.
template <class T = Node>
T* layoutPart(Node* root, std::string_view name) {
    if (T* found = dynamic_cast<T*>(descendantNamed(root, name))) return found;
    if constexpr (std::is_same_v<T, NineSlice>) {
        return placeForMissing(root, name)->add<T>(Picture());
    } else {
        return placeForMissing(root, name)->add<T>();
    }
}

}  // namespace earlier
