/*
 * Shows or hides a dot by asking its condition when it is made, when it enters the scene and
 * whenever the models change.
 */
#include "src/app/widgets/RedDotNode.h"

#include "src/display/Follow.h"
#include "src/display/Sprites.h"

RedDotNode::RedDotNode(std::function<bool()> condition) : condition_(std::move(condition)) {
    setPosition(80, 80);
    addSprite(this, "public_redPoint");
    onChange(this, [this] { refreshRed(); });
    refreshRed();
}

void RedDotNode::refreshRed() {
    setVisible(condition_());
}

void RedDotNode::putOnCorner() {
    constexpr float inset = 10;
    // On a button of 200 by 80 the dot goes to (190, 70). The size is read once, so call this
    // again if the parent is resized.
    if (parent()) setPosition(parent()->size().width - inset, parent()->size().height - inset);
}
