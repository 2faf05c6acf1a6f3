#pragma once

#include "engine/data/Value.h"
#include "src/common/Handler.h"
#include "src/earlier/platform/Nodes.h"

namespace earlier {

// A nine-slice with a caption. Whoever wants its touches listens to them.
struct TouchableSprite : NineSlice {
    using NineSlice::NineSlice;

    Label* label = nullptr;
};

std::unique_ptr<TouchableSprite> createTouchableSprite(std::string_view image, Size size,
                                                       const std::string& label, Color labelColor = {});

// A picture that dims while it is pressed. Those behind it get its touches too, until it is dragged.
std::unique_ptr<Sprite> createSimpleButton(std::string_view picture, const std::string& caption,
                                           bool draggable, Handler<> onClick);

// Outlines, in the parent, the box around a node and its children. The line is always black.
void drawBoundingBox(Node* parent, const Node& node);

// Writes a table to the log, an entry a line. A Value cannot hold itself, so this always ends.
void print_lua_table(const Value& table, int level = 0);

}  // namespace earlier
